/// <summary>Which games couldn't be played to their end.</summary>
public sealed class SimulatorCoverageSanityReport(SimulatorSettings settings) : ISimulatorReport(settings)
{
    protected override void GenerateReport()
    {
        var time = 0f;
        foreach (var (level, data) in Results())
        {
            // A level without data adds nothing to the runtime, but gets its own line among the
            // errors.
            time += data?.simulationTime ?? 0;
            if (data == null) errors += $"Level:{level}, not played\n";
            else if (data.GetSkippedSeeds() is { Count: > 0 } skipped) errors += $"Level:{level}, Skipped Seed(s): {string.Join(", ", skipped)}\n";
        }

        // The errors go into the report as they are; when there are none, HasErrors stays false.
        fullReport = CreateLevelsReportHeader() + "\n\n\nLevels with Skipped Seeds:\n\n" + errors + AddTimeReport(time);
    }
}
