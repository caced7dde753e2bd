using System.Collections;
using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>Small machinery that has no picture of its own: each line says what it has done so far.</summary>
[TemplateBook]
internal static class Workbench
{
    private const float NameWidth = 300;
    private const float Width = 900;

    public static void Register() => Scenes.Add("Workbench", Build);

    private static void Build()
    {
        var root = UiRoot.Create();
        root.Object.GetBelow<Camera>()!.Background = Color.Hex("4C5A6E");
        var bench = new SceneObject("Bench");
        bench.Add<JobManager>();
        bench.Add<GlobalEventComponent>();
        var stays = new PlayerPrefsBoolSetting("gallery_lamp", "It is as you left it the last time", false);
        Dialog("teal", "Workbench", Column(
            12, Space(Width, 18),
            Tool("JobManager", bench, CountPrimes), Tool("JXAsyncChain", bench, MakeTea), Tool("JXResumableRoutineHost", bench, CountSeconds),
            Tool("CallbackUtil", bench, WaitForTen),
            Tool("WatchInt", bench, Watch),
            Tool("GlobalEventComponent", bench, Listen),
            Tool("JXComponentUtil", bench, Turn),
            Row(20,
                Line("PlayerPrefsBoolSetting", TextStyle.Headline).Sized(NameWidth),
                Line(stays.Label),
                Switch(stays.Value).With<Toggle>(toggle => toggle.Changed += isOn => stays.Value = isOn)).Shape(static box => box.FixedWidth = Width)),
            Width + 80).Build(root.Object);
    }

    private static Element Tool(string name, SceneObject bench, Func<Action<string>, SceneObject, IEnumerator> work) => Row(
        20,
        Line(name, TextStyle.Headline).Sized(NameWidth),
        Line("").With<Label>(label => bench.Get<JobManager>()!.StartRoutine(work(text => label.Text = text, bench))))
        .Shape(static box => box.FixedWidth = Width);

    /// <summary>The picture doesn't wait for it.</summary>
    private static IEnumerator CountPrimes(Action<string> say, SceneObject bench)
    {
        for (var most = 100_000; most <= 800_000; most *= 2)
        {
            var job = new Primes(most);
            bench.Get<JobManager>()!.QueueJob(job);
            while (!job.IsHome) yield return null;
            say($"{job.Count} primes below {most}, counted on a thread of its own");
        }
    }

    /// <summary>Each calls the next one when it is done.</summary>
    private static IEnumerator MakeTea(Action<string> say, SceneObject bench)
    {
        var chain = new JXAsyncChain();
        foreach (var step in (string[])["The kettle is on", "The cups are warm", "Tea!"])
            chain.Enqueue(() =>
            {
                say(step);
                bench.Get<JobManager>()!.CallLater(1, chain.Next);
            });
        chain.Next();
        yield break;
    }

    /// <summary>For an object that is no component: whoever owns it steps it.</summary>
    private static IEnumerator CountSeconds(Action<string> say, SceneObject bench)
    {
        var host = new JXResumableRoutineHost();
        host.StartRoutine(Count());
        while (true)
        {
            host.Update();
            yield return null;
        }

        IEnumerator Count()
        {
            for (var second = 0; ; second++)
            {
                say($"{second} seconds");
                yield return host.WaitForSeconds(1);
            }
        }
    }

    private static IEnumerator WaitForTen(Action<string> say, SceneObject bench)
    {
        var end = StageClock.Now + 10;
        say("Ten seconds haven't passed");
        CallbackUtil.WhenTrue(() => StageClock.Now >= end, () => say("Ten seconds have passed"));
        yield break;
    }

    /// <summary>On the console's last page stand all that there are.</summary>
    private static IEnumerator Watch(Action<string> say, SceneObject bench)
    {
        for (var frames = new WatchInt("frames"); ; frames.Value++)
        {
            say($"{frames}");
            yield return null;
        }
    }

    /// <summary>Who tells and who hears don't know each other.</summary>
    private static IEnumerator Listen(Action<string> say, SceneObject bench)
    {
        GlobalEventComponent.Instance!.AddListener("bell", bell => say($"The bell rings {bell.Value}"));
        for (var hour = 1; ; hour = hour % 12 + 1)
        {
            yield return Wait.Seconds(1);
            GlobalEventComponent.Instance.FireEvent(new EntityEvent { Name = "bell", Value = $"{hour}" });
        }
    }

    /// <summary>Whatever a thing does, it rests.</summary>
    private static IEnumerator Turn(Action<string> say, SceneObject bench)
    {
        yield return null; // the sheet is still being built
        var wheel = bench.AddChild("Wheel");
        wheel.Add<SpinnerRotate>();
        var copy = bench.AddChild("Copy");
        copy.AddComponent(wheel.Get<SpinnerRotate>()!);
        for (var turns = true; ; turns = !turns)
        {
            JXComponentUtil.SetAllComponentsEmabled(wheel, turns);
            for (var left = 90; left > 0; left--)
            {
                say($"The wheel {(turns ? "turns" : "rests")} at {wheel.Angle:0}°, its copy goes on at {copy.Angle:0}°");
                yield return null;
            }
        }
    }

    private sealed class Primes(int most) : Job
    {
        public int Count { get; private set; }

        public bool IsHome { get; private set; }

        public override void RunOnSeparateThread() =>
            Count = Enumerable.Range(2, most - 2)
                .Count(static number => !Enumerable.Range(2, Math.Max(0, (int)Math.Sqrt(number) - 1)).Any(part => number % part == 0));

        public override void RunOnMainThread() => IsHome = true;
    }
}
