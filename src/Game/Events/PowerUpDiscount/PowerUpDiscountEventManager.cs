using System.Collections;
using System.Globalization;

namespace Game.PowerUpDiscount;

/// <summary>
/// Tool days: every tool that is used brings points, and enough of them open a chest of coins. The next one asks for more, and holds more. What was
/// chosen before a level counts when the level begins.
/// </summary>
public sealed partial class PowerUpDiscountEventManager : PlainEventKind<PowerUpDiscountContext>
{
    private const int Day = 86400;
    private const int LeastTarget = 100;
    private const float WalletShare = .2f;
    private const string ColorChanger = "powerup_super_ColorChanger";
    private const string Watering = "powerup_super_plump";

    private HashSet<string> _chosen = [];
    private HashSet<string> _taken = [];
    private string _inHand = "";

    public static PowerUpDiscountEventManager? Instance => EventManager.GetEventManagerStatic<PowerUpDiscountEventManager>();

    public static event Action? PointsChanged;

    public override string EventTypeId => "PowerUpDiscount";
    public override string StatId => "PowerUpDiscount_event";
    protected override string ScheduleId => "PowerUpDiscountInstanceScheduler";
    protected override EventSettingIds SettingIds => new(
        "powerupdiscount_master_instance_id", "powerupdiscount_master_start_time", "powerupdiscount_master_duration", "powerupdiscount_master_level_unlock");

    /// <summary>There, too, the player chooses helpers.</summary>
    public override Template? ActiveLossWidget =>
        HasActivePreLevelDialogBadge(GameSession.Rack.OrNull()?.RackDef.LevelName ?? "") ? ActivePreLevelDialogBadge : null;

    /// <summary>How much the use of each tool counts for what is usual for this player.</summary>
    public Dictionary<string, int> PowerUpUsagePoints { get; } = [];

    /// <summary>With what the player has chosen or taken in hand, but not used yet.</summary>
    public int PredictedPoints => EventContext.CurrentPoints + _chosen.Sum(PointsFor) + PointsFor(_inHand);

    /// <summary>How far it is to the chest, with what that would add.</summary>
    public string Way => QLoc.T2("Dialogs", "Event_Gathered",
        "num", PredictedPoints - EventContext.CurrentPoints is > 0 and var more ? $"{EventContext.CurrentPoints}+{more}" : $"{EventContext.CurrentPoints}",
        "total", EventContext.TargetPoints);

    /// <summary>Tools that are used bring points.</summary>
    public bool CountsNow => GetState() is PlainEvent_ActiveState { IsOver: false };

    public static int PointsFor(string powerupId) => powerupId switch
    {
        "" => 0,
        ColorChanger => JXProtoDatabase.GetSetting("powerup_super_ColorChanger_points"),
        _ => JXProtoDatabase.GetSetting("points_" + powerupId),
    };

    public override void Initialize()
    {
        base.Initialize();
        foreach (var (id, points) in JXProtoDatabase.GetDataByTypeAndId<PowerUpUsageTuning_InstanceData>("PowerUpUsageData")?.Points ?? [])
            PowerUpUsagePoints[id] = points;
    }

    /// <summary>What the player uses in so many days and a little more, or a share of what he has.</summary>
    public int GetTargetPoints()
    {
        var usage = GameProgressManager.Instance.OrNull()?.PowerUpUsedPerDay14.GetAverage() ?? 0;
        int more = JXProtoDatabase.GetSetting("powerup_discount_usage_incrementing"), duration = JXProtoDatabase.GetSetting("powerup_event_duration");
        int least = JXProtoDatabase.GetSetting("event_points_goal_starting"), most = JXProtoDatabase.GetSetting("event_point_goal_starting_max");
        var wallet = PowerUpUsagePoints.Where(static one => one.Key != Watering)
            .Sum(static one => (GamePowerupManager.Instance.OrNull()?.GetPowerupCount(one.Key) ?? 0) * one.Value);
        var target = (int)MathF.Max(MathF.Max(usage * (more / 100f + 1) * (duration / Day), least), MathF.Min(wallet * WalletShare, most));
        if (target >= LeastTarget) return target;
        JXDebugLog.SplunkLog(
            $"targetPoints={target}&MinThreshold={least}&durationInDays={duration / Day}&powerUpUsed14Day={usage.ToString(CultureInfo.InvariantCulture)}&MaxThreshold={most}&WalletSize={wallet}",
            "PowerUpDiscount");
        return LeastTarget;
    }

    public override void End() =>
        StatManager.TrackMilestone($"powerup_discount_milestone_endprogress_{EventContext.MilestoneCount}", $"{EventContext.CurrentPoints}");

    protected override void OnCreated()
    {
        base.OnCreated();
        UIGameNotifications.PreLevelDialogOpened += ReadChoice;
        GameNotifications.OnPreLevelPowerupSelected += OnChosen;
        GameNotifications.OnPreLevelPowerupDeselected += OnLeft;
        GameNotifications.OnPowerupSelected += OnTakenInHand;
        GameNotifications.OnPowerupDeselected += OnPutDown;
        GameNotifications.PowerupUsed += OnUsed;
        StatManager.OnStatSessionEvent += OnSession;
        RackNotifications.Shown.StartLevel += OnLevelStart;
        RackNotifications.Shown.MarzelSurpriseCreated += OnSurpriseBox;
        RackNotifications.Shown.OnEventTaffyShowerCreated += OnTaffyShower;
        RackNotifications.Shown.OnEventCrossBeamCreated += OnCrossBeam;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        UIGameNotifications.PreLevelDialogOpened -= ReadChoice;
        GameNotifications.OnPreLevelPowerupSelected -= OnChosen;
        GameNotifications.OnPreLevelPowerupDeselected -= OnLeft;
        GameNotifications.OnPowerupSelected -= OnTakenInHand;
        GameNotifications.OnPowerupDeselected -= OnPutDown;
        GameNotifications.PowerupUsed -= OnUsed;
        StatManager.OnStatSessionEvent -= OnSession;
        RackNotifications.Shown.StartLevel -= OnLevelStart;
        RackNotifications.Shown.MarzelSurpriseCreated -= OnSurpriseBox;
        RackNotifications.Shown.OnEventTaffyShowerCreated -= OnTaffyShower;
        RackNotifications.Shown.OnEventCrossBeamCreated -= OnCrossBeam;
    }

    /// <summary>
    /// A sheet that opens again for the same level brings what was chosen in it, and what a clip has brought. What is free for a while nobody has to choose.
    /// </summary>
    private void ReadChoice() => Choose(() => _chosen = PrelevelPowerupManager.Instance.OrNull() is not { } helpers ? [] :
    [
        .. helpers.ActivatedPrelevelPowerupIds.Where(static id => GamePowerupManager.Instance.OrNull()?.IsTimedActivePowerup(id) != true),
        .. helpers.WatchToEarnPrelevelPowerupIds,
    ]);

    private void OnChosen(string id) => Choose(() => _chosen.Add(id));
    private void OnLeft(string id) => Choose(() => _chosen.Remove(id));
    private void OnTakenInHand(string id) => Choose(() => _inHand = id);
    private void OnPutDown() => Choose(() => _inHand = "");

    private static void Choose(Action change)
    {
        change();
        PointsChanged.Tell();
    }

    /// <summary>What he takes along counts when it is used up, in the same save: a level that doesn't begin costs nothing, and brings nothing.</summary>
    private void OnLevelStart()
    {
        Track("level_started", "", EventContext.CurrentPoints, Sale);
        (_taken, _chosen) = (_chosen, []);
        var points = _taken.Sum(PointsFor);
        if (CountsNow && points > 0) LevelCosts.AddHelper(EventTypeId, () => Count(points, ""));
    }

    private void OnSurpriseBox() => OnBoost(RackBonuses.BOOST_MARZELSURPRISE);
    private void OnTaffyShower() => OnBoost(RackBonuses.BOOST_TAFFYSHOWER);
    private void OnCrossBeam() => OnBoost(RackBonuses.BOOST_CROSSBEAM);

    /// <summary>One that was chosen has counted already.</summary>
    private void OnBoost(string id)
    {
        if (!_taken.Remove(id)) OnUsed(id);
    }

    private void OnUsed(string id)
    {
        _inHand = "";
        if (CountsNow && PointsFor(id) is > 0 and var points) Count(points, id);
    }

    private void Count(int points, string id)
    {
        if (id != "") Track("powerup_usage_points", id, points);
        var coins = 0;
        JXGameManager.SaveTogether(() =>
        {
            EventContext.CurrentPoints += points;
            if (EventContext.CurrentPoints >= EventContext.TargetPoints) coins = OpenChest();
        });
        PointsChanged.Tell();
        StartRoutine(Tell(id, coins));
    }

    /// <summary>What is left over counts for the next one.</summary>
    private int OpenChest()
    {
        var (coins, growth) = (EventContext.RewardAmount, (float)JXProtoDatabase.GetSetting("powerup_event_scaling_factor"));
        InventoryHelper.Currency?.Add(
            GameProtoDatabase.GetHardCostCurrencyName(), coins, StatManager.econReasonField("game_grant", "powerup_discount_reward", null, LevelNow, Played));
        StatManager.TrackMilestone($"powerup_discount_milestone_completed_{EventContext.MilestoneCount}", $"{EventContext.MilestoneCount}");
        StatManager.TrackCount("dialog", "powerup_discount", $"{EventContext.MilestoneCount}", "reward_granted", Chest, "", coins);
        StatManager.TrackCount(
            "powerup_discount", "powerup_usage_milestone_completed", $"{EventContext.MilestoneCount}", "", Chest, EventContext.CurrentPoints);
        EventContext.MilestoneCount++;
        EventContext.CurrentPoints -= EventContext.TargetPoints;
        EventContext.TargetPoints += (int)(growth * EventContext.TargetPoints);
        EventContext.RewardAmount += (int)(growth * coins);
        StatManager.TrackCount("powerup_discount", "new_powerup_usage_milestone", $"{EventContext.MilestoneCount}", "", Chest, EventContext.CurrentPoints);
        return coins;
    }

    /// <summary>What counts as the level begins has to wait for the board.</summary>
    private IEnumerator Tell(string id, int coins)
    {
        while (GameSession.Rack.OrNull() is { GameStarted: false }) yield return null;
        if (Look is not { } look || !GameSession.Rack.Exists() || GameSession.RackView.OrNull() is not { } view) yield break;
        var flies = JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>(id)?.iconName ?? look.icon;
        EventToaster.Show(
            look.id, look.icon, QLoc.T2("Dialogs", "Event_Gathered", "num", EventContext.CurrentPoints, "total", EventContext.TargetPoints),
            view.GetBoardCenter(), flies);
        if (coins > 0) EventToaster.Show(look.id + "-chest", "chest-wood-open", QLoc.T2("Dialogs", "+Amount", "n", coins), view.GetBoardCenter(), "coin", 1);
    }

    protected override Element MakeInfoScene() => EventView.Layout("kite-hill", EventInfoDialog.SceneWidth, EventInfoDialog.SceneHeight, .62f, static hill =>
    {
        EventView.Thing(hill, "chest-wood-open", 850, 590, 170);
        EventView.Thing(hill, "shovel", 800, 400, 150, 3);
        EventView.Thing(hill, "rake", 940, 420, 150, 3);
        EventView.Figure(hill, "marzel", 640, 706, 300, "point", 4);
    }, 1);
}
