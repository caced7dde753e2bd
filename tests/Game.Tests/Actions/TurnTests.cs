using Xunit;

namespace CoreRack.Tests;

public class TurnTests : PlayTest
{
    [Fact]
    public void ASwapClearsALineAndTheBoardFallsAndFillsUp()
    {
        var rack = Play("bgorv orvbg bgrov rrgvb gobgo");
        Swap(new(2, 2), new(2, 1));
        Assert.Equal("***rv bgobg orvov bggvb gobgo", Draw());
        Assert.Equal((1, 19, 60), (rack.MoveCount, rack.WinLose.GetMovesRemaining(), rack.Score));
    }

    [Fact]
    public void ASwapWithoutAMatchIsTakenBackAndCostsNothing()
    {
        var rack = Play("bgorv orvbg bgrov rrgvb gobgo");
        Swap(new(4, 4), new(4, 3));
        Assert.Equal("bgorv orvbg bgrov rrgvb gobgo", Draw());
        Assert.Equal((0, 1), (rack.MoveCount, rack.ErrorMovesCount));
    }
}
