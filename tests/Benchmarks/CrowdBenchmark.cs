using System.Diagnostics;
using Tests;

namespace Benchmarks;

/// <summary>Two hundred players talk, score and join for five minutes at a server as ./play starts it: nothing is lost, and nobody waits.</summary>
internal static class CrowdBenchmark
{
    private static readonly TimeSpan _pause = TimeSpan.FromSeconds(1.3); // more words in a minute than anybody types

    public static void Run(double minutes)
    {
        var folder = Directory.CreateTempSubdirectory("crowd").FullName;
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root.FullName, "play"))) root = root.Parent!;
        var port = Crowd.FindPort();
        using var server = Process.Start(new ProcessStartInfo(Path.Combine(root.FullName, "play"), ["--serve", $"{port}", "--folder", folder]) { RedirectStandardOutput = true })!;
        try
        {
            while (server.StandardOutput.ReadLine() is not { } line || !line.StartsWith("Ready", StringComparison.Ordinal))
                if (server.HasExited) throw new InvalidOperationException("The server didn't start.");
            using var crowd = new Crowd(port);
            crowd.Gather().Wait();
            var start = Stopwatch.GetTimestamp();
            crowd.Play(_ => Stopwatch.GetElapsedTime(start).TotalMinutes < minutes, _pause).Wait();
            Report.Print($"slowest hundredth of {crowd.Calls} answers", crowd.SlowestHundredth, "ms", 50);
            Report.Print("words and scores lost", crowd.FindLoss().Result is { } loss ? throw new InvalidOperationException(loss) : 0, "", 0);
            server.Refresh();
            Report.Print("processor time of the server", server.TotalProcessorTime.TotalSeconds / (minutes * 60) * 100, "%", 100);
            Report.Print("memory of the server", server.WorkingSet64 >> 20, "MB", 500);
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
            Directory.Delete(folder, true);
        }
    }
}
