using System.Diagnostics;
using Stage;

namespace Benchmarks;

/// <summary>A level start copies several hundred templates.</summary>
internal static class CopyBenchmark
{
    private const int Copies = 2000;

    public static void Run()
    {
        FreshStart.Run();
        Templates.Add("Ten", root =>
        {
            root.Add<SpriteRenderer>();
            for (var i = 0; i < 9; i++) root.AddChild("part").Add<SpriteRenderer>(s => s.SortingOrder = i);
        });
        Report.Print("copy of a template of ten objects", Report.BestOfFive(() =>
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < Copies; i++) Templates.Copy("Ten");
            var time = Stopwatch.GetElapsedTime(start).TotalMicroseconds / Copies;
            World.Close();
            return time;
        }), "us", 20);
    }
}
