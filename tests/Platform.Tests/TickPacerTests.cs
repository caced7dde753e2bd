using Xunit;

namespace Stage.Tests;

public class TickPacerTests
{
    [Theory]
    [InlineData(60, 16.67, "1 1 1 1 1 1")]
    [InlineData(60, 17.9, "1 1 1 1 1 1")] // a display that wobbles
    [InlineData(30, 33.3, "2 2 2 2 2 2")]
    [InlineData(4, 250, "6 6 6 6 6 6")] // too late: the game slows down
    [InlineData(144, 6.94, "0 1 0 0 1 0")]
    public void TicksFollowTheClock(int picturesASecond, double milliseconds, string expected)
    {
        var pacer = new TickPacer();
        Assert.Equal(expected, string.Join(' ', Enumerable.Range(0, 6).Select(_ => pacer.TicksAfter(milliseconds / 1000))));
        if (picturesASecond < 30) return;
        var ticks = Enumerable.Range(0, picturesASecond * 10).Sum(_ => pacer.TicksAfter(1.0 / picturesASecond));
        Assert.InRange(ticks, 599, 601);
    }
}
