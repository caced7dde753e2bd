/// <summary>How many moves each game took, for levels of which nobody knows yet whether they can be won.</summary>
public sealed class SimulatorWinnableReport(SimulatorSettings settings) : ISimulatorReport(settings)
{
    /// <summary>
    /// Set while the base constructor runs GenerateReport, so it is ready as soon as the report
    /// exists.
    /// </summary>
    private bool _isAnyNeverWon;

    /// <summary>
    /// The base test would always be true here, because errors holds the whole text with its
    /// header.
    /// </summary>
    public override bool HasErrors => _isAnyNeverWon;

    protected override void GenerateReport()
    {
        errors = CreateLevelsReportHeader() + "\n\nLevels Winnable Data:\n";
        var time = 0f;
        foreach (var (level, data) in Results())
        {
            // A level that wasn't played is left out and doesn't count as never won.
            if (data == null) continue;
            time += data.simulationTime;
            // One win is enough for a level. A level with no games at all counts as never won.
            _isAnyNeverWon |= !data.seeds.Exists(static game => game.isWin);
            errors += $"Level {level} \n";
            foreach (var game in data.seeds)
                errors +=
                    $"\tSeed {game.seed}:\t{(game.isWin ? "Win " : "Lose")} [{game.movesToWin}/{game.maxMoves}] {(game.wasSkipped ? "Skipped" : "")} {(game.isWin ? "" : " -> ISSUE")}\n";
        }

        fullReport = errors + AddTimeReport(time);
    }
}
