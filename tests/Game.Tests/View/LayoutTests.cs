using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class LayoutTests : ViewTest
{
    [Theory]
    [InlineData(1280, 720, "16_9")]
    [InlineData(1620, 1000, "16_10")]
    [InlineData(2050, 1000, "2_1")]
    [InlineData(1720, 1000, "4_3")] // like none: it counts as the nearest to a square
    [InlineData(1024, 768, "4_3")]
    [InlineData(1500, 1000, "3_2")]
    [InlineData(700, 1000, "10_16")]
    [InlineData(600, 1000, "10_16")]
    [InlineData(900, 1000, "3_4")]
    public void AWindowsShapeHasAName(int width, int height, string name) =>
        Assert.Equal(name, ScreenUtil.KeyNameForAspectRatio(GameSession.Rack!, (float)width / height));

    /// <summary>Also when the window changes its size while the level is played.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1920, 1200)]
    [InlineData(1024, 768)]
    [InlineData(1000, 720)]
    [InlineData(1100, 720)]
    [InlineData(800, 720)]
    [InlineData(2560, 1080)]
    [InlineData(800, 1200)]
    [InlineData(800, 860)]
    public void TheWholeBoardIsSeenAndAFingerFindsEachCell(int width, int height)
    {
        OpenToPlay(Plain(9, 9));
        Screen.Resize(width, height);
        Tick(150);
        View.RackLeftRightInViewport(out _, out var right);
        if (width > height) Assert.InRange(UiRoot.ScreenSize.X * (1 - right), 90, 500); // for the pause button and the meter
        var cellSize = (PixelOf(Vector2.One) - PixelOf(Vector2.Zero)).X;
        Assert.InRange(cellSize, MathF.Min(width * .9f, height * .75f) / 9, height / 9f); // however little room there is beside it
        foreach (var cell in Rack.RackDef.GetPlayableCoords())
        {
            var pixel = PixelOf(cell);
            Assert.InRange(pixel.X, 20, width - 20);
            Assert.InRange(pixel.Y, 20, height - 20);
            foreach (var corner in (Vector2[])[new(-.45f, -.45f), new(.45f, -.45f), new(.45f, .45f)])
                Assert.Equal(cell, View.FingerToRackCoordInt(PixelOf(cell + corner)));
        }
    }

    /// <summary>In a window that is nearly a square those lie right above the board.</summary>
    [Theory]
    [InlineData(800, 720)]
    [InlineData(720, 800)]
    public void ChutesLeaveTheGoalsInSight(int width, int height)
    {
        OpenToPlay(Plain(8, 8), "lose = Moves 20\nspawner = 1.......\nspawner1.colors = rb\nspawner1.weights = 1 1\nspawner1.indicator = r");
        Screen.Resize(width, height);
        Tick(150);
        Assert.InRange(PixelOf(new Vector2(0, 7.5f + RackSpawnerIndicator.Height)).Y, 0, height - (BoardRoom.Above - 1) / UiRoot.PixelSize);
    }

    /// <summary>Those that lay there when the window changed, and those that fall in afterwards.</summary>
    [Theory]
    [InlineData(800, 720)]
    [InlineData(720, 1100)]
    public void AllPiecesAreAsLargeAsTheirCells(int width, int height)
    {
        OpenToPlay(Plain(7, 7));
        Screen.Resize(width, height);
        Tick(150);
        Assert.All(Pieces, static piece => Assert.Equal(Vector3.One, piece.fruit!.Object.LocalScale));
        var moved = Pieces.First().fruit!;
        moved.SetSize(1);
        Assert.Equal(Vector3.One, moved.Object.LocalScale);
    }

    /// <summary>Whatever stands beside the board, or over its middle, asks where it ends.</summary>
    [Theory]
    [InlineData(9, 9, 1280)]
    [InlineData(6, 5, 1280)]
    [InlineData(9, 9, 800)]
    [InlineData(9, 9, 500)]
    public void TheBoardKnowsItsPlaceInTheWindow(int width, int height, int windowWidth)
    {
        OpenToPlay(Plain(width, height));
        Screen.Resize(windowWidth, 720);
        Tick(150);
        View.RackLeftRightInViewport(out var left, out var right);
        View.RackTopBottomInViewport(out var top, out var bottom);
        var (low, high) = (PixelOf(new Vector2(-.5f)) / Screen.Size, PixelOf(new Vector2(width - .5f, height - .5f)) / Screen.Size);
        Assert.Equal([low.X, high.X, low.Y, high.Y], [left, right, bottom, top], static (a, b) => MathF.Abs(a - b) < .01f);
    }

    [Fact]
    public void WhatStandsOnTheScreensFindsItsCell()
    {
        var cell = new Vector2(2, 7);
        Assert.Equal((new Vector3(cell, 0), cell), (Rack.RackToUI(GameSession.Rack!, cell), Rack.UIToRack(GameSession.Rack!, cell)));
        UiRoot.Create();
        OpenToPlay(Plain(9, 9));
        var place = Rack.RackToUI(GameSession.Rack!, cell);
        var pixel = UiCamera.OfScreens!.WorldToViewport(place) * new Vector3(Screen.Size, 0);
        Assert.InRange(Vector2.Distance(PixelOf(cell), new Vector2(pixel.X, pixel.Y)), 0, .5f);
        Assert.InRange(Vector2.Distance(cell, Rack.UIToRack(GameSession.Rack!, new Vector2(place.X, place.Y))), 0, .01f);
    }

    [Fact]
    public void AFingerFindsTheCellsOfABoardThatHasScrolled()
    {
        OpenToPlay(Plain(8, 15), "lose = Moves 20\nscroll_trigger = drop");
        Assert.Equal(6, View.RackVisibleBottomRowIndex);
        Assert.Equal(new Vector2(3, 14), View.FingerToRackCoordInt(PixelOf(new Vector2(3, 14))));
        Assert.InRange(PixelOf(new Vector2(3, 14)).Y, 600, 720);
        Assert.InRange(PixelOf(new Vector2(3, 6)).Y, 0, 120);
    }

    [Fact]
    public void AnObjectCanHaveAnotherPlaceInAWideWindow()
    {
        var parent = new SceneObject("wide");
        var thing = new SceneObject("thing") { LocalPosition = new Vector3(1, 2, 3) };
        thing.Add<LandscapeUiAdjust>(adjust => adjust._xform = new() { _offset = new(10, 0), _parent = parent, _scale = 2, _rotate = 90 });
        Tick(3);
        Assert.Equal((parent, new Vector3(11, 2, 3), new Vector3(2)), (thing.Parent, thing.LocalPosition, thing.LocalScale));
        Screen.Resize(600, 900);
        Tick(3);
        Assert.Equal((null, new Vector3(1, 2, 3), Vector3.One, 0f), (thing.Parent, thing.LocalPosition, thing.LocalScale, thing.LocalAngles.Z));
    }
}
