using System.Diagnostics;
using Stage;
using static Stage.Ui;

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
        GameExpression.ProtoExpressionInit();
        managers.Add<QLocManager>();
        Orvane.Qkit.QLocalization.ConfigureLocalization.Execute("en_US", File.ReadAllText(ContentFolder.At("texts/en_US.json")));
        var screens = UiRoot.Create().Object.AddChild("UIManager").Add<JXUIManager>();
        Open(screens); // the first time, everything is still to be found
        Report.Print("a message opens in", Report.BestOfFive(() => Open(screens)), "ms", 16);
        var slowest = DialogTemplates.PathFromTypeName.Select(dialog => (Name: dialog.Key, Milliseconds: OpenEmpty(screens, Templates.Find(dialog.Value)!)))
            .MaxBy(static dialog => dialog.Milliseconds);
        Report.Print($"the slowest, {slowest.Name}", slowest.Milliseconds, "ms", 16);
        MeasureScrolling(screens.Object);
        World.Close();
    }

    /// <summary>As the window does it: a tick, and the picture after it.</summary>
    private static void MeasureScrolling(SceneObject place)
    {
        const int Pictures = 300;
        var list = Rows(500, 420, 86, 1000,
            static () => Frame("row", 16, 0, Row(14, Icon("fox", 58), Line("").Sized(0, 76).Growing(), Button("green", "Take", 112, 46))),
            static (row, index) =>
                row.GetBelow<Label>()!.Text = $"Letter {index + 1}").Build(place);
        var host = new HeadlessHost { Draws = true };
        host.Run(10);
        var longest = Report.BestOfFive(() =>
        {
            var longest = TimeSpan.Zero;
            for (var i = 0; i < Pictures; i++)
            {
                list.GetBelow<ScrollView>()!.SetDragAmount(0, i / (float)Pictures, true);
                var start = Stopwatch.GetTimestamp();
                host.Run(1);
                longest = TimeSpan.FromTicks(Math.Max(longest.Ticks, Stopwatch.GetElapsedTime(start).Ticks));
            }

            return longest.TotalMilliseconds;
        });
        Report.Print("1,000 rows scroll: the longest picture", longest, "ms", 1000 / 60.0);
    }

    private static double OpenEmpty(JXUIManager screens, Template template) => Report.BestOfFive(() =>
    {
        var start = Stopwatch.GetTimestamp();
        ModalDialog.DoModal(template);
        World.Tick();
        var time = Stopwatch.GetElapsedTime(start);
        screens.ForceCloseAllDialogs();
        World.Tick();
        return time.TotalMilliseconds;
    });

    private static double Open(JXUIManager screens)
    {
        var time = TimeSpan.Zero;
        for (var i = 0; i < Times; i++)
        {
            var start = Stopwatch.GetTimestamp();
            JXGenericDialog.Open(
                "No connection", "The shop needs the internet. Your garden works without it, and nothing is lost.", "Try again", cancelButtonText: "Later");
            World.Tick();
            time += Stopwatch.GetElapsedTime(start);
            screens.ForceCloseAllDialogs();
            World.Tick();
        }

        return time.TotalMilliseconds / Times;
    }
}
