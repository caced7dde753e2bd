/*
 * Turns the results of a run into files and mails. ProcessLevelResults writes one data file for
 * each level, and ProcessRun builds the report for the chosen mode by reading those files back, so
 * the levels have to be written first. CreateWeeklyReport joins the reports that lie in the folder
 * with win rates taken from the data files. The other Process methods add to log files through
 * Append, which lets one process write at a time. A failed mail becomes a warning, because the
 * files are already written by then.
 */
using System.Globalization;
using System.Net.Mail;
using System.Text;

/// <summary>Keeps the results of a run as files below its folder, writes the report that the run was made for, and mails it to those who want it.</summary>
public sealed class SimulatorReporter(SimulatorSettings settings)
{
    /// <summary>
    /// Used when the mail server setting names no port of its own.
    /// </summary>
    private const int MailPort = 25;

    /// <summary>Of a level with fewer, chance says more than the simulator.</summary>
    private const int LeastGames = 100;

    /// <summary>
    /// The same folder that GetCurrentPath puts the level data into, so reports and data lie side
    /// by side.
    /// </summary>
    private readonly string _folder = SimulatorLevelData.GetCurrentFolderPath(settings.loggingPath);

    /// <summary>
    /// An earlier result of the same level is overwritten, since the file name depends on the level
    /// alone.
    /// </summary>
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
        // Leaves before the folder is made, so a run without a report writes and mails nothing
        // here.
        if (made is not var (report, file)) return null;
        Directory.CreateDirectory(_folder);
        // Written before the mail is tried, and it replaces the last report of the same kind.
        File.WriteAllText(Path.Combine(_folder, file), report.GetFullReport());
        // With emailOnlyOnFailure set, a report goes out only if it has errors; otherwise it goes
        // out in both cases.
        if (report.HasErrors || !settings.emailOnlyOnFailure) SendEmail(report.GetFullReport(), "Simulator Results");
        return report;
    }

    /// <summary>What the latest runs have found, in one text.</summary>
    public string CreateWeeklyReport()
    {
        var text = new StringBuilder();
        var rule = new string('=', 45);
        text.AppendLine(rule).AppendLine("Win Rates").Append(DescribeWinRates());
        // These names have to match the ones that ProcessRun writes. The win rates need no entry,
        // as they are worked out afresh from the level data.
        foreach (var (title, file) in ((string, string)[])[
            ("Determinism:", "determinism_report.txt"), ("Sanity Check:", "sanity_report.txt"), ("Winnable Check:", "winnable_report.txt")])
        {
            text.AppendLine(rule).AppendLine(title);
            // A check that has left no file keeps its title with nothing below it. Otherwise the
            // text of its last run is taken, whenever that was.
            if (Path.Combine(_folder, file) is var path && File.Exists(path)) text.AppendLine(File.ReadAllText(path));
        }

        text.AppendLine(rule);
        Directory.CreateDirectory(_folder);
        File.WriteAllText(Path.Combine(_folder, "weekly_report.txt"), text.ToString());
        SendEmail(text.ToString(), "Simulator Weekly Report");
        return text.ToString();
    }

    /// <summary>How far a long run is, for who looks into its folder meanwhile.</summary>
    public void ProcessLevelUpdate(string update) =>
        Append("simulator_playthrough.txt", string.Create(CultureInfo.InvariantCulture, $"{WallClock.LocalNow:HH:mm:ss} : {update}"));

    /// <param name="log">What was played until it got stuck.</param>
    public void ProcessStuckLevel(int level, string log) => Append($"stuck_level_input_logs_{level}.txt", log + Environment.NewLine);

    /// <summary>
    /// All levels share this file, so the heading is what tells the games apart.
    /// </summary>
    public void ProcessErrors(int level, int seed, string log) =>
        Append("ErrorLogs.txt", $"============== Level {level} Seed {seed} =============={Environment.NewLine}{log}");

    /// <summary>
    /// Both logs and both scores stand together, so that the point where the two games part can be
    /// found by comparing them.
    /// </summary>
    public void ProcessDeterminism(int level, string log, string otherLog, int score, int otherScore, string reason) => Append(
        $"determinism_level_input_logs_{level}.txt",
        $"\n============== Level {level} is not deterministic ==============\n{reason}\nLog of the first game:\n{log}\nLog of the second game:\n{otherLog}\nScore1: {score} Score2: {otherScore}");

    private string DescribeWinRates()
    {
        // A missing folder counts as no levels, because GetFiles would throw. OfType drops files
        // that yield null, and levels with fewer than LeastGames games are left out; skipped games
        // count towards that number.
        var levels = !Directory.Exists(_folder)
            ? []
            : Directory.GetFiles(_folder, "*_sim_data.json")
                .Select(SimulatorLevelData.GetLevelData)
                .OfType<SimulatorLevelData>()
                .Where(static data => data.seeds.Count >= LeastGames);
        // Sorted by number, as the order of files in a folder would put level 10 before level 2 or
        // in no fixed order at all.
        var lines = levels.OrderBy(static data => data.level)
            .Select(static data => string.Create(CultureInfo.InvariantCulture, $"Level: {data.level} Win Rate: {data.winRate}\n"));
        // Empty text means that no level was left after the filter, and the reader is told so.
        return string.Concat(lines) is { Length: > 0 } text ? text : "Level Winrate data not found.\n";
    }

    /// <summary>The run goes on without it: the report lies in its folder.</summary>
    private void SendEmail(string text, string subject)
    {
        // Without recipients there is no mail, and the server setting isn't even looked at.
        if (string.IsNullOrWhiteSpace(settings.emailList)) return;
        try
        {
            // "host:2525" gives port 2525, "host" alone gives MailPort. A port that isn't a number
            // throws FormatException, which is caught below like a malformed address.
            var place = settings.mailServer.Split(':');
            using var server = new SmtpClient(place[0], place.Length > 1 ? int.Parse(place[1], CultureInfo.InvariantCulture) : MailPort);
            using var letter = new MailMessage { From = new(settings.senderEmail), Subject = $"Marzel Match-{subject}", Body = text };
            // Spaces and empty entries are dropped, so a trailing comma does no harm.
            foreach (var address in settings.emailList.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
                letter.To.Add(address);
            server.Send(letter);
        }
        catch (Exception error) when (error is SmtpException or FormatException)
        {
            StageLog.Warning($"{subject} could not be mailed: {error.Message}");
        }
    }

    /// <summary>
    /// Puts a line break after the text, so the next entry starts on its own line.
    /// </summary>
    private void Append(string file, string text)
    {
        // The mutex has a name, so processes that ask for the same name share it. Without it two
        // of them could open the file at once, and one would fail.
        using var turn = new Mutex(false, nameof(SimulatorReporter)); // several processes play
        turn.WaitOne();
        Directory.CreateDirectory(_folder);
        File.AppendAllText(Path.Combine(_folder, file), text + Environment.NewLine);
        turn.ReleaseMutex();
    }
}
