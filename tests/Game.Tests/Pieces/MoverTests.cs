using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What moves by itself after a move. The move clears a line in the top row; below it, all that changes is the mover's doing.</summary>
public class MoverTests : PlayTest
{
    [Theory]
    [InlineData(">>>>>", "rbgov")] // from the end back to the beginning
    [InlineData("<<<..", "gobvr")]
    [InlineData("....>", "bgovr")]
    public void ABeltCarriesWhatLiesOnIt(string belt, string expected)
    {
        Play("rrgbv bvrgo ovbgr bgovr", $"conveyor = .....\nconveyor = .....\nconveyor = .....\nconveyor = {belt}\nlose = Moves 20");
        Swap(new(2, 3), new(2, 2));
        Assert.Equal($"***bv bvggo ovbgr {expected}", Draw());
    }

    [Fact]
    public void AChuteFirstBringsWhatItWasFilledWith()
    {
        var rack = Play("rrgbv bvrgo ovbgr bgovr", "spawner = 111..\nspawner1.hopper = qogy\nspawner1.colors = v\nspawner1.weights = 1\nlose = Moves 20");
        Swap(new(2, 3), new(2, 2));
        Assert.Equal("ogy", string.Concat(Enumerable.Range(0, 3).Select(x => (char)('a' + rack.GetPiece(new(x, 3))!.FoodIndex)))); // there is no q
    }

    [Fact]
    public void ARoverTradesPlacesWithANeighbourUntilItIsEmpty()
    {
        var rack = Play("rrgbv bvrgo ovbgr bgovr gvogb", "rover = .....\nrover = .....\nrover = .....\nrover = ..2..\nlose = Moves 20\nwin = Rovers");
        Swap(new(2, 4), new(2, 3));
        var rover = Assert.Single(rack.PieceManager.GetPiecesOfType<RackPieceRover>(true));
        Assert.Equal(1, Vector2.Distance(rover.Position, new(2, 1)));
        Assert.Same(rover, rack.GetPiece(rover.Position));
        for (var hits = 0; hits < 2; hits++)
        {
            rover.Trigger(null, false);
            rover.WasTriggered = false;
        }

        Rest();
        rack.CalculateWinLoseAndScore();
        Assert.True(rack.WinLose.IsWin);
    }

    [Fact]
    public void ABigMoverTakesAStepWhenSomethingBeforeItIsCleared()
    {
        const string mover = "bigMover = .....\nbigMover = .....\nbigMover = >e...\nbigMover = >e...\nbigMoverCoordCount = 2";
        var rack = Play("brgvo vrbgo bgrbv bvogb", mover + "\nlose = Moves 20\nwin = BigMover");
        var snail = rack.RackDef.GetFeature<RackFeatureBigMover>()!.GetCurrentPanelMover()!;
        Assert.Same(snail, rack.GetPiece(new(0, 1)));
        Swap(new(3, 3), new(4, 3)); // nothing is cleared
        Assert.Equal(Vector2.Zero, snail.Position);
        Swap(new(1, 1), new(2, 1));
        Assert.True(snail.finishedMoving);
        Assert.DoesNotContain(snail, rack.PieceManager.RackPiecesList);
        Assert.DoesNotContain(null, rack.PieceManager.RackPiecesList.Take(4));
        rack.CalculateWinLoseAndScore();
        Assert.True(rack.WinLose.IsWin);
    }

    [Fact]
    public void AWhirlpoolTurnsWhatItHoldsAndDriftsOn()
    {
        var rack = Play("rrgbv bvrgo ovbgr bgovr", "whirlpool.a.pos = 0, 0\nwhirlpool.a.level = 2\nwhirlpool.a.move_dir = -\nwhirlpool.a.start_dir = >\nwin = Whirlpool 1\nlose = Moves 20");
        var whirlpool = (RackPieceWhirlpool)rack.GetPiece(Vector2.Zero)!;
        Swap(new(2, 3), new(2, 2)); // it holds "ov" over "bg", which turn to "bo" over "gv"
        Assert.Equal(Vector2.UnitX, whirlpool.Position);
        Assert.Equal("vobo", string.Concat(whirlpool.Slaves.Select(static part => (char)('a' + part.GetCapturedPiece()!.FoodIndex))));
        whirlpool.Slaves[2].Trigger(null, false);
        whirlpool.Trigger(null, false);
        rack.CalculateWinLoseAndScore();
        Assert.True(rack.WinLose.IsWin);
        Assert.IsNotType<RackPieceWhirlpool>(rack.GetPiece(new(1, 1)));
    }
}
