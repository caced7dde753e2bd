using Xunit;

namespace Tests;

public class RestTests
{
    private const long Hour = 3600;

    [Theory]
    [InlineData(100, 100)]
    [InlineData(0, 0)]
    [InlineData(-5, 0)]
    [InlineData(8 * Hour + 3, 8 * Hour)] // it has begun, and then the clock was put right by three seconds
    [InlineData(30 * 24 * Hour, 0)] // it began while the clock was a month ahead
    public void NothingRestsLongerThanItsLength(long distance, long left)
    {
        const long now = 1_700_000_000;
        Assert.Equal(left, new Rest(now + distance, 8 * Hour).Left(now));
        Assert.Equal(left == 0, new Rest(now + distance, 8 * Hour).IsOver(now));
    }
}
