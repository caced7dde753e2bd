/// <summary>
/// The saved game, for all who keep something in it. Each registers once, and asks for a save when it has changed.
/// </summary>
public abstract class SavedGame : Component
{
    /// <summary>Null while there is none to write into.</summary>
    public static SavedGame? Current => JXSingleton<SavedGame>.Get;

    /// <summary>Somebody wants a save, and there was none since.</summary>
    public static bool UserBlobSaveRequested { get; protected set; }

    /// <summary>The master switch of saving.</summary>
    public static bool QeUserBlobSaveEnabled { get; set; } = true;

    /// <summary>Asks for a save within the next seconds.</summary>
    public static void RequestSaveUserBlob() => UserBlobSaveRequested = QeUserBlobSaveEnabled;

    public abstract void RegisterComponentForUserBlob(IUserBlobCallbacksBase component);

    /// <summary>Before this call returns, or as soon as it can be.</summary>
    public abstract void SaveAtOnce();
}
