using Stage;
using Stage.Tests;
using Xunit;

public class GameClockTests : StageTest
{
    private readonly FixedTime _clock = new();

    public GameClockTests() => WallClock.Provider = _clock;

    [Fact]
    public void TheServersTimeNeverRunsBackwards()
    {
        var told = 0;
        JXTime.onServerTimeWasSet.Changed += (_, _) => told++;
        var time = new SceneObject("Clock").Add<JXTime>();
        OrvaneUtil.CurrentTimeOffset = 3600;
        Assert.False(time.HasReceivedAnyServerTimeUpdate);
        Assert.Equal((3600, JXTime.CurrentUnix()), (JXTime.CurrentServerTimeWithOffset, JXTime.CurrentServerTimeWithOffsetAndFallback));
        JXTime.CurrentServerTime = 1_000_000;
        Tick(36);
        JXTime.CurrentServerTime = 999_999;
        Assert.Equal(1_000_001, JXTime.CurrentServerTime);
        JXTime.CurrentServerTime = 1_000_050;
        Assert.Equal((1_000_050, 1), (JXTime.CurrentServerTime, told));
        Tick(600);
        JXTime.CurrentServerTime = 1_000_055; // this clock was faster: it waits for the server's
        Assert.Equal(1_000_060, JXTime.CurrentServerTime);
        Tick(360);
        Assert.Equal(1_000_061, JXTime.CurrentServerTime);
        TakeErrors(); // nobody saves the game here
    }

    [Fact]
    public void TheCalendarGoesOnAsEverWhileALargeHarvestHurries()
    {
        new SceneObject("Clock").Add<JXTime>();
        JXTime.CurrentServerTime = 1_000_000;
        StageClock.Scale = 24;
        Tick(600);
        StageClock.Scale = 0; // a clip is shown
        Tick(600);
        Assert.Equal(1_000_020, JXTime.CurrentServerTime);
        TakeErrors(); // nobody saves the game here
    }

    [Fact]
    public void DaysCountFromTheFirstStart()
    {
        var time = new SceneObject("Clock").Add<JXTime>();
        time.RestoreFromBlobData([]);
        Assert.Equal(0, time.installTimestamp);
        time.RestoreFromBlobData(new JsonMap { [JXTime.kInstallTimestamp] = JXTime.CurrentUnix() });
        _clock.Now += TimeSpan.FromSeconds(86399);
        Assert.Equal(0, time.GetDayIndex());
        _clock.Now += TimeSpan.FromSeconds(1);
        Assert.Equal(1, time.GetDayIndex());
        Assert.Equal(86400f, JXTime.SecondsUntil(JXTime.CurrentUnix() + 86400));
    }

    [Fact]
    public void WrittenTimesReadTheSameEverywhere()
    {
        var midnight = new DateTimeOffset(2020, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
        Assert.Equal(midnight, JXTime.getTimestamp("2020-01-01 00:00:00"));
        Assert.Equal(midnight + 8 * 3600, JXTime.getUTCTimestamp("2020-01-01 00:00:00 PST"));
        Assert.Equal(JXTime.CurrentUnix() - 25200, JXTime.CurrentPST());
        Assert.Equal(0, JXTime.FromFacebookTime("soon"));
        JXTime.ProtoExpressionInit();
        var now = JXTime.CurrentUnix().ToString();
        Assert.False(new ProtoExpression { rpnStream = [now, "1", "beyondTimestamp", "()"] }.EvaluateOrDefault(true));
        Assert.False(new ProtoExpression { rpnStream = [now, "1", "beforeTimestamp", "()"] }.EvaluateOrDefault(true));
    }

    [Theory]
    [InlineData(90061, 2, 90000)]
    [InlineData(90061, 0, 86400)]
    [InlineData(86700, 2, 86700)] // the hour between is zero and doesn't count
    [InlineData(3599, 1, 3540)]
    [InlineData(3661, 2, 3660)]
    public void ADurationKeepsItsLargestUnits(int seconds, int limit, int shown)
    {
        new SceneObject("Managers").Add<QLocManager>().Locale = "en_US";
        Assert.Equal(JXTime.SecondsAsFormattedString(shown), JXTime.SecondsAsFormattedString(seconds, limit));
        Assert.EndsWith("250ms", JXTime.MillisecondsAsFormattedString(61250));
    }
}
