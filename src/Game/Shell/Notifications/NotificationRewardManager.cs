/// <summary>
/// What a host gives to whoever comes back for his word. Each word counts once, however often it is pressed, and on whichever of the player's computers.
/// </summary>
public sealed class NotificationRewardManager : Manager<NotificationRewardManager>, IUserBlobCallbacks2
{
    private const string Received = "received";

    /// <summary>No desktop shows older ones any more.</summary>
    private const int MostKeys = 100;

    /// <summary>He has come back for them. The game may just be making room for the one that he has played on another computer: that one gives them.</summary>
    private static Queue<JsonMap> _pressed = [];

    private List<string> _keysReceived = [];

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var received = new BlobSaveList();
        foreach (var key in _keysReceived.TakeLast(MostKeys)) received.Add(key);
        return new() { { Received, received } };
    }

    public void RestoreFromBlobData(JsonMap data) => _keysReceived = OrvaneUtil.GetList<string>(data, Received) ?? [];

    protected override void OnCreated()
    {
        base.OnCreated();
        OrvanePushNotification.OnPushNotificationClicked += _pressed.Enqueue;
    }

    protected override void OnFrame()
    {
        if (_pressed.Count > 0 && JXGameManager.CanSave && !ArcadeCloudSync.IsChoiceWaiting) ProcessClickReward(_pressed.Dequeue());
    }

    protected override void OnDestroyed() => OrvanePushNotification.OnPushNotificationClicked -= _pressed.Enqueue;

    /// <summary>It is his before he sees it.</summary>
    private void ProcessClickReward(JsonMap word)
    {
        var key = OrvaneUtil.GetOrDefault(word, NotificationManager.SendKey, "");
        if (_keysReceived.Contains(key)) return;
        _keysReceived.Add(key);
        var gift = OrvaneUtil.GetOrDefault(word, NotificationManager.Rewards, "");
        StatManager.TrackMessageClick(JXGameManager.PlayerID, "notif", gift, "", "", "");
        if (GameRewardManager.ParseRewards(gift, SourceType.PushNotification) is not { Count: > 0 } rewards) return;
        GameRewardManager.Give(rewards);
        InterstitialManager.Instance.OrNull()?.QueueRewardInterstitial(rewards, new Taxonomy("mobile_push_notif", "view", null, null, null));
    }
}
