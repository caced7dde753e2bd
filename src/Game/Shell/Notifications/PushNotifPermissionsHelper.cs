/// <summary>
/// Whether the desktop may show reminders: when the game asks, how often it has, and what the player said. It asks when his lives have run out for the
/// first time, since then he knows what for; afterwards the settings have a switch.
/// </summary>
public sealed class PushNotifPermissionsHelper
{
    private const string kIncentiveKey = "pushNotif_SoftPrompt_incentive";
    private const string kTimingKey = "pushNotif_SoftPrompt_timing";
    private const string kLevelGatingKey = "PushNotifSoftPromptMinLevel";
    private const string kConsecutiveWinsTimingKey = "PushNotifSoftPromptTimingConsecutiveWins";
    private const string kMaxSoftPromptViewsKey = "PushNotifMaxSoftPromptViews";

    private bool _firstTimeOutOfLives;

    public PushNotifPermissionsHelper() => GameNotifications.LivesChanged += LivesChangedHandler;

    private enum Timing
    {
        Never = -1,
        AfterAnyLevel = 0,
        OutOfLives = 1,
        AfterWins = 2,
    }

    /// <summary>He has said yes.</summary>
    public bool OptedIn { get; set; }

    public int SoftPromptSeenCount { get; set; }

    /// <summary>His lives have run out, and that is known.</summary>
    public bool HasReachedZeroLives { get; set; }

    /// <summary>Gold for a yes; usually none.</summary>
    public static int NotifPermissionsIncentiveAmount => JXProtoDatabase.GetSetting(kIncentiveKey);

    /// <summary>Without a desktop that can show them there is nothing to ask, nor of who has found the switch in the settings.</summary>
    public bool ShouldAttemptSoftPrompt =>
        Notices.Show != null
            && !OrvaneLocalNotifications.IsDecided
            && Packages.IsOnline
            && !OptedIn
            && When != Timing.Never
            && LastLevel >= JXProtoDatabase.GetSetting(kLevelGatingKey);

    public bool ShouldAttemptSoftPromptAfterLevel => ShouldAttemptSoftPrompt && When switch
    {
        Timing.AfterAnyLevel => true,
        Timing.OutOfLives => _firstTimeOutOfLives,
        Timing.AfterWins =>
            GameProgressManager.Instance.OrNull()?.ConsecutiveWins >= WinsNeeded && LastLevel > WinsNeeded + JXProtoDatabase.GetSetting(kLevelGatingKey),
        _ => false,
    };

    /// <summary>Only who has seen the question before, and not too often.</summary>
    public bool ShouldAttemptSoftPromptAtLaunch =>
        ShouldAttemptSoftPrompt && SoftPromptSeenCount > 0 && SoftPromptSeenCount < JXProtoDatabase.GetSetting(kMaxSoftPromptViewsKey);

    private static Timing When => (Timing)(int)JXProtoDatabase.GetSetting(kTimingKey);
    private static int WinsNeeded => JXProtoDatabase.GetSetting(kConsecutiveWinsTimingKey);
    private static int LastLevel => GameProgressManager.Instance.OrNull()?.LastLevelCompletedIndex ?? 0;

    public void ShowPushNotifSoftPrompt(string classValue = "after_level_attempt")
    {
        SoftPromptSeenCount++;
        _firstTimeOutOfLives = false;
        JXGameManager.RequestSaveUserBlob();
        var answer = Dialogs.Queue(new PushNotifDialog(NotifPermissionsIncentiveAmount, classValue));
        answer.OnCompleted(() =>
        {
            if (answer.Value != PushNotifDialog.Answer.Later) OnAlertDismissed(answer.Value == PushNotifDialog.Answer.Yes);
        });
    }

    public void Cleanup() => GameNotifications.LivesChanged -= LivesChangedHandler;

    private void OnAlertDismissed(bool isWanted)
    {
        OrvaneLocalNotifications.AreWanted = isWanted;
        StatManager.TrackCount("setting", "push_notif", isWanted ? "on" : "off", 1);
        if (!isWanted || OptedIn) return;
        OptedIn = true;
        JXGameManager.RequestSaveUserBlob();
        ShowIncentiveNotificationDialog();
    }

    /// <summary>His yes and what he gets for it stand in one save, before he sees it.</summary>
    private static void ShowIncentiveNotificationDialog()
    {
        if (NotifPermissionsIncentiveAmount <= 0
            || GameReward.Create(GameReward.REWARD_INV_GOLD, NotifPermissionsIncentiveAmount, SourceType.PushNotification) is not { } gold)
            return;
        GameRewardManager.Give([gold]);
        InterstitialManager.Instance.OrNull()?.QueueRewardInterstitial(
            new List<GameReward> { gold }, new Taxonomy("pushnotif_permission_incentivized_grant", "view", null, null, null));
    }

    private void LivesChangedHandler()
    {
        if (GameLivesManager.Instance.OrNull() is not { } lives) return;
        var isOut = lives.GetLivesCount() == 0;
        if (isOut && !HasReachedZeroLives) HasReachedZeroLives = _firstTimeOutOfLives = true;
        else if (!isOut && _firstTimeOutOfLives) HasReachedZeroLives = _firstTimeOutOfLives = false;
    }
}
