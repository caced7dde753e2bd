/// <summary>How the doorstep makes itself known.</summary>
public sealed partial class DailyBonusManagerV3
{
    private const string LOCAL_NOTIF_NOT_CLAIMED_ID = "daily_login_v3_not_claimed";
    private const int ReminderDelay = 900;
    private const int LastDayForClip = 2;

    private DailyBonusV3_WatchToEarn _clip = null!;

    /// <summary>
    /// Of a hundred players so many may fetch a missed chest in for a clip, if they missed it early in the run. Each time, chance decides anew.
    /// </summary>
    public bool IsEligibleForW2eInRevive =>
        isEligibleForRevive && LastDayStreakWasIncreased <= LastDayForClip && Packages.IsOnline && _clip.Exists() && _clip.CheckRequirements()
            && JXProtoDatabase.GetSetting("dailybonusv3_w2e_probability") >= Random.Shared.Next(1, 100);

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit() =>
        ProtoExpression.RegisterFunction("ShouldShowDailyBonusV3", null, static (_, _) => Instance.OrNull()?.ShouldShowDailyBonusV3() == true);

    /// <summary>The run goes on when he has seen the clip to its end.</summary>
    public void WatchToRevive(Action<bool> whenOver) => _clip.Watch(isEarned =>
    {
        if (isEarned && isEligibleForRevive) HandleReviveW2eSuccess();
        GameNotifications.RaiseRewardAdsRefreshed();
        whenOver(isEarned);
    });

    /// <summary>The player wants to see it, or its turn has come.</summary>
    public void ShowMainDialog()
    {
        if (!IsFeatureEligible || !HasTime) return;
        if (!Packages.IsOnline)
        {
            JXGameStateManager.Instance.OrNull()?.PushGameState<OfflineState>();
            return;
        }

        CheckAndSetNeededData();
        var isFirst = !hasSeenMOTD;
        hasSeenMOTD = true;
        if (isFirst) JXGameManager.RequestSaveUserBlob();
        if (PaintingPiecesCollected >= MaxPaintingPieces) ShowPainting();
        else Dialogs.OpenOnce(new DailyBonusV3_MainDialog(this, isFirst));
    }

    /// <summary>Another piece has come. Behind a whole painting lie the chests again, and perhaps today's.</summary>
    internal void ShowPainting()
    {
        var isWhole = PaintingPiecesCollected >= MaxPaintingPieces;
        Dialogs.OpenOnce(new DailyBonusV3_PaintingRewardDialog(this))?.OnCompleted(() =>
        {
            if (isWhole && this.Exists() && !GameSession.Rack.Exists()) Dialogs.OpenOnce(new DailyBonusV3_MainDialog(this));
        });
    }

    void IEventAtHome.OpenFromHome()
    {
        StatManager.TrackCount("ui_nav", "map", "daily_login_v3_hud", "click", Packages.IsOnline ? "True" : "False", 1);
        ShowMainDialog();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ProtoExpressionInit();
        _clip = Object.Add<DailyBonusV3_WatchToEarn>();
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
        if (isPaused && IsFeatureEligible && HasTime)
            Remind(LOCAL_NOTIF_NOT_CLAIMED_ID, Now + (HasClaimedCurrentDay() ? GetSecondsUntilNextDay : 0) + ReminderDelay);
    }

    private void OfferChest()
    {
        if (!IsFeatureEligible) return;
        CheckAndSetNeededData();
        if (ShouldShowDailyBonusV3()) ByItself.OfferToday($"doorstep_{_periodStartTime}_{GetCurrentDay()}", ShowMainDialog, ShouldShowDailyBonusV3);
    }

    private void LookForNewDay()
    {
        var day = GetCurrentDay();
        if (day == _shownDay) return;
        var isLater = day > _shownDay;
        _shownDay = day;
        if (isLater) EventNewDayStarted.Tell();
    }
}
