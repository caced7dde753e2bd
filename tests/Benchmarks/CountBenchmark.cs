using System.Diagnostics;
using Stage;

namespace Benchmarks;

/// <summary>What it costs a player that the game counts: while he plays, and when an hour's counts are sent at once.</summary>
internal static class CountBenchmark
{
    private const int Counts = 1000; // the most that go together

    private static int _sent;

    public static void Run()
    {
        FreshStart.Run();
        UserFolder.Path = Directory.CreateTempSubdirectory("counts").FullName;
        OwnPublisher.HasThread = true;
        Scenes.Load(JXBootstrap.Scene);
        var host = new HeadlessHost();
        host.RunUntil(static () => JXEntityChunkManager.AllEntitiesLoaded && JXBootstrap.LoadComplete);
        Packages.Track!.BatchedService!.OnAfterSent += static (_, batch) => _sent += batch.TrackCalls.Count;
        var (time, bytes, frame) = (double.MaxValue, double.MaxValue, double.MaxValue);
        for (var round = 0; round < 5; round++)
        {
            var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            for (var i = 0; i < Counts; i++) StatManager.TrackCount("gameplay", "12", "level_in_progress", "combos", "beam_beam", "3", i);
            time = Math.Min(time, Stopwatch.GetElapsedTime(start).TotalMicroseconds / Counts);
            bytes = Math.Min(bytes, (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Counts);
            var longest = 0.0;
            for (var sent = _sent; _sent < sent + Counts;)
            {
                longest = Math.Max(longest, Milliseconds(() => host.Run(1)));
                Thread.Sleep(5); // else a second of the game is over before the publisher can answer
            }

            frame = Math.Min(frame, longest);
        }

        Report.Print("a count", time, "µs", 10);
        Report.Print("a count", bytes, "bytes", 4000);
        Report.Print($"longest frame while {Counts} counts are sent", frame, "ms", 4);
        World.Close();
        Directory.Delete(UserFolder.Path, true);
        UserFolder.Path = null;
    }

    private static double Milliseconds(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
