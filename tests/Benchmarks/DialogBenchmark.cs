using System.Diagnostics;
using Stage;

namespace Benchmarks;

/// <summary>A dialog has to stand within the frame in which it is asked for.</summary>
internal static class DialogBenchmark
{
    private const int Times = 50;

    public static void Run()
    {
        FreshStart.Run();
        GameProtoDatabase.AddPackagedFiles();
        var managers = new SceneObject("Managers");
        JXGlobals.Register(managers);
        managers.Add<GameProtoDatabase>().Load();
        managers.Add<QLocManager>();
        Orvane.Qkit.QLocalization.ConfigureLocalization.Execute("en_US", File.ReadAllText(ContentFolder.At("texts/en_US.json")));
        var screens = UiRoot.Create().Object.AddChild("UIManager").Add<JXUIManager>();
        Open(screens); // the first time, everything is still to be found
        Report.Print("a message opens in", Report.BestOfFive(() => Open(screens)), "ms", 16);
        World.Close();
    }

    private static double Open(JXUIManager screens)
    {
        var time = TimeSpan.Zero;
        for (var i = 0; i < Times; i++)
        {
            var start = Stopwatch.GetTimestamp();
            JXGenericDialog.Open("No connection", "The shop needs the internet. Your garden works without it, and nothing is lost.", "Try again", cancelButtonText: "Later");
            World.Tick();
            time += Stopwatch.GetElapsedTime(start);
            screens.ForceCloseAllDialogs();
            World.Tick();
        }

        return time.TotalMilliseconds / Times;
    }
}
