using System.Globalization;

namespace CoreRack;

public sealed partial class RackWinLose
{
    public Condition? GetEndCondition(EndCondition condition) => ConditionMap.GetValueOrDefault(condition);
    public int GetTotal(EndCondition condition) => GetEndCondition(condition)?.Total ?? 0;
    public int GetCleared(EndCondition condition) => GetEndCondition(condition)?.Cleared ?? 0;

    /// <summary>What was cleared on all panels so far: a panel that is done counts with its goal.</summary>
    public int GetClearedByPanel(EndCondition condition)
    {
        var cleared = GetCleared(condition);
        for (var panel = 0; panel < _rackDef.CurrentPanel && panel < PanelWinConditions?.Count; panel++)
        {
            foreach (var goal in PanelWinConditions[panel])
            {
                if (goal._condition == condition && goal._value > 0) cleared += goal._value;
            }
        }

        return cleared;
    }

    public Condition? FindWinCondition(EndCondition condition) => GetRackGoalCondition(WinConditions, condition);

    /// <summary>The level asks for it, and it isn't done yet.</summary>
    public bool IsIncomplete(EndCondition condition) => FindWinCondition(condition) is { } goal && !Test(goal);
    public Condition? FindLoseCondition(EndCondition condition) => GetRackGoalCondition(LoseConditions, condition);
    public bool HasLoseCondition(EndCondition condition) => FindLoseCondition(condition) != null;

    public bool HasWinCondition(EndCondition condition, bool checkPanels = false) =>
        checkPanels && PanelWinConditions != null && PanelWinConditions.Exists(goals => goals.Exists(goal => goal._condition == condition))
        || FindWinCondition(condition) != null;

    public PanelWinCondition? FindWinConditionInPanel(EndCondition condition, int panel) =>
        PanelWinConditions != null && (uint)panel < (uint)PanelWinConditions.Count
            ? PanelWinConditions[panel].Find(goal => goal._condition == condition)
            : null;

    public bool HasWinConditionInPanel(EndCondition condition, int panel) => FindWinConditionInPanel(condition, panel) != null;

    /// <summary>A panel's goal as a record of its own, also while another panel is played.</summary>
    public static Condition? GetConditionFromPanelCondition(PanelWinCondition? goal) =>
        goal == null ? null : new Condition { _condition = goal._condition, _value = goal._value };

    public static List<Condition> GetConditionsFromPanelConditions(List<PanelWinCondition> goals) =>
        goals.ConvertAll(static goal => GetConditionFromPanelCondition(goal)!);

    public static Condition? GetRackGoalCondition(List<Condition> list, EndCondition condition)
    {
        foreach (var record in list)
        {
            if (record._condition == condition) return record;
        }

        return null;
    }

    /// <summary>The feature that lays out what the condition counts.</summary>
    public RackFeature? GetFeature(EndCondition condition) => _rackDef.Features.Find(feature => feature.EndCondition?._condition == condition);

    /// <summary>How many the level asks for, on all its panels; without a number, as many as there are.</summary>
    public int GetGoalCount(EndCondition condition)
    {
        var goals = PanelWinConditions != null
            ? PanelWinConditions.SelectMany(static (goals, panel) => goals.Select(goal => (panel, goal._condition, goal._value)))
            : WinConditions.Select(static goal => (panel: 0, goal._condition, goal._value));
        return goals.Where(goal => goal._condition == condition)
            .Sum(goal => goal._value > 0 ? goal._value : GetFeature(condition)?.GetGoalCount(goal.panel) ?? 0);
    }

    /// <summary>A sentence for each goal that has one. Fruit is asked for once, however many kinds are wanted.</summary>
    public List<string> GetGoals()
    {
        var goals = WinConditions.FindAll(static goal => goal.GoalStr != "")
            .ConvertAll(goal => QLoc.T2("Game", goal.GoalStr, "amount", CoreRackSettings.FormatNumber(GetGoalCount(goal._condition))));
        var ways = FindWinCondition(EndCondition.Collect) == null ? [] : _rackDef.TargetManager.TargetDefs.ConvertAll(static target => target._collectMethod);
        if (ways.Contains(RackTarget.CollectType.DragTo)) goals.Add(QLoc.T("Game", "WinCondition_CollectAllFruitDragTo"));
        else if (ways.Contains(RackTarget.CollectType.FlyTo)) goals.Add(QLoc.T("Game", "WinCondition_CollectAllFruitFlyTo"));
        return goals;
    }

    /// <summary>How the game stands, for makers.</summary>
    public string DevGetSummary()
    {
        var text = string.Create(CultureInfo.InvariantCulture, $"Score {BoardScore}; {GetNumerator()}/{GetDenominator()} ({GetFraction() * 100:0}%); ; ");
        if (WinConditions.Count > 0) text += "Win: " + string.Concat(WinConditions.Select(static goal => DevConditionSummary(goal) + ", "));
        return LoseConditions.Count == 0 ? text : text + "Lose: " + string.Concat(LoseConditions.Select(static goal => DevConditionSummary(goal) + ", "));
    }

    /// <summary>The moves that the script allows; -1 without a limit.</summary>
    public int GetMoves() => FindLoseCondition(EndCondition.Moves)?._value ?? -1;

    public int GetMovesRemaining() => _maxMoves < 1 ? -1 : Math.Max(0, _maxMoves + _bonusMoves - GetMove());
    public int GetMaxMoves() => _maxMoves < 1 ? -1 : _maxMoves + _bonusMoves;
    public int GetOriginalMaxMoves() => _maxMoves < 1 ? -1 : _maxMoves;
    public int GetMove() => _rack.OrNull()?._moves ?? 0;
    public int GetBonusMoves() => _bonusMoves;
    public int GetMovesToWin() => _movesToWin;

    private static string DevConditionSummary(Condition condition) => string.Create(CultureInfo.InvariantCulture, $"{condition._condition} {condition._value}");
}
