using System.Globalization;

namespace CoreRack;

/// <summary>
/// The level of the day has a meter. What fills it are the level's goals, or badges that lie on its fruit; when it is full, a reward comes at the end of the
/// turn, and the next one is farther away.
/// </summary>
public sealed partial class RackFeatureDailyLevel(RackDef rackDef) : RackFeature(rackDef)
{
    public const string Badge = "UITemplateFolder/RackAddon_DailyLevel_Badge";

    private const string MultiplierSetting = "daily_level_sequential_milestone_multiplier";
    private const string CollectorOfSugar = "CollectorMaster1";
    private const int UsualReward = 30;

    private bool _isEnabled;
    private int _firstGoal;
    private bool _queuedMilestoneReward;

    /// <summary>Of the fruit that may get a badge, in percent.</summary>
    public int BadgeMilestoneRewardPercent { get; private set; }

    /// <summary>Where the meter is full; below 1 never.</summary>
    public int MilestoneGoal { get; private set; }

    /// <summary>The move in which the meter was full for the first time; -1 before.</summary>
    public int MoveMetMilestone { get; private set; } = -1;

    public bool SugarLevel { get; private set; }

    public DailyLevelType LevelType { get; private set; }

    /// <summary>The goals that fill the meter.</summary>
    public List<RackTarget> Targets { get; } = [];

    public override bool IsEnabled => _isEnabled;

    public static float SequentialMilestoneMultiplier => MathF.Max(1, JXProtoDatabase.GetSetting(MultiplierSetting));

    public override void Parse(RackScript script)
    {
        _isEnabled = script.Env.GetBool("isDailyLevel");
        BadgeDropChance = GetNumber("dailyLevelBadgeDropChance", 0);
        MinimumBadgesOnScreen = GetNumber("dailyLevelMinimumBadgesOnScreen", 0);
        MaximumBadgesOnScreen = GetNumber("dailyLevelMaximumBadgesOnScreen", 0);
        BadgeMilestoneRewardPercent = GetNumber("dailyLevelBadgeMilestoneRewardPercent", UsualReward);
        _firstGoal = GetNumber("dailyLevelMilestoneGoal", 0);
        SugarLevel = script.Env.GetBool("isDailyLevelSugarGoal");
        LevelType = SugarLevel ? DailyLevelType.Sugar : BadgeDropChance > 0 ? DailyLevelType.Badge : DailyLevelType.Collect;

        int GetNumber(string key, int otherwise) =>
            double.TryParse(script.Env.Get(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
                ? (int)Math.Round(number, MidpointRounding.ToEven)
                : otherwise;
    }

    public override void Initialize()
    {
        if (!_isEnabled) return;
        (MilestoneGoal, MoveMetMilestone, _queuedMilestoneReward) = (_firstGoal, -1, false);
        Targets.Clear();
        BeginBadges();
        rack.Notifications.GoalCollected += OnGoalCollected;
        rack.Notifications.TileCaptured += OnTileCaptured;
        if (rack.Host.Daily is { } manager) (manager.LevelGoalCollected, manager.MilestoneProgress) = (0, 0);
    }

    public override void Unload()
    {
        EndBadges();
        rack.Notifications.GoalCollected -= OnGoalCollected;
        rack.Notifications.TileCaptured -= OnTileCaptured;
        rack.Notifications.EndTurn -= OnEndTurn;
        Targets.Clear();
        StopAllRoutines();
    }

    /// <summary>Whoever runs the day calls it when the goals are there.</summary>
    public void SetupMilestoneTargets()
    {
        if (!_isEnabled || rack.OrNull()?.Targets is not { } targets) return;
        Targets.Clear();
        foreach (var target in targets)
        {
            if (SugarLevel && target.IsSugarTarget) target.FlyToUI = CollectorOfSugar;
            else if (!rack.Host.Hud?.IsGoalShown(target) == true) continue;
            Targets.Add(target);
        }
    }

    /// <summary>Whether what counts for the goal counts today.</summary>
    public bool ContainsTarget(RackTarget? target)
    {
        if (!_isEnabled || target == null) return false;
        if (Targets.Count > 0 || !rack.Host.Hud?.IsGoalShown(target) == true) return Targets.Contains(target);
        return !target.IsWinCondition || SugarLevel && target.IsSugarTarget;
    }

    /// <summary>The reward has come. What was too much counts for the next one.</summary>
    public void ResetMeter()
    {
        if (rack.Host.Daily is { } manager) manager.MilestoneProgress -= MilestoneGoal;
        MilestoneGoal = (int)MathF.Round(SequentialMilestoneMultiplier * MilestoneGoal, MidpointRounding.ToEven);
        rack.Host.Daily?.OnMilestoneReset();
        _queuedMilestoneReward = false;
    }

    private void OnGoalCollected(RackTarget target)
    {
        if (Targets.Count == 0 || rack.Host.Daily is not { } manager) return;
        manager.LevelGoalCollected = Targets.Sum(static goal => goal.CollectedCount);
        CheckCrossedThreshold(manager);
    }

    /// <summary>Against an opponent all ground counts that the player has taken, also what he has lost again.</summary>
    private void OnTileCaptured(RackTile.Owner owner, Vector2 cell, bool isBought)
    {
        if (owner != RackTile.Owner.Yours || isBought || rack.Host.Daily is not { } manager) return;
        manager.LevelGoalCollected++;
        CheckCrossedThreshold(manager);
    }

    private void CheckCrossedThreshold(IDailyLevel manager)
    {
        if (MilestoneGoal < 1 || manager.MilestoneProgress < MilestoneGoal || _queuedMilestoneReward || !rack.Exists()) return;
        if (MoveMetMilestone < 1) MoveMetMilestone = rack.MoveCount;
        if (rack.WinLose.GetMovesRemaining() < 1) return;
        _queuedMilestoneReward = true;
        rack.Notifications.EndTurn += OnEndTurn;
        manager.OnMilestoneReached();
    }

    private void OnEndTurn(bool usedAMove)
    {
        if (!rack.Exists() || rack.WinLose.GetMovesRemaining() is not (>= 1 and var moves) || rack.Host.Daily is not { } manager) return;
        rack.Notifications.EndTurn -= OnEndTurn;
        JXEngineNotifications.RaiseAudio("DailyLevelHUDMeterFilled");
        manager.OnMilestoneRewardStarted();
        rack.Host.TrackCount("gameplay", rack.RackDef.LevelName, "level_in_progress", "milestone_achieved", $"{moves}", $"{manager.NumAttempts}", null, 1);
        if (rack.IsInVersusLevel) RackActionDailyLevelTiles.QueueAction(rack, BadgeMilestoneRewardPercent);
        else if (LevelType == DailyLevelType.Collect) RackActionDailyLevelPlump.QueueAction(rack, null, BadgeMilestoneRewardPercent);
        else if (LevelType == DailyLevelType.Badge) RackActionDailyLevelBadgeMilestoneReward.QueueAction(rack, null, BadgeMilestoneRewardPercent);
        else
        {
            manager.OnMilestoneRewardEnded();
            ResetMeter(); // nothing comes for sugar but the next page
        }
    }
}
