using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class ScrollingTests : ViewTest
{
    [Theory]
    [InlineData(9, 9, false)]
    [InlineData(10, 9, false)]
    [InlineData(9, 10, true)]
    [InlineData(11, 9, true)]
    public void OnlyABoardThatIsLargerThanTheWindowScrolls(int width, int height, bool scrolls)
    {
        Open(Plain(width, height));
        Assert.Equal(scrolls, View.GetRackScroll() != null);
    }

    /// <summary>It opens with the far end, and comes from there to where the player begins.</summary>
    [Theory]
    [InlineData("down", 8, 15, "0,0 0,6")]
    [InlineData("up", 8, 15, "0,6 0,0")]
    [InlineData("left", 14, 8, "0,0 5,0")]
    [InlineData("right", 14, 8, "5,0 0,0")]
    public void ABoardShowsItselfFirst(string direction, int width, int height, string expected)
    {
        Open(Plain(width, height), $"lose = Moves 20\nscroll_direction = {direction}");
        var (first, scenery) = (Window(), View.BackgroundPieces!.Object.Child("mid")!);
        Tick();
        var before = scenery.Position;
        var completed = 0;
        RackNotifications.Shown.ScrollCompleted += () => completed++;
        Rest();
        Assert.Equal(expected, $"{first} {Window()}");
        Assert.Equal(1, completed);
        var way = scenery.Position - before; // it stays behind a little
        Assert.Equal(
            direction switch { "down" => (0, -1), "up" => (0, 1), "left" => (-1, 0), _ => (1, 0) },
            (MathF.Sign(MathF.Round(way.X, 2)), MathF.Sign(MathF.Round(way.Y, 2))));
        Assert.False(GameBusyLockManager.isLocked);
        foreach (var piece in Pieces) Assert.Equal(View.CoordIsOnScreen((int)piece.Position.X, (int)piece.Position.Y), piece.IsVisibleFruit);
    }

    /// <summary>Parts of ten rows show, and what of them is beyond the frame is cut off.</summary>
    [Fact]
    public void WhileItMovesNoPieceSticksOutOfTheFrame()
    {
        Open(Plain(8, 15));
        Until(static () => View.GetRackScroll() is { IsScrolling: true });
        Tick(20);
        Assert.Equal(80, Pieces.Count(static piece => piece.IsVisibleFruit));
        View.BackgroundObject.IsActive = false;
        View.BackgroundPieces!.Object.IsActive = false;
        World.Get<Game3DManager>()!.UnloadAll();
        Drawing.Show(Graphics);
        var (bottom, top) = (PixelOf(new Vector2(0, View.GameBoardYoffsetCurrent - .5f)).Y, PixelOf(new Vector2(0, View.GameBoardYoffsetCurrent + 8.5f)).Y);
        Assert.All(Graphics.Vertices, vertex => Assert.InRange((vertex.Y / vertex.W + 1) / 2 * Screen.Height, bottom - 1, top + 1));
    }

    /// <summary>Above its window there is more board, which isn't played yet.</summary>
    [Fact]
    public void NewFruitComesFromBehindTheFrame()
    {
        OpenToPlay(Plain(8, 15), "lose = Moves 20\nscroll_direction = up");
        var fruit = View.getFruitFromPosition(2, 8)!;
        fruit.Object.Add<EffectGravityFall>().Init([new(2, 9, 0), new(2, 8, 0)], fruit);
        Assert.NotNull(fruit.Get<ClipArea>());
        Until(() => !fruit.Get<EffectGravityFall>().Exists());
        Assert.False(fruit.Get<ClipArea>().Exists());
    }

    [Fact]
    public void ABoardThatGoesWhileItMovesHoldsNothingUp()
    {
        Open(Plain(8, 15));
        Until(static () => View.GetRackScroll() is { IsScrolling: true });
        World.Get<GameSession>()!.Object.Destroy();
        Tick(10);
        Assert.False(GameBusyLockManager.isLocked);
    }

    [Fact]
    public void WhatClimbsIntoTheWindowIsSeen()
    {
        const int below = 5;
        var power = string.Concat(Enumerable.Range(0, 15).Reverse().Select(static y => $"power = {(y == below ? "f......." : "........")}\n"));
        OpenToPlay(Plain(8, 15), $"{power}frogs_steal = 1\nwin = Frogs 9\nlose = Moves 20\nscroll_direction = down");
        var frog = Pieces.OfType<RackPieceFrog>().Single();
        Assert.False(frog.IsVisibleFruit);
        RackActionMoveFrogs.QueueAction(GameSession.Rack!, null, [frog]);
        Rest();
        Assert.Equal((below + 1, true), ((int)frog.Position.Y, frog.IsVisibleFruit));
        foreach (var piece in Pieces) Assert.Equal(View.CoordIsOnScreen((int)piece.Position.X, (int)piece.Position.Y), piece.IsVisibleFruit);
    }

    private static string Window() => $"{MathF.Round(View.GameBoardXoffsetCurrent)},{MathF.Round(View.GameBoardYoffsetCurrent)}";
}
