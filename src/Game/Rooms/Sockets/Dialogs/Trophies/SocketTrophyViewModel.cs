public class SocketTrophyViewModel : ViewModelBase
{
    private string? socketItemId;

    /// <summary>Why he has it.</summary>
    public SocketManager.KeystoneReason getState { get; private set; }

    public string ItemName => Item?.GetItemName() ?? "";

    public string Picture => Item?.itemTemplateName ?? "cup";

    public ILocalizerToken? getItemNameToken => Item?.GetItemNameToken(1);

    public List<ZoneKeystoneSocketPair> getZoneData => SocketManager.Instance.OrNull()?.GetOwnedKeystoneSockets() ?? [];

    private ProtoSocketItem? Item => JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(socketItemId);

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        socketItemId = models?.ElementAtOrDefault(0) as string;
        if (models?.ElementAtOrDefault(1) is SocketManager.KeystoneReason reason) getState = reason;
        NotifyAllPropertiesChanged();
    }

    /// <summary>The camera goes there, and the trophy with it.</summary>
    public void Place(string socketId)
    {
        if (SocketManager.Instance.OrNull() is { } manager && manager.GetSocketObjectById(socketId).OrNull() is { } spot && socketItemId is { } item)
            spot.FocusAtSocket(false, true, () => manager.SetSocketDataItem(socketId, item));
        Dialogs.Close(this);
    }

    protected override void OnFirstRun()
    {
        if (!IsInitialized) Initialize(null, null);
    }
}
