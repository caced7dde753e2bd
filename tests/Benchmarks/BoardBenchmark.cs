using System.Diagnostics;
using Stage;

namespace Benchmarks;

/// <summary>The stage's own work for a full board, and what it leaves to the collector.</summary>
internal static class BoardBenchmark
{
    private const int Pictures = 600;

    public static void Run()
    {
        FullBoard.Build();
        var host = new HeadlessHost { Draws = true };
        host.Run(200);
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        host.Run(60);
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        var (ticks, drawing) = (double.MaxValue, double.MaxValue);
        for (var i = 0; i < 5; i++)
        {
            ticks = Math.Min(ticks, Time(World.Tick));
            drawing = Math.Min(drawing, Time(() => Drawing.Show(host.Graphics)));
        }

        Report.Print("full board: a tick", ticks, "ms", 1);
        Report.Print("full board: a picture, as batches", drawing, "ms", 1);
        Report.Print("full board: batches", host.Graphics.Batches, "", 40);
        Report.Print("full board: allocated a frame", allocated / 60.0, "bytes", 0);
        Console.WriteLine($"{"full board: quads",-40} {host.Graphics.Quads,10}");
    }

    private static double Time(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < Pictures; i++) action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / Pictures;
    }
}
