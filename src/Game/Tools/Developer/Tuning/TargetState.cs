using System.Text.Json.Serialization;

/// <summary>How far one goal has come in a game, or on average in several.</summary>
public sealed record TargetState(
    [property: JsonPropertyName("name")] string Name,
    [property: JsonPropertyName("collected_count")] float Collected,
    [property: JsonPropertyName("goal")] float Goal)
{
    [JsonIgnore] public float Remaining => MathF.Max(0, Goal - Collected);

    [JsonIgnore] public int PercentCompleted => Collected + Remaining <= 0 ? 0 : (int)(Collected / (Collected + Remaining) * 100);

    /// <summary>What is collected one by one, and what the level counts as a whole. What comes beyond a goal, after it is won, doesn't count.</summary>
    public static List<TargetState> Of(Rack rack) =>
    [
        .. (rack.Targets ?? []).Where(static target => target.Goal >= 1)
            .Select(static target => new TargetState(NameOf(target), Math.Min(target.CollectedCount, target.Goal), target.Goal)),
        .. rack.WinLose.WinConditions.Where(static goal => goal.Total != 0)
            .Select(static goal => new TargetState($"{goal._condition}", Math.Min(goal.Cleared, goal.Total), goal.Total)),
    ];

    /// <summary>Of games of one level, whose goals stand in the same order. Who ended before the last board has fewer.</summary>
    public static List<TargetState> Average(IReadOnlyCollection<LevelAttemptStats> games) => games.Count == 0 ? [] :
    [
        .. games.First().Targets.Select((goal, index) => new TargetState(goal.Name,
            games.Sum(game => game.Targets.ElementAtOrDefault(index)?.Collected ?? 0) / games.Count,
            games.Sum(game => game.Targets.ElementAtOrDefault(index)?.Goal ?? 0) / games.Count)),
    ];

    private static string NameOf(RackTarget target) => target.ClassName != "" ? target.ClassName : target.HintName != "" ? target.HintName : target.AvatarName;
}
