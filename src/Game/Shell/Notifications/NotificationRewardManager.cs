/// <summary>What a host gives to whoever comes back for his word. Each word counts once, however often it is pressed.</summary>
public sealed class NotificationRewardManager : Manager<NotificationRewardManager>
{
    private readonly HashSet<string> _keysReceived = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        OrvanePushNotification.OnPushNotificationClicked += ProcessClickReward;
    }

    protected override void OnDestroyed() => OrvanePushNotification.OnPushNotificationClicked -= ProcessClickReward;

    /// <summary>It is his before he sees it.</summary>
    private void ProcessClickReward(JsonMap word)
    {
        if (!_keysReceived.Add(OrvaneUtil.GetOrDefault(word, NotificationManager.SendKey, ""))) return;
        var gift = OrvaneUtil.GetOrDefault(word, NotificationManager.Rewards, "");
        StatManager.TrackMessageClick(JXGameManager.PlayerID, "notif", gift, "", "", "");
        if (GameRewardManager.ParseRewards(gift, SourceType.PushNotification) is not { Count: > 0 } rewards) return;
        GameRewardManager.Give(rewards);
        InterstitialManager.Instance.OrNull()?.QueueRewardInterstitial(rewards, new Taxonomy("mobile_push_notif", "view", null, null, null));
    }
}
