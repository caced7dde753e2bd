/// <summary>
/// Owns the saved game and the rhythm in which it is written. Every manager that keeps something registers here, and asks
/// here for a save when it has changed.
/// </summary>
public partial class JXGameManager : Component
{
    public static JXGameManager? Instance => JXSingleton<JXGameManager>.Get;

    /// <summary>0 while nobody is signed in.</summary>
    public static long PlayerID => 0;

    /// <summary>The stored game can't be used: nothing may be written over it.</summary>
    public static bool CorruptBlobDetected { get; set; }

    public static TimeSpan TimeSinceLastPlayed { get; private set; }

    public static bool CloudSyncIsBusy { get; set; }

    public bool UserBlobSavePaused => throw new NotImplementedException();

    /// <summary>Asks for a save within the next seconds.</summary>
    public static void RequestSaveUserBlob() => throw new NotImplementedException();

    /// <summary>Saves shortly; with <paramref name="criticalPriority"/> before this call returns.</summary>
    public static void SaveUserBlobImmediate(bool criticalPriority = false) => throw new NotImplementedException();

    /// <summary>Nothing is saved until it is disposed.</summary>
    public static IDisposable GetBlobSavePauseHandle() => throw new NotImplementedException();

    /// <summary>The game in the cloud is brought in line as soon as there is one.</summary>
    public static void CloudSyncNow() => throw new NotImplementedException();

    /// <summary>Starts the whole game anew.</summary>
    public static void Reload() => throw new NotImplementedException();

    public bool GetEntitiesLoaded() => throw new NotImplementedException();

    /// <summary>The component's state is part of the saved game from now on.</summary>
    public void RegisterComponentForUserBlob(IUserBlobCallbacksBase component) => throw new NotImplementedException();

    public void RegisterForUserBlobProgress(IUserBlobProgressCallbacks provider) => throw new NotImplementedException();
}
