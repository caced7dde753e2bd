/*
 * Checks the helpers that connect services with the stage: the dispatcher with its heartbeat and
 * timers, the bridge for plugin callbacks, and the preferences. Time passes only through Tick,
 * inside which queued work, beats and timers run. Errors thrown by listeners don't reach the test
 * but are gathered, and the tests that provoke them collect them with TakeErrors.
 */
using Orvane.Core.OstelScriptHelper;
using Orvane.Core.OstelUtil;
using Stage;
using Stage.Tests;
using Xunit;

namespace Tests;

/// <summary>What connects services with the stage.</summary>
public class HostTests : StageTest
{
    [Fact]
    public void WorkOfOtherThreadsComesInTheNextTickBeforeItsBeat()
    {
        var log = new List<string>();
        var dispatcher = new OstelThreadDispatcher();
        // Subscribed before any work is queued, yet its beat must come last in the tick.
        dispatcher.GenerateHeartBeat().HeartBeat += () => log.Add("beat");
        // Called on the stage's own thread, so it runs immediately and doesn't wait for a tick.
        dispatcher.Invoke(() => log.Add("at once"));
        var other = new Thread(() => // a task could be given to this very thread
        {
            dispatcher.Invoke(() => log.Add("first"));
            dispatcher.Invoke(static () => throw new IOException("nobody else is harmed"));
            dispatcher.Invoke(() => log.Add("second"));
        });
        other.Start();
        // Waits until all three actions are queued, which makes their order certain before the
        // tick.
        other.Join();
        Tick();
        Assert.Equal("at once, first, second, beat", string.Join(", ", log));
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void ATimerRunsAlsoWhenTheGameStandsStill()
    {
        var ends = new List<int>();
        var dispatcher = new OstelThreadDispatcher();
        // Stops the game's time; the timers must go by real ticks all the same.
        StageClock.Scale = 0;
        var timer = dispatcher.StartTimer(TimeSpan.FromSeconds(2), () => ends.Add(StageClock.Ticks));
        var cancelled = dispatcher.StartTimer(TimeSpan.FromSeconds(1), () => ends.Add(-1));
        Tick(30);
        cancelled.Cancel();
        timer.RestartWithTime(TimeSpan.FromSeconds(3));
        Tick(400);
        // With 60 ticks a second, the restart at tick 30 plus 3 seconds gives about 210. The first
        // setting would have ended near 120, and the cancelled timer would have left a -1.
        Assert.InRange(Assert.Single(ends), 209, 212);
    }

    [Fact]
    public void ABeatOfItsOwnOutlivesAnErrorAndEndsWithItsOwner()
    {
        var beats = 0;
        var dispatcher = new OstelThreadDispatcher();
        using (var beat = new OstelHeartBeat(dispatcher.Script))
        {
            beat.HeartBeat += static () => throw new IOException("nobody else is harmed");
            beat.HeartBeat += () => beats++;
            Tick(2);
        }

        // The beat is disposed by now, so this third tick may add neither a beat nor an error to
        // the two of each.
        Tick();
        Assert.Equal(2, beats);
        Assert.Equal(2, TakeErrors().Length);
    }

    [Theory]
    [InlineData(false, "ok / ")]
    [InlineData(true, "ok / , ok / ")]
    public void APluginAnswersByNumber(bool isKept, string expected)
    {
        var answers = new List<string>();
        var id = PluginCallbackBridge.RegisterCallback(result => answers.Add($"{result.Data} / {result.Error}"), isKept);
        // Text that isn't JSON must neither throw nor use up the registration. Of the two valid
        // answers that follow, a callback that isn't kept hears just the first.
        PluginCallbackBridge.Instance.InvokeCallback("no JSON");
        for (var i = 0; i < 2; i++) PluginCallbackBridge.Instance.InvokeCallback($$"""{"callbackId":"{{id}}","data":"ok"}""");
        Assert.Equal(expected, string.Join(", ", answers));
    }

    [Fact]
    public void PreferencesKeepWhatANumberWouldLose()
    {
        var preferences = new OstelPreferences();
        // A double can't hold this value exactly and would round it to 2^63, so the test fails if
        // longs are stored as plain numbers.
        preferences.SetLong("long", long.MaxValue - 1);
        preferences.SetDouble("double", 0.1);
        // An empty key is not stored: GetInt gives 0 for it below, not 5.
        preferences.SetInt("", 5);
        Assert.Equal(
            (long.MaxValue - 1, 0.1, 0, true), (preferences.GetLong("long"), preferences.GetDouble("double"), preferences.GetInt(""), preferences.IsChanged));
        preferences.Save();
        Assert.False(preferences.IsChanged);
    }

    /// <summary>The game counts its starts there, and must start all the same.</summary>
    [Fact]
    public void ADamagedNumberIsToldAndWrittenOver()
    {
        var said = new List<string>();
        StageLog.Overheard += (kind, message, _) => said.Add($"{kind}: {message}");
        var preferences = new OstelPreferences();
        preferences.SetString("starts", "1x");
        // "1x" is no number, so the default 4 is used and 5 is written over it. The next read
        // finds a valid number and adds no second warning, as Assert.Single demands.
        preferences.SetLong("starts", preferences.GetLong("starts", 4) + 1);
        Assert.Equal(5, preferences.GetLong("starts"));
        Assert.StartsWith("Warning: \"1x\" is kept as starts", Assert.Single(said), StringComparison.Ordinal);
    }
}
