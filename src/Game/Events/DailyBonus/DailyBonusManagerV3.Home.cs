/// <summary>How the doorstep makes itself known.</summary>
public sealed partial class DailyBonusManagerV3
{
    private const string LOCAL_NOTIF_NOT_CLAIMED_ID = "daily_login_v3_not_claimed";
    private const int ReminderDelay = 900;

    /// <summary>The player wants to see it, or its turn has come.</summary>
    public void ShowMainDialog()
    {
        if (!IsFeatureEligible || !HasTime) return;
        CheckAndSetNeededData();
        if (!hasSeenMOTD) Dialogs.OpenOnce(new DailyBonusV3_InfoDialog());
        else if (PaintingPiecesCollected >= MaxPaintingPieces) Dialogs.OpenOnce(new DailyBonusV3_PaintingRewardDialog(this));
        else Dialogs.OpenOnce(new DailyBonusV3_MainDialog(this));
    }

    void IEventAtHome.OpenFromHome() => ShowMainDialog();

    protected override void OnCreated()
    {
        base.OnCreated();
        EventsAtHome.Add(this);
        GameNotifications.OnRoomScenesLoadCompletePost += OfferChest;
        JXEngineNotifications.PeriodicUpdate1sec += LookForNewDay;
    }

    protected override void OnDestroyed()
    {
        EventsAtHome.Remove(this);
        GameNotifications.OnRoomScenesLoadCompletePost -= OfferChest;
        JXEngineNotifications.PeriodicUpdate1sec -= LookForNewDay;
    }

    protected override void OnPause(bool isPaused)
    {
        if (isPaused && IsFeatureEligible && !HasClaimedCurrentDay()) Remind(Now + ReminderDelay);
    }

    private void OfferChest()
    {
        if (!IsFeatureEligible) return;
        CheckAndSetNeededData();
        if (ShouldShowDailyBonusV3()) ByItself.Offer($"doorstep_{_periodStartTime}_{GetCurrentDay()}", ShowMainDialog, ShouldShowDailyBonusV3);
    }

    private void LookForNewDay()
    {
        var day = GetCurrentDay();
        if (day == _shownDay) return;
        var isLater = day > _shownDay;
        _shownDay = day;
        if (isLater) EventNewDayStarted.Tell();
    }

    /// <param name="time">Unix seconds; 0 leaves it as it is.</param>
    private static void Remind(long time)
    {
        if (time == 0 || NotificationManager.Instance.OrNull() is not { } reminders || !JXProtoDatabase.GetSetting("local_push_notif_master_Local_Daily_Bonus_Notif")) return;
        reminders.RemoveLocalNotification(NotificationManager.NotificationSubtype.Others, LOCAL_NOTIF_NOT_CLAIMED_ID);
        reminders.AddLocalNotification(NotificationManager.NotificationSubtype.Others, 2, LOCAL_NOTIF_NOT_CLAIMED_ID, QLoc.T("Dialogs", "local_notif_text"), time,
            NotificationManager.NotificationAggregation.None, "", "daily_bonus_reward_unlocked_v3", NotificationManager.NotificationType.DailyRewardUnlocked, false);
    }
}
