using System.Diagnostics;
using System.Text;
using Stage;

namespace Benchmarks;

/// <summary>How fast the game's data and saved games are read, and a setting is looked up.</summary>
internal static class DataBenchmark
{
    private const int Megabyte = 1 << 20;
    private const int LookUps = 2000;

    public static void Run()
    {
        FreshStart.Run();
        var save = Json.Serialize(Save(5 * Megabyte))!;
        Report.Print($"a save of {save.Length / (double)Megabyte:0.0} MB read", Report.BestOfFive(() => Milliseconds(() => Json.Deserialize(save))), "ms", 100);
        var tree = Json.Deserialize(save);
        Report.Print("the same save written", Report.BestOfFive(() => Milliseconds(() => Json.Serialize(tree))), "ms", 100);
        PrintSpeed("JSON read", Encoding.UTF8.GetByteCount(save), () => Json.Deserialize(save));

        var records = JXProtoSerializer2.Serialize(Records(40_000));
        PrintSpeed("game data read", records.Length, () => new JXProtoSerializer2().Deserialize(records));

        GameProtoDatabase.AddPackagedFiles();
        new SceneObject("Data").Add<GameProtoDatabase>();
        var settings = JXProtoDatabase.GetDataByType<ProtoSetting>(true)!.Keys.ToArray();
        float sum = 0;
        long allocated = 0;
        Report.Print("a setting looked up", Report.BestOfFive(() =>
        {
            allocated = GC.GetAllocatedBytesForCurrentThread();
            var time = Milliseconds(() =>
            {
                for (var round = 0; round < LookUps; round++)
                    foreach (var name in settings) sum += JXProtoDatabase.GetSetting(name);
            });
            allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
            return time * 1e6 / (LookUps * settings.Length);
        }), "ns", 50);
        Report.Print("a setting looked up: allocated", allocated / (LookUps * settings.Length), "bytes", 0);
    }

    private static void PrintSpeed(string what, int bytes, Action read)
    {
        for (var i = 0; i < 20; i++) read(); // until the compiler has done its best
        var speed = bytes / (double)Megabyte / Report.BestOfFive(() => Milliseconds(read)) * 1000;
        Console.WriteLine($"{what,-40} {speed,10:0} MB/s     (above 100) {(speed >= 100 ? "" : "TOO SLOW")}");
    }

    private static double Milliseconds(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>The shape of a long player's save: many small sections of names, numbers and times.</summary>
    private static JsonMap Save(int length)
    {
        var levels = new JsonMap();
        for (var (number, written) = (1, 0); written < length; number++)
        {
            levels["level_" + number] = new JsonMap
            {
                ["stars"] = (long)number % 4,
                ["score"] = number * 1370L,
                ["best"] = 0.25 * number,
                ["won"] = number % 3 != 0,
                ["seen"] = new JsonList { 1766491200L + number, "map", null }
            };
            written += 90;
        }

        return new JsonMap { ["progress"] = levels };
    }

    private static IEnumerable<ProtoData> Records(int count)
    {
        for (var i = 0; i < count; i++)
        {
            yield return new ProtoSetting { id = "Orchel_FruitDrop_Setting_" + i, stringValue = "0.25" };
            yield return new ProtoSound { id = "Sound_" + i, soundFiles = ["effects/one", "effects/two"], volumeMin = 0.5f, volumeMax = 1, priority = i };
            yield return new ProtoRegion
            {
                id = "Region_" + i,
                levels = [new() { name = "1", scriptName = "level_" + i }, new() { name = "2", scriptName = "level_2" }]
            };
        }
    }
}
