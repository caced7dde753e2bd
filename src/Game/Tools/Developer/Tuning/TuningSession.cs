using System.Text.Json.Serialization;

/// <summary>All games of a level as it stood at one time.</summary>
public sealed class TuningSession
{
    [JsonPropertyName("id")] public int Id { get; init; }
    [JsonPropertyName("desc")] public string Description { get; init; } = "";
    [JsonPropertyName("attempts")] public List<LevelAttemptStats> Attempts { get; init; } = [];

    /// <summary>Its text at that time. It stands in a file of its own, to be taken back.</summary>
    [JsonIgnore] public string Script { get; set; } = "";

    [JsonIgnore] public int Games => Simulated.Count();

    [JsonIgnore] public float WinPercentage => Mean(Simulated, static game => game.Won ? 100 : 0);

    /// <summary>Of games that were won.</summary>
    [JsonIgnore] public float AvgMovesRemaining => Mean(Simulated.Where(static game => game.Won), static game => game.MovesRemaining);

    [JsonIgnore] public float AvgStars => Mean(Simulated.Where(static game => game.Won), static game => MathF.Floor(game.Stars));

    [JsonIgnore] public float AvgShuffles => Mean(Simulated, static game => game.Shuffles);

    [JsonIgnore] public float AvgExplosiveness => Mean(Simulated, static game => game.Explosiveness);

    /// <summary>A person's games are counted by themselves: nobody plays as evenly as the simulator.</summary>
    [JsonIgnore] public (int Won, int All) ByHand => (Attempts.Count(static game => game is { IsByHand: true, Won: true }), Attempts.Count(static game => game.IsByHand));

    /// <summary>Each goal with its share of the lost games, the most frequent first.</summary>
    public string DescribeMissing()
    {
        var lost = Simulated.Where(static game => !game.Won).ToList();
        return string.Join(", ", lost.SelectMany(static game => game.Missing.Split(", ")).GroupBy(static goal => goal).OrderByDescending(static goal => goal.Count()).Select(goal => $"{goal.Key} {goal.Count() * 100 / lost.Count}%"));
    }

    private IEnumerable<LevelAttemptStats> Simulated => Attempts.Where(static game => !game.IsByHand);

    private static float Mean(IEnumerable<LevelAttemptStats> games, Func<LevelAttemptStats, float> value) => games.Select(value).DefaultIfEmpty().Average();
}
