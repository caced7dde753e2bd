/// <summary>How far each goal of a level was from its end.</summary>
public static partial class GameplayStats
{
    public static void StatsForObjectives(LevelProgressState gameProgress)
    {
        if (TesselSimulator.IsSimulating || GameSession.Rack.OrNull() is not { } rack) return;
        foreach (var goal in GoalsOf(rack)) CountCollectGoal(gameProgress, goal);
        foreach (var condition in rack.WinLose.AllConditions) CountCondition(gameProgress, rack.WinLose, condition);
        foreach (var feature in rack.RackDef.Features)
            if (feature.EndCondition == null && feature.StartingGoalCount >= 1)
                CountFeature(gameProgress, feature, feature.GetFeatureName(), feature.GetGoalType());
        if (rack.WinLose.FindWinCondition(RackWinLose.EndCondition.Score) is { } score)
            ObjectiveCount(gameProgress, ObjectiveType.Main, $"points_{Text(score._value)}", rack.Score);
    }

    /// <summary>Panels that ask for the same have one goal together.</summary>
    private static IEnumerable<Goal> GoalsOf(Rack rack)
    {
        var targets = rack.RackDef.IsPanelLevel ? rack.PanelTargets?.SelectMany(static panel => panel) : rack.Targets;
        var goals = (targets ?? []).Select(static target => new Goal(target, target.Goal, target.CollectedCount));
        return !rack.RackDef.IsPanelLevel ? goals : goals.GroupBy(static goal => (goal.Target.FoodIndex, goal.Target.ClassName, goal.Target.SpriteName))
            .Select(static same => new Goal(same.First().Target, same.Sum(static goal => goal.Count), same.Sum(static goal => goal.Done)));
    }

    private static void CountCollectGoal(LevelProgressState progress, Goal goal)
    {
        var target = goal.Target;
        if (goal.Count < 1 || string.Equals(target.HintName, "bone", StringComparison.OrdinalIgnoreCase)) return;
        var name = target.FoodIndex >= 0 ? FruitMan.Instance.OrNull()?.GetFruitName(target.FoodIndex)
            : target.ClassName == "drop" ? target.SpriteName
            : target.ClassName;
        ObjectiveCount(progress, target.IsWinCondition ? ObjectiveType.Main : ObjectiveType.Sub, $"{name}_{Text(goal.Count)}", goal.Done);
    }

    private static void CountCondition(LevelProgressState progress, RackWinLose winLose, RackWinLose.Condition condition)
    {
        var total = condition.Total > 0 ? condition.Total : condition._value;
        var kind = condition._condition;
        if (total < 1 || kind == RackWinLose.EndCondition.Collect) return;
        var objective = winLose.HasWinCondition(kind, true) ? ObjectiveType.Main : ObjectiveType.Sub;
        if (winLose.GetFeature(kind) is { StartingGoalCount: >= 1 } feature)
            CountFeature(progress, feature, kind.ToString(), feature.GetGoalType() is var own and not ObjectiveType.Sub ? own : objective);
        else ObjectiveCount(progress, objective, $"{kind}_{Text(total)}", condition.Cleared);
    }

    private static void CountFeature(LevelProgressState progress, RackFeature feature, string name, ObjectiveType objective) =>
        ObjectiveCount(progress, objective, $"{name}_{Text(feature.StartingGoalCount)}", feature.StartingGoalCount - feature.GetCurrentGoalCount());

    private static void ObjectiveCount(LevelProgressState progress, ObjectiveType objective, string goalText, int value)
    {
        var hasEnded = progress == LevelProgressState.Ended;
        StatsGameplayCount(
            GetLevelProgressText(hasEnded), $"{(objective == ObjectiveType.Main ? "main" : "sub")}_objective_{(hasEnded ? "result" : "progress")}", goalText,
            GetPlayedCountText(), value);
    }

    private readonly record struct Goal(RackTarget Target, int Count, int Done);
}
