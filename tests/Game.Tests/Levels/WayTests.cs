using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

public class WayTests : LevelTest
{
    /// <summary>Frozen fruit costs more to clear. By the older rules only the given cells are gone through, as near to the end as they lead.</summary>
    [Theory]
    [InlineData(true, "0,1 0,2 1,2 2,2 3,2 3,1")]
    [InlineData(false, "0,1 0,2 1,2 2,2")]
    public void AWayAvoidsWhatIsHardToClear(bool isNew, string expected)
    {
        var rack = Board("bgog bRRg bgog");
        CoreRackSettings.UseNewPathLogic = isNew;
        CoreRackUtilityLibrary.GeneratePathToLowestWeight(
            rack, [new(0, 1), new(0, 2), new(1, 2), new(2, 2), new(0, 0)], out var way, new(0, 1), new(3, 1), false);
        Assert.Equal(expected, string.Join(' ', way.Select(Draw)));
    }

    [Fact]
    public void ThePenOfAGoalReachesRoundItsCells()
    {
        var rack = Board(
            "bgog bgog",
            "win = Collect\ntarget.blue.color = b\ntarget.blue.goal = 5\ntarget.blue.type = dragto\ntarget.blue.piece = 1,0\ntarget.blue.piece = 2,1\ntarget.green.color = g\ntarget.green.goal = 5\ntarget.green.type = flyto");
        Assert.Equal([new(.5f, -.5f, 2, 2), default], rack.Targets!.Select(static goal => goal.PenRect));
    }
}
