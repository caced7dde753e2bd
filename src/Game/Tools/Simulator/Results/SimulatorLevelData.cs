/*
 * Holds the result of one level and knows where its files lie. Games come in through Add, which
 * counts them; PostProcessStats then works out the rate and scores, and Write stores it all as
 * JSON. GetLevelData reads such a file back, for the reports as current data and for the checker
 * as the target. The statistics aren't updated by Add, so PostProcessStats belongs after the last
 * game.
 */
using System.Globalization;
using System.Text.Json;
using Orvane.Core.Util;

/// <summary>What came of simulating one level. Kept as a file, it is what later runs are compared with.</summary>
public sealed class SimulatorLevelData
{
    public int level;
    public int gamesWon;
    public int gamesLost;
    public int gamesSkipped;
    public double winRate;
    public int medianScore;
    public int averageScore;
    /// <summary>
    /// True until somebody sets it otherwise, so a level that was never tested for it counts as
    /// deterministic.
    /// </summary>
    public bool isDeterministic = true;

    /// <summary>When the level's script was changed last, in seconds since 1970; -1 if nobody knows.</summary>
    public long lastModTimeStamp;

    public SimulatorSettings? settings;
    public float simulationTime;
    public List<SimulatorSeedData> seeds = [];

    /// <summary>As the history of the levels knows it: seconds since 1970, or -1.</summary>
    public static long GetLevelLastModifiedTime(int level)
    {
        // The number has at least three digits: level 7 is level_007.txt.
        var path = Path.GetFullPath(Path.Combine(ContentFolder.Path, $"../../content/levels/level_{level:000}.txt"));
        return File.Exists(path)
            && long.TryParse(
                CommandLine.Run("git", "-C", Path.GetDirectoryName(path)!, "log", "-1", "--format=%ct", "--", path).Output,
                CultureInfo.InvariantCulture, out var time)
            ? time
            : -1;
    }

    /// <summary>
    /// The ending has to fit the pattern "*_sim_data.json", by which SimulatorReporter finds the
    /// files for its win rates.
    /// </summary>
    public static string GetFileName(int level) => $"Lvl_{level}_sim_data.json";

    public static string GetCurrentFolderPath(string? loggingPath) => loggingPath + "/SimulatorReports";

    public static string GetCurrentPath(int level, string? loggingPath) => $"{GetCurrentFolderPath(loggingPath)}/{GetFileName(level)}";

    public static string GetTargetPath(int level, string folder) => Path.Combine(folder, GetFileName(level));

    /// <summary>Null without such a file.</summary>
    public static SimulatorLevelData? GetLevelData(string path) =>
        File.Exists(path) ? JsonSerializer.Deserialize<SimulatorLevelData>(File.ReadAllText(path), SimulatorSettings.Form) : null;

    public void Write(string path)
    {
        // The folder is made here, so callers needn't prepare it.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, JsonSerializer.Serialize(this, SimulatorSettings.Form));
    }

    public void Add(SimulatorSeedData game)
    {
        seeds.Add(game);
        // Skipped is asked first, so a broken-off game is neither won nor lost and each game is
        // counted once.
        if (game.wasSkipped) gamesSkipped++;
        else if (game.isWin) gamesWon++;
        else gamesLost++;
    }

    public void PostProcessStats(float simulationTime, SimulatorSettings? settings)
    {
        this.simulationTime = simulationTime;
        this.settings = settings;
        // Skipped games don't count: 3 won, 1 lost and 2 skipped give 0.75. With no finished game
        // the rate keeps its value instead of dividing by zero.
        if (gamesWon + gamesLost > 0) winRate = Math.Round((float)gamesWon / (gamesWon + gamesLost), SimulatorSettings.FLOAT_PRECISION);
        var scores = GetAllScores();
        // Without a finished game there is no middle element, and the average would divide by
        // zero.
        if (scores.Count == 0) return;
        // For an even count this is the upper of the two middle scores: 10, 20, 30, 40 give index
        // 2, so 30.
        medianScore = scores.Order().ElementAt(scores.Count / 2);
        // Summed as long, because many large scores could exceed an int. The division drops the
        // fraction.
        averageScore = (int)(scores.Sum(static score => (long)score) / scores.Count);
    }

    public List<int> GetAllScores() => [.. seeds.Where(static game => !game.wasSkipped).Select(static game => game.score)];

    /// <summary>
    /// Of games with the same seed the first is kept; ToDictionary would throw on a repeated key.
    /// </summary>
    public Dictionary<int, SimulatorSeedData> GetSeedDictionary() => seeds.DistinctBy(static game => game.seed).ToDictionary(static game => game.seed);

    public List<int> GetSkippedSeeds() => [.. seeds.Where(static game => game.wasSkipped).Select(static game => game.seed)];
}
