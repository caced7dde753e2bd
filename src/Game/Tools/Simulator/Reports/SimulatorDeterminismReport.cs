/// <summary>Which levels don't play the same game twice.</summary>
public sealed class SimulatorDeterminismReport(SimulatorSettings settings) : ISimulatorReport(settings)
{
    protected override void GenerateReport()
    {
        var time = 0f;
        foreach (var (level, data) in Results())
        {
            time += data?.simulationTime ?? 0;
            // The pattern doesn't match null either, so a level that wasn't played is listed too.
            // Levels 12 and 15 give "12, 15, ".
            if (data is not { isDeterministic: true }) errors += $"{level}, ";
        }

        fullReport = CreateLevelsReportHeader() + "\n\nLevels with Determinism Issue:\n" + errors + AddTimeReport(time);
    }
}
