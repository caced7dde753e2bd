using MarzelMatch.Leagues.State;
using Orvane.Core.Util;

/// <summary>
/// Kites over the hill: thirty players of the same hill compete for a week. Special pieces and moves that are left give wind, and who has most flies highest.
/// On Monday there is a crate for everybody who took part, and the next hill for the first ones. What follows one week stands in the file on the settlement.
/// </summary>
public sealed partial class LeaguesEventFeatureManager : EventKind<LeaguesEventFeatureManager.Trigger, LeaguesEventContext>, IEventAtHome
{
    /// <summary>In the saved game.</summary>
    internal const string PendingRewardKey = "prt";

    private const string InvitationSetting = "leagues_master_marketing_motd_v3_cooldown";

    private LeaguesLeaderboardHelper? _leaderboardHelper;

    public enum Trigger
    {
        ActivateForAll = 0,
        ActivateForMe = 1,
        BeforeEligible = 2,
        StartEvent = 3,
        WaitingForReward = 4,
        Reward = 5,
        ResetEvent = 6,
    }

    /// <summary>What the player is told beside his kite, each once and one at a time.</summary>
    public enum FTUEState
    {
        IntroLeague = 0,
        IntroBooster = 1,
        IntroPromotion = 2,
        BoosterUnlocked = 3,
        IntroDemotion = 4,
        YouArePromoted = 5,
        YouMovedFromPromotion = 6,
        YouAreDemoted = 7,
    }

    /// <summary>The points have grown beside a level: by a clip, or by a gust after it.</summary>
    public static event Action<int>? LeaguePointsUpdated;

    public static event Action? BoosterExpired;

    public static LeaguesEventFeatureManager? Instance => EventManager.GetEventManagerStatic<LeaguesEventFeatureManager>();

    /// <summary>For a sheet that opens where there are no events.</summary>
    public static LeaguesEventFeatureManager Example => Instance.OrNull() ?? new SceneObject("Kites").Add<LeaguesEventFeatureManager>();

    public static bool IsOnline => Packages.IsOnline && JXTime.CurrentServerTime > 0;

    public override string EventTypeId => "Leagues";
    public override string StatId => "leagues";
    public override string DlcLevelUnlockSettingId => "leagues_event_master_dlc_level_lock";

    /// <summary>A week runs for the player.</summary>
    public bool IsFlying => GetState() is Leagues_ValidPlayBaseState and not Leagues_RewardState;

    /// <summary>A crate waits.</summary>
    public override bool HasGift => GetState() is Leagues_RewardState && GetPastRank() >= 0;

    /// <summary>A new one for each week.</summary>
    public LeaguesLeaderboardHelper LeaderboardHelper => _leaderboardHelper ??= new(this);

    /// <summary>Something on the main sheet that the player should see after his first level.</summary>
    public bool ShouldForceOpenMainDialogForFtue =>
        GetState() is Leagues_ActiveState && EventContext.Score > 0 && EventContext.CanSeeFTUE(FTUEState.IntroLeague);

    /// <summary>Of this week, as the calendar has one entry for the whole year: when the wind drops, and from then on when there are crates.</summary>
    public override long EndTimestamp => FeatureLeaderboardManager.Instance.OrNull()?.GetLeaderboardById(LeaguesLeaderboardHelper.LeaderboardId) is { } board
        ? board.EndTimestamp - (EventContext.HasWindDropped ? 0 : LeaguesEventContext.LeaguesLeaderbaordCooldown) : base.EndTimestamp;

    /// <summary>Green for who moves to a better hill on Monday.</summary>
    (string Colour, string Text)? IEventAtHome.Standing => GetState() is Leagues_ActiveState && EventContext.Rank is > 0 and var rank
        ? (EventContext.InPromotionZone(rank - 1) ? "green" : EventContext.InDemotionZone(rank - 1) ? "red" : "white", LocaleFormatter.formatNumber(rank))
        : null;

    public override Template? ActiveWatchToEarnWidget =>
        IsFlying && EventContext.EventActiveInLevel && EventContext.LeaguesWatchToEarn.OrNull() is { } offer && offer.Enabled(isSourceLevelLoss: true)
            ? Load(LeaguesWatchToEarnWidget.Path)
            : null;

    protected override string ScheduleId => "Leagues_SchedulerData";
    protected override EventSettingIds SettingIds =>
        new("leagues_master_activate_instance_id", "leagues_master_override_start_time", "leagues_master_override_duration", "leagues_master_level_unlock");
    protected override string DesperateBuyStat => "desperate_buy_postgame_leagues";
    public override int AmountAtStake => EventContext.InLevelEventItemAmount;
    protected override string PlayButtonBehaviorSettingId => "leagues_event_master_play_button_to_level";
    protected override string MotdPollTimerSettingId => "leagues_event_master_motd_poll_timer";

    public override string GetWords(EventMoment moment) =>
        moment == EventMoment.DesperateBuy ? QLoc.T2("Dialogs", "Leagues_DesperateBuy", "num", EventContext.InLevelEventItemAmount) : base.GetWords(moment);

    public static void RaiseLeaguePointsUpdated(int points) => LeaguePointsUpdated.Tell(points);

    /// <summary>
    /// What a level is worth. One that was won before brings no more wind.
    /// </summary>
    public EventLevelType GetEventLevelType(string? levelName) =>
        !EventContext.HasWindDropped && DevLoadingManager.GetLevelFromName(levelName) is { } level
        && EventLevels.TypeOf(level, takesReveals: true) is not EventLevelType.PreviousLevel and var type ? type : EventLevelType.InvalidLevel;

    public override void Initialize()
    {
        base.Initialize();
        EventContext.WatchToEarn = Object.Add<Leagues_WatchToEarn>();
    }

    public override int GetScoreMultiplier(ProtoArcadeLevel? level) =>
        EventContext.ScoreData?.GetEventLevelScoreMultiplier(GetEventLevelType(level?.name)) ?? 1;

    /// <summary>Without a connection nobody gathers, but a crate is his all the same.</summary>
    public override void OpenFromHome()
    {
        StatManager.TrackCount("leagues", "hud", "click", 1);
        OpenFromLevel();
    }

    public override void OpenFromLevel()
    {
        if (HasGift || Packages.IsOnline) ShowEventMainDialog();
        else ModalDialog.DoModal<OfflineDialog>();
    }

    /// <summary>The sheet that fits how it stands.</summary>
    public bool ShowEventMainDialog()
    {
        CheckLeaderboardRewardStatus();
        if (GetState() is Leagues_RewardState) return ShowRewardDialog(); // also when no other week follows
        if (EventContext.ActivateEvent() == null) return false;
        return GetState() switch
        {
            Leagues_ActiveForMeState => ShowEventInfoDialog(),
            Leagues_BeforeEligibleState => Dialogs.OpenOnce(new LeaguesPrereqDialog(this)) != null,
            Leagues_ActiveState => EventContext.SecondsToGather > 2 && Dialogs.OpenOnce(new LeaguesMainDialog(this)) != null,
            Leagues_WaitingForRewardState => Dialogs.OpenOnce(new LeaguesWaitingForRewardDialog(this)) != null,
            _ => false,
        };
    }

    /// <summary>By itself, when its turn has come.</summary>
    public void OfferMainDialog() => ByItself.Offer(
        $"leagues_{GetStateName()}", () =>
            ShowEventMainDialog(), () => ShouldForceOpenMainDialogForFtue || GetState() is Leagues_BeforeEligibleState or Leagues_WaitingForRewardState);

    public bool ShowEventInfoDialog()
    {
        if (EventContext.ActivateEvent() == null || Dialogs.OpenOnce(new LeaguesInfoDialog(this, PlayText)) is not { } invitation) return false;
        invitation.OnCompleted(() =>
        {
            if (invitation.Dialog.Result == "Start" && IsFlying) GoToLevel();
        });
        EventContext.UpdateInfoDialogLastSeenTimestamp(LeaguesEventContext.Now);
        return true;
    }

    public bool ShowRewardDialog() => GetPastRank() >= 0 && Dialogs.OpenOnce(new LeaguesRewardDialog(this)) != null;

    /// <summary>Whoever has been invited lately just flies on.</summary>
    public bool HasInfoDialogCooledDown() =>
        (long)JXProtoDatabase.GetSetting(InvitationSetting) is var pause
            && new Rest(EventContext.InfoDialogLastSeenTimestamp + pause, pause).IsOver(LeaguesEventContext.Now);

    protected override void SaveBeside(BlobSaveDictionary data) => data.Add(PendingRewardKey, PendingLeaderboardRewardStartTime);

    protected override void RestoreBeside(JsonMap data) =>
        EventContext.PendingLeaderboardRewardStartTime = OrvaneUtil.GetOrDefault(data, PendingRewardKey, PendingLeaderboardRewardStartTime);

    protected override void Configure(SolidMachine<Trigger> machine)
    {
        machine.State<Leagues_NotStartedState>().On(Trigger.ActivateForAll).GoesTo<Leagues_ActiveForAllState>();
        machine.State<Leagues_ActiveForAllState>()
            .On(Trigger.ActivateForMe)
            .GoesTo<Leagues_ActiveForMeState>()
            .On(Trigger.ResetEvent)
            .GoesTo<Leagues_NotStartedState>();
        machine.State<Leagues_ActiveForMeState>().On(Trigger.BeforeEligible).GoesTo<Leagues_BeforeEligibleState>()
            .On(Trigger.Reward).GoesTo<Leagues_RewardState>().On(Trigger.ResetEvent).GoesTo<Leagues_NotStartedState>();
        machine.State<Leagues_BeforeEligibleState>()
            .On(Trigger.StartEvent)
            .GoesTo<Leagues_ActiveState>()
            .On(Trigger.WaitingForReward)
            .GoesTo<Leagues_WaitingForRewardState>()
            .On(Trigger.Reward).GoesTo<Leagues_RewardState>().On(Trigger.ResetEvent).GoesTo<Leagues_NotStartedState>();
        machine.State<Leagues_ActiveState>()
            .On(Trigger.WaitingForReward)
            .GoesTo<Leagues_WaitingForRewardState>()
            .On(Trigger.Reward)
            .GoesTo<Leagues_RewardState>()
            .On(Trigger.ResetEvent).GoesTo<Leagues_NotStartedState>();
        machine.State<Leagues_WaitingForRewardState>()
            .On(Trigger.Reward)
            .GoesTo<Leagues_RewardState>()
            .On(Trigger.ResetEvent)
            .GoesTo<Leagues_NotStartedState>();
        machine.State<Leagues_RewardState>().On(Trigger.ResetEvent).GoesTo<Leagues_NotStartedState>();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        GameNotifications.OnRoomScenesLoadCompletePost += OnRoomStands;
        JXEngineNotifications.PeriodicUpdate30sec += OnHalfMinute;
        JXEngineNotifications.PeriodicUpdate1sec += MonitorBoosterExpiry;
    }

    protected override void OnDestroyed()
    {
        GameNotifications.OnRoomScenesLoadCompletePost -= OnRoomStands;
        JXEngineNotifications.PeriodicUpdate30sec -= OnHalfMinute;
        JXEngineNotifications.PeriodicUpdate1sec -= MonitorBoosterExpiry;
        base.OnDestroyed();
        ForgetBoard();
    }

    private void OnRoomStands()
    {
        CheckLeaderboardRewardStatus();
        if (ShouldForceOpenMainDialogForFtue) OfferMainDialog();
    }

    private void OnHalfMinute()
    {
        if (LeaguesLeaderboardHelper.CanUpdateLeaderboard()) CheckLeaderboardRewardStatus();
        MonitorStarterPackAutoPopup();
    }

    private void ForgetBoard()
    {
        _leaderboardHelper?.Dispose();
        _leaderboardHelper = null;
    }
}
