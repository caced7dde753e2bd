using Xunit;

namespace Tests;

public class HillTests
{
    /// <summary>The data count places from 1, the board from 0.</summary>
    [Theory]
    [InlineData(0, "up")]
    [InlineData(4, "up")]
    [InlineData(5, "stays")]
    [InlineData(13, "stays")]
    [InlineData(14, "down")]
    public void FiveClimbAndTheFifteenthGoesDown(int rank, string expected)
    {
        var hill = new ProtoLeagueTier { promotionMaxRank = 5, demotionMinRank = 15 };
        Assert.Equal(expected, hill.Promotes(rank) ? "up" : hill.Demotes(rank) ? "down" : "stays");
    }
}
