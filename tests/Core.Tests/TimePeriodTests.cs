using Orvane.Core.Util;
using Xunit;

namespace Tests;

public class TimePeriodTests
{
    [Theory]
    [InlineData(86_400, 3 * 86_400 + 10, 3, 10)]
    [InlineData(604_800, 9 * 86_400, 1, 2 * 86_400)]
    [InlineData(86_400, 0, 0, 0)]
    [InlineData(86_400, -1, -1, 86_399)] // the clock is behind
    public void EachMomentHasItsPeriod(long duration, long sinceBase, long number, long seconds)
    {
        const long begin = 1_547_971_200;
        var (period, time) = (new TimePeriod(begin, duration), begin + sinceBase);
        Assert.Equal(
            (number, seconds, time - seconds, time - seconds + duration),
            (period.GetNumber(time), period.GetSecondsInPeriod(time), period.GetPeriodStart(time), period.GetRolloverTime(time)));
    }
}
