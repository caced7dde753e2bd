using System.Numerics;
using Stage.Tests;
using Xunit;

namespace CoreRack.Tests;

public class GridTests : StageTest
{
    [Theory]
    [InlineData(9, 16, 9)]
    [InlineData(10, 16, 10)]
    [InlineData(11, 16, 9)]
    [InlineData(14, 16, 9)]
    [InlineData(15, 32, 9)]
    [InlineData(99, 128, 9)]
    [InlineData(1, 4, 9)] // two columns to spare on the narrowest boards, too
    [InlineData(3, 8, 9)]
    public void ARowTakesAPowerOfTwoWithColumnsToSpare(int width, int stride, int visible)
    {
        var size = new RackDimension(width, 9);
        Assert.Equal((stride, stride * 9, visible), (size.kMaxGridWidth, size.kMaxGridSize, size.kVisibleTilesWide));
    }

    [Fact]
    public void ACellHasTheSameIndexInEveryTable()
    {
        var table = new RackArray<string>();
        table.InitArray(9, 9);
        Assert.Equal(35, table.GetIndexFromCoord(new Vector2(3, 2)));
        table.GetCoordFromIndex(35, out var coord);
        Assert.Equal(new Vector2(3, 2), coord);

        Assert.True(table.Set(coord, "a"));
        Assert.Equal("a", table.Get(35));
        Assert.Equal("a", table.Get(new Vector2(2, 3), 1.5f, -0.5f));
        Assert.Null(table.Get(new Vector2(-0.5f, 0)));
        Assert.False(table.Set(new Vector2(9, 0), "beside"));
        Assert.True(table.SetAndCheckWasEmpty(new Vector2(9, 0), "beside"));
        Assert.False(table.HasValidObject(-1));
        Assert.Equal("a", table.Move(coord, new Vector2(8, 8)));
        Assert.Null(table.Get(coord));
        Assert.True(table.Swap(coord, new Vector2(8, 8)));
        Assert.Equal("a", table.Move(coord, coord));
        Assert.Null(table.Get(coord));
        Assert.Equal(1, table.ObjectCount());
    }

    [Theory]
    [InlineData(0, 0, 3, 1, "0,0 1,0 2,1 3,1")]
    [InlineData(0, 0, 2, 2, "0,0 1,1 2,2")]
    [InlineData(1, 1, 1, 1, "1,1")]
    [InlineData(0.5, 1.5, 0, 0, "0,2 0,1 0,0")]
    public void ALinePassesTheseCells(float x, float y, float toX, float toY, string cells) =>
        Assert.Equal(cells, string.Join(' ', Bresenham.Line(new Vector2(x, y), new Vector2(toX, toY)).Select(cell => $"{cell.X},{cell.Y}")));

    [Fact]
    public void TheLastNumberOfAListStandsForAllThatAreMissing()
    {
        var list = new ParseInts("5, 10 ,15");
        Assert.Equal((3, 5, 15), (list.Count, list.GetIndex(0), list.GetIndex(7)));
        Assert.Throws<FormatException>(() => new ParseInts("5,,6"));
    }
}
