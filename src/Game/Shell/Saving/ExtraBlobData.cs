/// <summary>Gives a thing that can be touched a number of its own, which it keeps. On the object of the managers it keeps the last number that was given out.</summary>
public sealed class ExtraBlobData : Component, IUserBlobCallbacks2
{
    /// <summary>
    /// Zero stands for no number yet: OnFirstRun passes over a thing that has another value.
    /// </summary>
    private int guid;
    /// <summary>
    /// Set once OnFirstRun has listed the object; a restore that comes later takes the entries of
    /// that name out again.
    /// </summary>
    private bool isStartComplete;

    /// <summary>
    /// Saving and restoring share it, so under a changed key the numbers in older saves wouldn't be
    /// found.
    /// </summary>
    private string Key => Object.Name == "GameManager" ? "counter" : nameof(guid);

    private bool CanBeTouched => Get<JXTouchDelegate>().Exists();

    public static bool Compare(SceneObject one, SceneObject other, bool checkPosition) => one.Name == other.Name && (!checkPosition || one.Position == other.Position);

    public static ExtraBlobData? GetOrAddComponent(SceneObject thing, bool assignGuid) => thing.Get<ExtraBlobData>();

    public void AddToGuidMap()
    {
        // Counts up first: after 7 comes 8, and the counter holds the last number given.
        if (JXDebugServer.Instance.OrNull() is { } server) guid = ++server.guidCounter;
    }

    public BlobSaveDictionary GetBlobDataToSave() => new() { { Key, guid } };

    public void RestoreFromBlobData(JsonMap data)
    {
        if (!CanBeTouched || JXDebugServer.Instance.OrNull() is not { } server) return;
        if (isStartComplete) server.sceneObjects.RemoveAll(thing => thing.Name == Object.Name);
        // A save without the entry leaves the number as it is.
        guid = OrvaneUtil.GetOrDefault(data, Key, guid);
        // Only ever raises the counter: with 5 there and 9 restored, the next thing gets 10, not a
        // number already in use.
        server.guidCounter = Math.Max(server.guidCounter, guid);
    }

    protected override void OnCreated() => JXGameManager.Instance.OrNull()?.RegisterComponentForUserBlob(this);

    protected override void OnFirstRun()
    {
        if (guid != 0 || !CanBeTouched || JXDebugServer.Instance.OrNull() is not { } server) return;
        server.sceneObjects.Add(Object);
        // Before loading is complete the thing is listed but keeps 0.
        if (server.m_isLoadComplete) AddToGuidMap();
        JXGameManager.RequestSaveUserBlob();
        isStartComplete = true;
        IsEnabled = false;
    }

    protected override void OnDestroyed() => JXDebugServer.Instance.OrNull()?.sceneObjects.Remove(Object);
}
