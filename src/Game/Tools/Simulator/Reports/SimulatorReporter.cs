/// <summary>Keeps the results of a run as files below its folder, and writes the report that the run was made for.</summary>
public sealed class SimulatorReporter(SimulatorSettings settings)
{
    private readonly string _folder = SimulatorLevelData.GetCurrentFolderPath(settings.loggingPath);

    public void ProcessLevelResults(SimulatorLevelData results) => results.Write(SimulatorLevelData.GetCurrentPath(results.level, settings.loggingPath));

    /// <summary>Null when the run wants no report.</summary>
    public ISimulatorReport? ProcessRun()
    {
        (ISimulatorReport Report, string File)? made = settings.reportMode switch
        {
            ReportMode.COVERAGE_SANITY => (new SimulatorCoverageSanityReport(settings), "sanity_report.txt"),
            ReportMode.CHECK_WIN_RATES => (new SimulatorWinRateReport(settings), "target_report.txt"),
            ReportMode.CHECK_DETERMINISM => (new SimulatorDeterminismReport(settings), "determinism_report.txt"),
            ReportMode.VERIFY_WINNABLE => (new SimulatorWinnableReport(settings), "winnable_report.txt"),
            _ => null,
        };
        if (made is not var (report, file)) return null;
        Directory.CreateDirectory(_folder);
        File.WriteAllText(Path.Combine(_folder, file), report.GetFullReport());
        return report;
    }

    /// <param name="log">What was played until it got stuck.</param>
    public void ProcessStuckLevel(int level, string log) => Append($"stuck_level_input_logs_{level}.txt", log + Environment.NewLine);

    public void ProcessErrors(int level, int seed, string log) => Append("ErrorLogs.txt", $"============== Level {level} Seed {seed} =============={Environment.NewLine}{log}");

    public void ProcessDeterminism(int level, string log, string otherLog, int score, int otherScore, string reason) => Append($"determinism_level_input_logs_{level}.txt",
        $"\n============== Level {level} is not deterministic ==============\n{reason}\nLog of the first game:\n{log}\nLog of the second game:\n{otherLog}\nScore1: {score} Score2: {otherScore}");

    private void Append(string file, string text)
    {
        using var turn = new Mutex(false, nameof(SimulatorReporter)); // several processes play
        turn.WaitOne();
        Directory.CreateDirectory(_folder);
        File.AppendAllText(Path.Combine(_folder, file), text + Environment.NewLine);
        turn.ReleaseMutex();
    }
}
