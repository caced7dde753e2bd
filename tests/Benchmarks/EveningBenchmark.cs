using System.Diagnostics;
using System.Numerics;
using Stage;

namespace Benchmarks;

/// <summary>Twenty levels one after the other, played with the mouse from the title on: the last ones must take no more memory than the first.</summary>
internal static class EveningBenchmark
{
    private const int Levels = 20;
    private const int First = 4; // by then all has been seen once that comes with every level
    private const int Pause = 40;

    /// <summary>What a player presses to go on, whether a level was won or lost.</summary>
    private static readonly string[] _onwards = ["Accept", "Next", "Leave", "Button", "Play"];

    private static readonly string[] _moves = ["play"];
    private static bool _isPlaying;
    private static int _wait;
    private static int _levels;
    private static (long Held, long Taken) _early, _late;
    private static long _most;

    public static void Run()
    {
        Desktop.SystemMemory.GiveBackLarge();
        FreshStart.Run();
        UserFolder.Path = Directory.CreateTempSubdirectory("benchmark").FullName;
        using var window = new Desktop.GameWindow("Benchmark", 1280, 720) { KeepsTime = false, BeforeTick = GoOn };
        Scenes.Load(JXBootstrap.Scene);
        window.Run();
        Report.Print($"{Levels} levels: objects kept since the first {First}", (_late.Held - _early.Held) >> 10, "KB", 1000);
        Report.Print($"{Levels} levels: memory taken since then", (_late.Taken - _early.Taken) >> 20, "MB", 30);
        Report.Print($"{Levels} levels: the most on the way", _most >> 20, "MB", 550);
        World.Close();
    }

    /// <summary>False when the evening is over.</summary>
    private static bool GoOn()
    {
        if (_wait-- > 0) return true;
        if (GameSession.Rack.OrNull() is { WinLose.IsOver: false })
        {
            if (!_isPlaying) JXQuestManager.Instance!.CompleteAllQuests(); // nobody is there who would listen to a lesson
            LevelFinger.Play(_moves);
            _isPlaying = true;
            return true;
        }

        _wait = Pause;
        if (_isPlaying) CountLevel();
        foreach (var name in _onwards)
        {
            if (World.All<Button>().Find(button => button.Object.Name == name && button.IsUsable) is not { } button) continue;
            var place = Camera.Of(button.Object.Layer)!.WorldToScreen(button.Object.Position);
            Input.Report(new(InputEventKind.Press, 0, new Vector2(place.X, place.Y)));
            Input.Report(new(InputEventKind.Release, 0, new Vector2(place.X, place.Y)));
            break;
        }

        return _levels < Levels;
    }

    private static void CountLevel()
    {
        _isPlaying = false;
        _levels++;
        _late = (GC.GetTotalMemory(true), Process.GetCurrentProcess().WorkingSet64);
        _most = Math.Max(_most, Process.GetCurrentProcess().PeakWorkingSet64);
        if (_levels == First) _early = _late;
    }
}
