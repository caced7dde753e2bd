/// <summary>What several games of a level have in common. Without any, all of it is 0.</summary>
public sealed class TuningSummary(IEnumerable<LevelAttemptStats> games)
{
    private readonly List<LevelAttemptStats> _games = [.. games];

    public int Games => _games.Count;

    public int Won => Wins.Count();

    public float WinPercentage => Mean(_games, static game => game.Won ? 100 : 0);

    /// <summary>Of games that were won.</summary>
    public float AvgMovesRemaining => Mean(Wins, static game => game.MovesRemaining);

    public float AvgStars => Mean(Wins, static game => MathF.Floor(game.Stars));

    public float AvgShuffles => Mean(_games, static game => game.Shuffles);

    public float AvgExplosiveness => Mean(_games, static game => game.Explosiveness);

    public int AvgPoints => (int)Mean(_games, static game => game.Score);

    public int AvgWinPoints => (int)Mean(Wins, static game => game.Score);

    public int LowWinPoints => Wins.Select(static game => game.Score).DefaultIfEmpty().Min();

    public int HighWinPoints => Wins.Select(static game => game.Score).DefaultIfEmpty().Max();

    /// <summary>Of games that were won; the upper one of two in the middle.</summary>
    public int MedianPoints => Wins.Select(static game => game.Score).Order().ElementAtOrDefault(Won / 2);

    /// <summary>Of puzzles of the morning paper: how much was gathered, and after how many moves the meter was full.</summary>
    public (float Gathered, float Moves)? Puzzle => _games.FindAll(static game => game.DailyGoal != null) is { Count: > 0 } puzzles
        ? (Mean(puzzles, static game => game.DailyGoal ?? 0), Mean(puzzles, static game => game.DailyMilestoneMove ?? 0))
        : null;

    public List<TargetState> AvgTargets => TargetState.Average(_games);

    /// <summary>Each goal with its share of the lost games, the most frequent first.</summary>
    public string DescribeMissing()
    {
        var lost = _games.Where(static game => !game.Won).ToList();
        return string.Join(", ",
            lost.SelectMany(static game => game.Missing.Split(", "))
                .GroupBy(static goal => goal)
                .OrderByDescending(static goal => goal.Count())
                .Select(goal => $"{goal.Key} {goal.Count() * 100 / lost.Count}%"));
    }

    private IEnumerable<LevelAttemptStats> Wins => _games.Where(static game => game.Won);

    private static float Mean(IEnumerable<LevelAttemptStats> games, Func<LevelAttemptStats, float> value) => games.Select(value).DefaultIfEmpty().Average();
}
