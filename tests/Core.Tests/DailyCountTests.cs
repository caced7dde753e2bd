using Orvane.Core.Util;
using Xunit;

namespace Tests;

public class DailyCountTests
{
    /// <summary>Also from a saved game, and not for ever.</summary>
    [Fact]
    public void EachDayHasItsOwnCount()
    {
        var (given, restored) = (new DailyCount(), new DailyCount());
        given[20571]++;
        given[20971]++;
        given[20571]++;
        restored.Restore(given.ToString());
        Assert.Equal((2, 1, 0), (restored[20571], restored[20971], restored[20572]));
        for (var day = 1; day <= 8; day++) restored[day] = 1;
        Assert.Equal((0, 1), (restored[20571], restored[1]));
        restored.Restore("an old save: 3:4 5");
        Assert.Equal((4, 0), (restored[3], restored[5]));
    }
}
