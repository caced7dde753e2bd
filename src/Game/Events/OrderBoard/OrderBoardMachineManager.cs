using System.Collections;
using System.Globalization;
using CoreRack;
using Orvane.Glenmark.CoreRack.RackActions;

/// <summary>
/// The workshop's machine at the side of a level's board: it is fed with the fruit that is matched, and each time it is full it throws something onto the
/// board. Machines 4 and 5 also take other things that are counted in a level.
/// </summary>
public sealed class OrderBoardMachineManager : Manager<OrderBoardMachineManager>, IUserBlobCallbacks2
{
    private const string SeenLesson = "curFtueNum";
    private const int FirstWithDeeds = 4;

    private static readonly int[] _attemptList = [1, 3, 5, 10];

    private readonly HashSet<char> _targetColors = [];
    private bool _activeHeroMode;
    private int _currentSeenFtueMachineNum;
    private Routine? _updateInLevelAmount;

    /// <summary>So much is in it, of so much.</summary>
    public static event Action<int, int>? EventInLevelPointsCollected;
    public static void RaiseInLevelPointsCollected(int collected, int total) => EventInLevelPointsCollected.Tell(collected, total);

    /// <summary>The attempt is over.</summary>
    public static event Action? EventResetOrderBoardMachine;
    public static void RaiseResetOrderBoardMachine() => EventResetOrderBoardMachine.Tell();

    /// <summary>The machine beside the board moves.</summary>
    public static event Action<string>? EventTriggerPowerupAnimation;
    public static void RaiseTriggerPowerupAnimation(string trigger) => EventTriggerPowerupAnimation.Tell(trigger);

    /// <summary>What comes in one go shares a number.</summary>
    public static int PowerUpBatchNumber { get; set; }

    /// <summary>The machine of the running level; 0 without one.</summary>
    public int ActivatedMachineNumber { get; private set; }

    public bool IsMachineActivated => ActivatedMachineNumber > 0;

    /// <summary>What it takes and gives.</summary>
    public ProtoOrderBoardMachineGoalData? ActivatedMachineGoalData { get; private set; }

    /// <summary>So much is in it.</summary>
    public int InLevelAmount { get; private set; }

    /// <summary>What it takes, and how much each of it counts.</summary>
    public Dictionary<string, int> CollectGoals { get; } = [];

    /// <summary>So often it has given something in this attempt.</summary>
    public int StatMachineActivatedCount { get; private set; }

    public bool IsInLevelAmountZero => InLevelAmount == 0;

    private static bool IsPlaying => GameSession.Rack.OrNull() is { } rack && rack.RackDef.Level?.Kind.Events is EventPoints.Newest or EventPoints.Always;

    private bool IsBuilt => GetMachineLevel(ActivatedMachineNumber) >= 0;

    /// <summary>-1 for one that doesn't stand yet.</summary>
    public static int GetMachineLevel(int machineNumber) =>
        OrderBoardProgressManager.Instance.OrNull()?.GetProgressStatusOfMachine(OrderBoardProgressManager.IdOfMachine(machineNumber)) ?? -1;

    /// <summary>-1 when none stands beside the running board. Modes with an end of their own have none.</summary>
    public static int GetOrderBoardMachineIdForLevel() =>
        IsPlaying
            && GameSession.Rack!.RackDef.GetFeature<RackFeatureOrderBoardMachine>() is { IsEnabled: true } feature
            && !FactoryRevealManager.IsFactoryRevealLevel(GameSession.Rack.RackDef.LevelName)
            ? feature.GetMachineId()
            : -1;

    /// <summary>A machine that is still a drawing says so, but not each time.</summary>
    public bool CanShowLockedMachineTooltip()
    {
        if (!OrderBoardProgressManager.IsOrderBoardArea) return true;
        if (IsBuilt || GameSession.Rack.OrNull()?.RackDef.Level is not { } level) return false;
        return HasReachedRequiredAttempt(level.name, OrderBoardSettings.MachineLevels.Contains(level.levelNum));
    }

    /// <param name="firstTime">The level is the first one for that machine: it is said more often.</param>
    private static bool HasReachedRequiredAttempt(string? levelName, bool firstTime)
    {
        var attempt = GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(levelName) ?? 0;
        return attempt % 5 == 0 || firstTime && _attemptList.Contains(attempt);
    }

    /// <summary>Each machine says once what it does. Who asks shows it.</summary>
    public bool CanShowMachineFtueText()
    {
        if (_currentSeenFtueMachineNum >= ActivatedMachineNumber || !IsBuilt) return false;
        _currentSeenFtueMachineNum = ActivatedMachineNumber;
        JXGameManager.RequestSaveUserBlob();
        return true;
    }

    /// <summary>For lessons: the machine's gift comes to that cell.</summary>
    public static void DebugLoadObPowerup(string powerupId, bool isFtue, Vector2 ftueDefaultCoord)
    {
        if (string.IsNullOrEmpty(powerupId) || GameSession.Rack.OrNull() is not { } rack) return;
        rack.Bonuses.AwardOrderBoardMachineGoalReward(powerupId, isFtue, ftueDefaultCoord);
        rack.InputAccept();
        rack.HourglassValidMoveHandler();
    }

    /// <summary>A gadget goes to work as soon as the board is at rest.</summary>
    public void DebugLoadObPowerupV2(string powerupId) => StartRoutine(SetGoing(powerupId));

    public BlobSaveDictionary GetBlobDataToSave() => new() { { SeenLesson, _currentSeenFtueMachineNum } };

    public void RestoreFromBlobData(JsonMap data) => _currentSeenFtueMachineNum = OrvaneUtil.GetOrDefault(data, SeenLesson, 0);

    protected override void OnCreated()
    {
        base.OnCreated();
        RackNotifications.Shown.ProcessRackPieceBucket += OnPiecesRemoved;
        RackNotifications.Shown.StartLevel += OnStartLevel;
        RackNotifications.Shown.HeroModeActive += OnHeroModeActive;
        GenericTaskManager.EventSpawnToaster += OnSpawnToasterEvent;
        RackNotifications.Shown.LevelAttemptEnded += OnLevelResults;
    }

    protected override void OnDestroyed()
    {
        RackNotifications.Shown.ProcessRackPieceBucket -= OnPiecesRemoved;
        RackNotifications.Shown.StartLevel -= OnStartLevel;
        RackNotifications.Shown.HeroModeActive -= OnHeroModeActive;
        GenericTaskManager.EventSpawnToaster -= OnSpawnToasterEvent;
        RackNotifications.Shown.LevelAttemptEnded -= OnLevelResults;
        StopRoutines();
        base.OnDestroyed();
    }

    private void OnHeroModeActive(bool active) => _activeHeroMode = active;

    private void OnStartLevel()
    {
        var machine = Math.Max(0, GetOrderBoardMachineIdForLevel());
        ActivatedMachineGoalData = machine > 0 ? OrderBoardProgressManager.Instance.OrNull()?.GoalOf(machine) : null;
        (ActivatedMachineNumber, _activeHeroMode, InLevelAmount, StatMachineActivatedCount) = (machine, false, 0, 0);
        ParseMachineTaskData();
        if (machine == 0) return;
        var (level, state) = (GameSession.Rack!.RackDef.LevelName, GetMachineLevel(machine));
        StatManager.TrackCount(
            "gameplay", level, "level_in_progress_machine", OrderBoardProgressManager.IdOfMachine(machine),
            state < 1 ? "machine_not_unlocked" : $"Level_{state}", GameplayStats.GetPlayedCountText(), 1);
    }

    private void ParseMachineTaskData()
    {
        CollectGoals.Clear();
        _targetColors.Clear();
        if (ActivatedMachineGoalData is not { } goal) return;
        PopulateCollectGoals(goal.fruit1, goal.point1);
        PopulateCollectGoals(goal.fruit2, goal.point2);
        PopulateCollectGoals(goal.fruit3, goal.point3);
        PopulateCollectGoals(goal.fruit4, goal.point4);
        PopulateCollectGoals(goal.fruit5, goal.point5);
        _targetColors.UnionWith(CollectGoals.Keys.Select(ColourOf).OfType<char>());
    }

    /// <summary>A name and its weight, or as many of both.</summary>
    private void PopulateCollectGoals(string? fruit, string? goal)
    {
        var (names, weights) = ((fruit ?? "").Split(','), (goal ?? "").Split(','));
        for (var i = 0; names.Length == weights.Length && i < names.Length; i++)
            if (int.TryParse(weights[i], CultureInfo.InvariantCulture, out var weight) && names[i] != "") CollectGoals[names[i]] = weight;
    }

    private static char? ColourOf(string goal) => goal switch
    {
        "collect_red" => 'r',
        "collect_blue" => 'b',
        "collect_green" => 'g',
        "collect_purple" => 'v',
        "collect_yellow" => 'y',
        "collect_orange" => 'o',
        _ => null,
    };

    private void OnPiecesRemoved(List<RackPiece> pieces)
    {
        if (_activeHeroMode || ActivatedMachineGoalData is not { } goal || !IsBuilt) return;
        foreach (var piece in pieces)
        {
            if (piece is not { isPieceFruitOnly: true } || !_targetColors.Contains((char)('a' + piece.FoodIndex))) continue;
            InLevelAmount++;
            RaiseInLevelPointsCollected(InLevelAmount, goal.totalGoalCount);
            if (InLevelAmount < goal.totalGoalCount) continue;
            InLevelAmount = 0;
            StartRoutine(SpawnPowerup(goal));
        }
    }

    /// <summary>Something else was done in the level that is counted. Colours are counted piece by piece already.</summary>
    private void OnSpawnToasterEvent(GenericTaskManager.TaskTypes deed, int count, Vector3 place)
    {
        if (_activeHeroMode
            || ActivatedMachineNumber < FirstWithDeeds
            || !IsBuilt
            || ColourOf(deed.ToString()) != null
            || !CollectGoals.TryGetValue(deed.ToString(), out var weight))
            return;
        InLevelAmount += count * weight;
        _updateInLevelAmount?.Stop();
        _updateInLevelAmount = StartRoutine(UpdateInLevelAmountCompleteAction());
    }

    private IEnumerator UpdateInLevelAmountCompleteAction()
    {
        yield return null;
        if (ActivatedMachineGoalData is not { totalGoalCount: > 0 and var full } goal) yield break;
        for (; InLevelAmount >= full; InLevelAmount -= full)
        {
            RaiseInLevelPointsCollected(full, full);
            StartRoutine(SpawnPowerup(goal));
        }

        RaiseInLevelPointsCollected(InLevelAmount, full);
    }

    /// <summary>As soon as the board is at rest, or behind a gift that is on its way.</summary>
    private IEnumerator SpawnPowerup(ProtoOrderBoardMachineGoalData goal)
    {
        if (GameSession.Rack.OrNull() is not { } rack || goal.reward is not { } reward) yield break;
        while (rack.Exists()
            && (rack.IsScrolling
                || rack.RackIsBusy(0) && !rack.ActionManager.activeActions.Exists(static action => action is RackActionGenerateObMachinePowerup)))
            yield return null;
        if (!rack.Exists() || rack.WinLose.IsOver || rack.WinLose.IsWinPending() || ActivatedMachineGoalData != goal) yield break;
        StatMachineActivatedCount++;
        for (var left = StringUtil.ParseInt(goal.rewardCount, 0); left > 0; left--)
        {
            rack.Bonuses.AwardOrderBoardMachineGoalReward(reward, PowerUpBatchNumber, false, Vector2.Zero);
            if (reward == RackBonuses.BOOST_SPLITTER && left > 1) PowerUpBatchNumber++; // the machine aims each of them by itself
        }

        PowerUpBatchNumber++;
        rack.InputAccept();
        rack.HourglassValidMoveHandler();
    }

    private static IEnumerator SetGoing(string powerupId)
    {
        if (GameSession.Rack.OrNull() is not { } rack || rack.WinLose.IsWinPending()) yield break;
        while (rack.Exists() && rack.RackIsBusy(0)) yield return null;
        if (!rack.Exists()) yield break;
        rack.Bonuses.TriggerOrderBoardPowerup(powerupId);
        rack.InputAccept();
        rack.HourglassValidMoveHandler();
    }

    private void OnLevelResults(LevelEnd end)
    {
        if (!IsMachineActivated) return;
        StatManager.TrackCount(
            "gameplay", end.Level, "how_level_ended", "orderboard_machine_activated",
            OrderBoardProgressManager.GetLocMachineName(ActivatedMachineGoalData?.id ?? "", false),
            GameplayStats.GetPlayedCountText(),
            (OrderBoardProgressManager.Instance.OrNull()?.CurrentRezizirododLevel ?? 0).ToString(CultureInfo.InvariantCulture),
            StatMachineActivatedCount);
        StopRoutines();
        (ActivatedMachineNumber, ActivatedMachineGoalData, StatMachineActivatedCount) = (0, null, 0);
        RaiseResetOrderBoardMachine();
    }
}
