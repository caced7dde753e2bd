using System.Diagnostics;
using Tests;

namespace Benchmarks;

/// <summary>
/// Two hundred players talk, score and join for five minutes at a server as ./play starts it: nothing is lost, and nobody waits. Then one more comes, who wants
/// all of it for himself; the others hardly notice.
/// </summary>
internal static class CrowdBenchmark
{
    private const double MinutesOfGreed = 0.5;

    private static readonly TimeSpan _pause = TimeSpan.FromSeconds(1.3); // more words in a minute than anybody types

    public static void Run(double minutes)
    {
        var folder = Directory.CreateTempSubdirectory("crowd").FullName;
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root.FullName, "play"))) root = root.Parent!;
        var port = Crowd.FindPort();
        using var server = Process.Start(
            new ProcessStartInfo(Path.Combine(root.FullName, "play"), ["--serve", $"{port}", "--folder", folder]) { RedirectStandardOutput = true })!;
        try
        {
            while (server.StandardOutput.ReadLine() is not { } line || !line.StartsWith("Ready", StringComparison.Ordinal))
                if (server.HasExited) throw new InvalidOperationException("The server didn't start.");
            using var crowd = new Crowd(port);
            crowd.Gather().Wait();
            Play(crowd, minutes);
            Report.Print($"slowest hundredth of {crowd.Calls} answers", crowd.SlowestHundredth, "ms", 50);
            server.Refresh();
            Report.Print("processor time of the server", server.TotalProcessorTime.TotalSeconds / (minutes * 60) * 100, "%", 100);
            Report.Print("memory of the server", server.WorkingSet64 >> 20, "MB", 500);

            crowd.Forget();
            // In a process of his own, so that only the server is in both their ways.
            using var greedy = Process.Start(Environment.ProcessPath!, ["--greedy", $"{port}", $"{MinutesOfGreed}"]);
            Play(crowd, MinutesOfGreed);
            greedy.WaitForExit();
            Report.Print($"beside a greedy one, of {crowd.Calls} answers", crowd.SlowestHundredth, "ms", 200);
            Report.Print("the slowest of them", crowd.Slowest, "ms", 1000);
            server.Refresh();
            Report.Print("memory it ever took", server.PeakWorkingSet64 >> 20, "MB", 1000);
            Report.Print("disk", new DirectoryInfo(folder).EnumerateFiles().Sum(static file => file.Length) >> 20, "MB", 100);
            Report.Print("words and scores lost", crowd.FindLoss().Result is { } loss ? throw new InvalidOperationException(loss) : 0, "", 0);
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
            Directory.Delete(folder, true);
        }
    }

    private static void Play(Crowd crowd, double minutes)
    {
        var start = Stopwatch.GetTimestamp();
        crowd.Play(_ => Stopwatch.GetElapsedTime(start).TotalMinutes < minutes, _pause).Wait();
    }
}
