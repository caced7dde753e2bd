using System.Numerics;
using Xunit;
using static CoreRack.SplitterModifier.DirectionEnum;

namespace CoreRack.Tests;

/// <summary>Which cells a splitter clears, and how one sets off another.</summary>
public class SplitterReachTests : LevelTest
{
    private const string OpenBoard = "bgorv orvbg bgrov rrgvb gobgo";
    private static readonly Vector2 Middle = new(2, 2);

    [Theory]
    [InlineData(Horizontal, 1, "..... ..... xx.xx ..... .....")]
    [InlineData(Vertical, 1, "..x.. ..x.. ..... ..x.. ..x..")]
    [InlineData(Cross, 1, "..x.. ..x.. xx.xx ..x.. ..x..")]
    [InlineData(Horizontal, 3, "..... xxxxx xx.xx xxxxx .....")]
    [InlineData(DiagonalCorners, 1, "..... .x.x. ..... .x.x. .....")]
    [InlineData(DiagonalUpRight, 1, "....x ...x. ..... .x... x....")]
    [InlineData(EightWay, 1, "x.x.x .xxx. xx.xx .xxx. x.x.x")]
    [InlineData(None, 1, "..... ..... ..... ..... .....")]
    public void ABlastReaches(SplitterModifier.DirectionEnum direction, int width, string expected)
    {
        var rack = Board(OpenBoard);
        var splitter = new SplitterModifier(rack.GetPiece(Middle), direction) { Width = width, eightWayClearUpCount = 3 };
        Assert.Equal(expected, Draw(rack, splitter.GetPossiblePops(false)));
    }

    [Fact]
    public void WhatBlocksABeamStopsItAndABoxTakesTheHit()
    {
        var rack = Board(OpenBoard);
        rack.GetPiece(new(3, 2))!._blockSplitters = true; // a tire stays whole
        var splitter = new SplitterModifier(rack.GetPiece(Middle), Horizontal);
        Assert.Equal("..... ..... xx... ..... .....", Draw(rack, splitter.GetPossiblePops(false)));
        rack.PieceManager.PieceArray.Set(new Vector2(1, 2), new RackPieceBlocker { Position = new(1, 2), _blockSplitters = true });
        Assert.Equal("..... ..... .x... ..... .....", Draw(rack, splitter.GetPossiblePops(false)));
    }

    [Theory]
    [InlineData(Horizontal, 0, Horizontal, 1, Vertical)]
    [InlineData(Vertical, 0, Vertical, 1, Horizontal)]
    [InlineData(Horizontal, 0, Vertical, 1, Horizontal)] // different ones stay
    [InlineData(Vertical, 1, Cross, 0, Horizontal)] // one above the other: it leaves the cross's line
    public void AChainedSplitterTurnsAcrossTheOneThatHitIt(
        SplitterModifier.DirectionEnum own, int ownRow, SplitterModifier.DirectionEnum other, int otherRow, SplitterModifier.DirectionEnum expected)
    {
        var rack = Board(OpenBoard);
        var hit = new SplitterModifier(rack.GetPiece(new(0, ownRow)), own);
        hit.FlipIfSame(new SplitterModifier(rack.GetPiece(new(0, otherRow)), other));
        Assert.Equal((expected, expected), (hit.Direction, hit.ActiveDirection));
    }

    private static string Draw(Rack rack, List<Vector2> cells) =>
        string.Join(' ',
            Enumerable.Range(0, rack.Height)
                .Reverse()
                .Select(y => string.Concat(Enumerable.Range(0, rack.Width).Select(x => cells.Contains(new Vector2(x, y)) ? 'x' : '.'))));
}
