/*
 * Compares the current data of a level with its target data. CheckForProblems looks at the win
 * rate and scores first and, if asked, at single games; it stops at the first difference that
 * reaches the threshold. That difference is left in problemDescription and levelDifficultyChange,
 * so both are to be read after the check. Either side may be missing, which counts as a problem
 * that the constructor has already described.
 */
using System.Globalization;

/// <summary>Says whether a level plays differently from what it was meant to be, and names the first difference that is too large.</summary>
public sealed class SimulatorLevelChecker
{
    private readonly SimulatorLevelData? target;
    private readonly SimulatorLevelData? current;
    private readonly float errorThreshold;

    /// <summary>
    /// Missing data is described here, as CheckForProblems returns true for it without comparing
    /// anything. If both are missing, only the target is named.
    /// </summary>
    public SimulatorLevelChecker(SimulatorLevelData? target, SimulatorLevelData? current, float threshold, int level)
    {
        this.target = target;
        this.current = current;
        errorThreshold = threshold;
        if (target == null) problemDescription = $"{level} is missing information. The target sim data could not be found. ";
        else if (current == null)
            problemDescription = $"{level} is missing information. The current sim data could not be found. Perhaps the simulator stop pre-maturely";
    }

    public string? problemDescription { get; private set; }
    public LevelDifficultyChange levelDifficultyChange { get; private set; }

    /// <summary>
    /// -1 when neither side has data.
    /// </summary>
    public int GetLevel() => current?.level ?? target?.level ?? -1;

    /// <param name="atSeedScale">Game by game, too.</param>
    public bool CheckForProblems(bool atSeedScale = false) =>
        target == null || current == null || HasProblemsAtLevelScale() || (atSeedScale && HasProblemsAtSeedsScale());

    /// <summary>
    /// Needs both sides, which CheckForProblems makes sure of. The order decides which difference
    /// is reported, as the first hit ends the comparison.
    /// </summary>
    public bool HasProblemsAtLevelScale() =>
        meetsErrorThreshold("level_winRate", target!.winRate, current!.winRate)
        || meetsErrorThreshold("level_medianScore", target.medianScore, current.medianScore)
        || meetsErrorThreshold("level_averageScore", target.averageScore, current.averageScore);

    public bool HasProblemsAtSeedsScale()
    {
        var targets = target!.GetSeedDictionary();
        // Games are paired by seed. Skipped games and seeds that the target doesn't have are
        // passed over; a game that the target skipped is still compared.
        return current!.seeds.Exists(game => !game.wasSkipped && targets.TryGetValue(game.seed, out var before) && HasProblemAtSeedScale(before, game));
    }

    public bool HasProblemAtSeedScale(SimulatorSeedData before, SimulatorSeedData after)
    {
        // Comes before the win test, so a game with both differences is reported by its move
        // usage.
        if (meetsErrorThreshold($"seed_{before.seed}_moveUsage", before.moveUsage, after.moveUsage)) return true;
        if (before.isWin == after.isWin) return false;
        // A changed outcome is a problem whatever the threshold says.
        problemDescription = $"{before.seed}'s isWin has changed from: {before.isWin} to {after.isWin}";
        levelDifficultyChange = before.isWin ? LevelDifficultyChange.HARDER : LevelDifficultyChange.EASIER;
        return true;
    }

    /// <summary>True when the value has changed by at least the threshold's part of it.</summary>
    public bool meetsErrorThreshold(string name, double before, double after)
    {
        (before, after) = (Rounded(before), Rounded(after));
        // Values that are equal after rounding are done here, which also keeps 0 from being
        // divided by 0.
        if (before == after) return false;
        var ratio = Rounded(Rounded(before - after) / before); // without end for what was 0
        const double scale = 100000;
        // Both sides become whole numbers, so a float threshold of 0.2 and a double ratio of 0.2
        // are both 20000 and tiny differences between the types don't matter. Equal is enough for
        // a problem.
        if ((long)Math.Round(Math.Abs(ratio) * scale) < (long)Math.Round(scale * Math.Abs(errorThreshold))) return false;
        problemDescription = string.Create(CultureInfo.InvariantCulture,
            $"{name} has changed too drastically.\ntarget.{name}:{before}\ncurrent.{name}:{after}\ndiffPercentage:{ratio}, which is greater than errorThreshold of:{errorThreshold}");
        // A positive ratio means that the value has fallen. A win rate from 0.5 to 0.25 gives 0.5,
        // hence HARDER; the same fall in moveUsage is EASIER, since a win took fewer moves.
        levelDifficultyChange = ratio > 0 == name.Contains("moveUsage", StringComparison.Ordinal) ? LevelDifficultyChange.EASIER : LevelDifficultyChange.HARDER;
        return true;
    }

    public bool HasDifferentLastModTimes() => target == null || current == null || target.lastModTimeStamp != current.lastModTimeStamp;

    public string GetLastModDetails()
    {
        // Catches missing data as well as the -1 of an unknown time.
        if (target is not { lastModTimeStamp: > 0 }) return "Missing target git last mod timestamp";
        if (current is not { lastModTimeStamp: > 0 }) return "Missing current git last mod timestamp";
        if (!HasDifferentLastModTimes()) return "NO";
        // The later of the two times is shown, in the time zone of this machine.
        var latest = DateTimeOffset.FromUnixTimeSeconds(Math.Max(target.lastModTimeStamp, current.lastModTimeStamp));
        return string.Create(CultureInfo.InvariantCulture, $"YES on {latest.LocalDateTime}");
    }

    private static double Rounded(double value) => Math.Round(value, SimulatorSettings.FLOAT_PRECISION);
}
