/// <summary>
/// One of the game's managers: there is one of each kind, which the game's list of managers brings to life when it starts. What implements
/// <see cref="IUserBlobCallbacks2"/> is saved.
/// </summary>
public abstract class Manager<T> : Component where T : Manager<T>
{
    private static T? _instance;

    /// <summary>None as long as the game has none: before it starts, after it has ended, and in tests that need none.</summary>
    public static T? Instance => _instance.OrNull();

    protected override void OnCreated()
    {
        _instance = (T)this;
        if (this is IUserBlobCallbacksBase saved) SavedGame.Current.OrNull()?.RegisterComponentForUserBlob(saved);
    }
}
