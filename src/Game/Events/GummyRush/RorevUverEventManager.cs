using Orvane.Core.Util;

/// <summary>
/// The big jelly: a whole squad throws fruit at it until the lane is free. New levels leave crystals, crystals buy levels with catapults, and what these throw
/// is counted by the publisher for the squad. When the jelly is gone, or its time, everybody who has thrown gets his share.
/// </summary>
public sealed partial class RorevUverEventManager : EventKind<RorevUverEventManager.Trigger, RorevUverContext>
{
    public const string Schedule = "RorevUverInstanceScheduler";

    private const string EndReminder = "gummy_rush_event_end_ln";
    private const string FreeReminder = "gummy_rush_free_play_ln";
    private const string PlayReminder = "gummy_rush_attack_available_ln";

    /// <summary>What the level that is about to begin costs; null when none was chosen here.</summary>
    private (int Price, bool IsFree)? _planned;

    public enum Trigger
    {
        ActivateForAll = 0,
        ActivateForMe = 1,
        StartEvent = 2,
        Reward = 3,
        ResetEvent = 4,
        EndEvent = 5,
        NotJoinedSquad = 6,
    }

    /// <summary>While the player's squad throws.</summary>
    public static RorevUverContext? ActiveContext =>
        EventManager.GetEventManagerStatic<RorevUverEventManager>().OrNull() is { InActiveState: true } rush ? rush.EventContext : null;

    public override string EventTypeId => "RorevUver";
    public override string StatId => "gummy_rush";
    public override string DlcLevelUnlockSettingId => "gummy_rush_master_dlc_level_lock";
    protected override string ScheduleId => Schedule;
    protected override EventSettingIds SettingIds =>
        new("gummy_rush_active_instance_id", "gummy_rush_override_start_time", "gummy_rush_override_duration", "gummy_rush_override_level_lock");

    /// <summary>More crystals after a won level.</summary>
    public RorevUverPostLevelWatchToEarn PostLevelWatchToEarn { get; private set; } = null!;

    public bool InActiveState => GetState() is RorevUver_ActiveState;

    /// <summary>His share waits, or he can throw.</summary>
    public override bool HasGift => IsResultKnown || InActiveState && (EventContext.IsFreePlayAvailable || EventContext.HasEnoughShardsForNormalPlay);

    /// <summary>Without squads there is nobody to throw with.</summary>
    public override bool IsEligibleForAll => SquadsManager.IsExperimentEnabled && base.IsEligibleForAll;

    public override void Initialize()
    {
        base.Initialize();
        EventContext.WatchToEarn = Object.Add<RorevUverShardsWatchToEarn>();
        PostLevelWatchToEarn = Object.Add<RorevUverPostLevelWatchToEarn>();
    }

    /// <summary>Pays with crystals, or with the throw that is free now and then. It is paid when the board stands. False when it doesn't begin.</summary>
    /// <param name="boosted">Costs more, and counts more. It is never free.</param>
    public bool TryStartRorevUverLevel(bool boosted)
    {
        if (!InActiveState || !OnlineCheckAndOfflineConsequences() || EventContext.CurrentLevel is not { } level) return false;
        var isFree = !boosted && EventContext.IsFreePlayAvailable;
        var price = isFree ? 0 : boosted ? EventContext.BoostedPlayCost : EventContext.NormalPlayCost;
        if (EventContext.ShardsWalletCount < price) return false;
        (EventContext.IsLevelBoosted, EventContext.Is2xDamageDbActive, _planned) = (boosted, false, (price, isFree));
        StatManager.TrackCount(
            "game_stats", "davavuvo_shards_wallet", "level_attempt", $"{EventContext.TimeToFreePlay}", RorevUverContext.TrackingFamilyString,
            isFree ? "free_attempt" : "paid_attempt", $"{EventContext.ShardsWalletCount - price}", price);
        if (ModeDialogs.TryStart(level))
        {
            if (level.name == GummyRushLevels.First) StatManager.TrackMilestone("ftue_gummy_level_started", "ftue3");
            return true;
        }

        _planned = null;
        return false;
    }

    public override void SetupLevelLoadBoosts(LevelLoadParameters lvlParams, string levelName)
    {
        if (_planned is not { } play || lvlParams._level?.Kind != GummyRushLevels.Kind) return;
        _planned = null;
        LevelCosts.AddHelper(EventTypeId, () => EventContext.TakePlay(play.Price, play.IsFree));
    }

    public static bool OnlineCheckAndOfflineConsequences()
    {
        if (GlobalHelper.IsOnline) return true;
        JXGameStateManager.Instance.OrNull()?.PushGameState<OfflineState>();
        return false;
    }

    protected override void OnPause(bool isPaused)
    {
        if (isPaused) SetupLocalNotifications();
    }

    /// <summary>The player is reminded of what he could still do, as long as his squad throws.</summary>
    public void SetupLocalNotifications()
    {
        foreach (var reminder in (string[])[EndReminder, FreeReminder, PlayReminder])
            NotificationManager.Instance.OrNull()?.RemoveLocalNotification(NotificationManager.NotificationSubtype.Others, reminder);
        if (!InActiveState) return;
        NotificationManager.Remind(
            EndReminder, QLoc.T("Dialogs", "GR_LN_Rush_End"), EventContext.EndTimestamp - JXProtoDatabase.GetSetting("gummy_rush_event_end_ln_timegap"));
        if (!EventContext.IsFreePlayAvailable)
            NotificationManager.Remind(
                FreeReminder, QLoc.T("Dialogs", "GR_LN_Free_Play"), JXTime.CurrentServerTimeWithOffsetAndFallback + EventContext.TimeToFreePlay);
        if (EventContext.HasEnoughShardsForNormalPlay)
            NotificationManager.Remind(
                PlayReminder, QLoc.T("Dialogs", "GR_LN_Play"),
                JXTime.CurrentServerTimeWithOffsetAndFallback + JXProtoDatabase.GetSetting("gummy_rush_play_ln_timegap"));
    }

    /// <summary>In a level with catapults it is about the next lamp.</summary>
    public override Template? ActiveDesperateBuyWidget => RorevUver_ActiveState.IsInRushLevel ? Load(JellyOfferCard.Path) : base.ActiveDesperateBuyWidget;

    /// <summary>Such a level leaves no crystals.</summary>
    public override bool HasActivePauseLevelWidget => base.HasActivePauseLevelWidget && !RorevUver_ActiveState.IsInRushLevel;

    public override int AmountAtStake =>
        RorevUver_ActiveState.IsInRushLevel ? 0 : EventContext.GetShardsToWinByAttempt(TryOf(EventMoment.DesperateBuy));

    public override string GetWords(EventMoment moment)
    {
        var attempt = TryOf(moment);
        var (now, next) = (EventContext.GetShardsToWinByAttempt(attempt), EventContext.GetShardsToWinByAttempt(attempt + 1));
        return moment switch
        {
            EventMoment.PreLevel => QLoc.T2("Dialogs", "GR_NextTry", "num", now),
            EventMoment.Quit when next < now => QLoc.T2("Dialogs", "GR_QuitTry", "num", now, "next", next),
            _ => QLoc.T2("Dialogs", "GR_SameTry", "num", now),
        };
    }

    public override string GetInfo(int number) => QLoc.T2(
        "Dialogs", $"GR_Info{number}", "first", EventContext.GetShardsToWinByAttempt(1), "second", EventContext.GetShardsToWinByAttempt(2), "third",
        EventContext.GetShardsToWinByAttempt(3), "later", EventContext.GetShardsToWinByAttempt(4));

    protected override void Configure(SolidMachine<Trigger> machine)
    {
        machine.State<RorevUver_NotStartedState>().On(Trigger.ActivateForAll).GoesTo<RorevUver_ActiveForAllState>();
        machine.State<RorevUver_ActiveForAllState>()
            .On(Trigger.ResetEvent)
            .GoesTo<RorevUver_NotStartedState>()
            .On(Trigger.ActivateForMe)
            .GoesTo<RorevUver_ActiveForMeState>();
        machine.State<RorevUver_ActiveForMeState>().On(Trigger.EndEvent).GoesTo<RorevUver_EndState>().On(Trigger.ResetEvent).GoesTo<RorevUver_NotStartedState>()
            .On(Trigger.NotJoinedSquad).GoesTo<RorevUver_NotJoinedSquadState>().On(Trigger.StartEvent).GoesTo<RorevUver_ActiveState>();
        machine.State<RorevUver_NotJoinedSquadState>()
            .On(Trigger.ResetEvent)
            .GoesTo<RorevUver_NotStartedState>()
            .On(Trigger.StartEvent)
            .GoesTo<RorevUver_ActiveState>();
        machine.State<RorevUver_ActiveState>()
            .On(Trigger.ResetEvent)
            .GoesTo<RorevUver_NotStartedState>()
            .On(Trigger.NotJoinedSquad)
            .GoesTo<RorevUver_NotJoinedSquadState>()
            .On(Trigger.Reward).GoesTo<RorevUver_RewardState>();
        machine.State<RorevUver_RewardState>().On(Trigger.EndEvent).GoesTo<RorevUver_EndState>();
        machine.State<RorevUver_EndState>().On(Trigger.ResetEvent).GoesTo<RorevUver_NotStartedState>();
    }
}
