using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>Things in the way: how they are laid out, what takes a layer off them, and how goals count it.</summary>
public class ObstacleTests : PlayTest
{
    /// <summary>The line of the third row is made by swapping (2,2) with (2,1).</summary>
    private const string BoardWithALine = "bgorv orvbg bgrov rrgvb gobgo";

    private static readonly Vector2 Above = new(2, 2), Below = new(2, 1);

    [Theory]
    [InlineData("rocks", "rock", 3, 0, null)]
    [InlineData("rocksA", "rockA", 3, 1, "Rocks")]
    [InlineData("blockers", "blocker", 3, 1, "Blockers")]
    [InlineData("mining", "mineReward", 1, 1, "Mining")]
    public void ALevelPutsThemWhereItWantsThem(string key, string className, int level, int total, string? goal)
    {
        var rack = Play(BoardWithALine, $"{key} = .....\n{key} = ....3\nlose = Moves 20\nwin = {goal ?? "Score"} 0");
        Assert.Equal((className, level), (rack.GetPiece(new(4, 3))!.ClassName, rack.GetPiece(new(4, 3))!.Level));
        Assert.Equal(1, rack.PieceManager.RackPiecesList.Count(piece => piece?.ClassName == className));
        if (goal != null) Assert.Equal(total, rack.WinLose.GetTotal(Enum.Parse<RackWinLose.EndCondition>(goal)));
    }

    [Theory]
    [InlineData("rocksA", "1", "Rocks", 1, true)]
    [InlineData("rocksA", "2", "Rocks", 0, false)] // one layer for one line
    [InlineData("blockers", "1", "Blockers", 1, true)]
    [InlineData("rocks", "1", "Moves", 0, false)] // what is cleared beside them leaves them cold
    public void ALineBesideThemTakesALayer(string key, string sign, string goal, int cleared, bool isGone)
    {
        var rack = Play(BoardWithALine, $"{key} = .....\n{key} = .....\n{key} = .....\n{key} = ...{sign}.\nlose = Moves 20\nwin = {goal} 5");
        var obstacle = rack.GetPiece(new(3, 1))!;
        Swap(Above, Below);
        Assert.Equal(cleared, rack.WinLose.GetCleared(Enum.Parse<RackWinLose.EndCondition>(goal)));
        Assert.Equal(isGone, !rack.PieceManager.IsPieceInRackArray(obstacle));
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

    [Fact]
    public void ALineOverMudTakesALayerOfIt()
    {
        var rack = Play(BoardWithALine, "mud = .....\nmud = .....\nmud = .....\nmud = 21...\nlose = Moves 20\nwin = Mud");
        Swap(Above, Below);
        Assert.Equal((3, 2), (rack.WinLose.GetTotal(RackWinLose.EndCondition.Mud), rack.WinLose.GetCleared(RackWinLose.EndCondition.Mud)));
        Assert.Equal((1, -1), (rack.RackView!.GetMudLevel(0, 1), rack.RackView!.GetMudLevel(1, 1)));
    }

    [Fact]
    public void ALineWithAFrozenPieceThawsItAndLeavesItThere()
    {
        var rack = Play(BoardWithALine, "frost = .....\nfrost = .....\nfrost = .....\nfrost = 12...\nlose = Moves 20\nwin = Ice");
        var (thin, thick) = (rack.GetPiece(new(0, 1))!, rack.GetPiece(new(1, 1))!);
        Swap(Above, Below);
        Assert.Equal((2, 1), (rack.WinLose.GetTotal(RackWinLose.EndCondition.Ice), rack.WinLose.GetCleared(RackWinLose.EndCondition.Ice)));
        Assert.Equal((0, 1), (thin.FrostCount, thick.FrostCount));
        Assert.True(rack.PieceManager.IsPieceInRackArray(thin) && rack.PieceManager.IsPieceInRackArray(thick));
    }
}
