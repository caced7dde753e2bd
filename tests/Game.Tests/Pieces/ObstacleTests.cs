using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>How a level lays out what stands in the way.</summary>
public class ObstacleTests : PlayTest
{
    private const string Board = "bgorv orvbg bgrov rrgvb gobgo";

    [Theory]
    [InlineData("rocks", "rock", 3, 0, null)]
    [InlineData("rocksA", "rockA", 3, 1, "Rocks")]
    [InlineData("blockers", "blocker", 3, 1, "Blockers")]
    [InlineData("mining", "mineReward", 1, 1, "Mining")]
    public void ALevelPutsThemWhereItWantsThem(string key, string className, int level, int total, string? goal)
    {
        var rack = Play(Board, $"{key} = .....\n{key} = ....3\nlose = Moves 20\nwin = {goal ?? "Score"} 0");
        Assert.Equal((className, level), (rack.GetPiece(new(4, 3))!.ClassName, rack.GetPiece(new(4, 3))!.Level));
        Assert.Equal(1, rack.PieceManager.RackPiecesList.Count(piece => piece?.ClassName == className));
        if (goal != null) Assert.Equal(total, rack.WinLose.GetTotal(Enum.Parse<RackWinLose.EndCondition>(goal)));
    }

    /// <summary>With the colour of a fruit it would match, and look like one.</summary>
    [Theory]
    [InlineData("color.k = Blocker|blocker|true", 'k' - 'a')]
    [InlineData("", -1)]
    public void ABoxKeepsItsColorWhenTheLevelArrangesItsOpening(string definition, int color)
    {
        var rack = Play("RRRRR RRRRR RRRRR RRRRR RRRRR", definition + "\nblockers = .....\nblockers = ..1..\nsetup.pattern.Match_3 = 2\nlose = Moves 20");
        Assert.Equal(color, rack.GetPiece(new(2, 3))!.FoodIndex);
    }
}
