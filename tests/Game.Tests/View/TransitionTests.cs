using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>How a board comes and goes.</summary>
public class TransitionTests : ViewTest
{
    private const string Rows = "RRRR R..R RRRR";

    private readonly List<string> _events = [];

    public static TheoryData<int> Intros => [1, 2, 3, 4, 5, 6];

    public static TheoryData<int> Outros => [1, 2, 3, 4, 5, 6];

    [Theory]
    [MemberData(nameof(Intros))]
    public void ABoardComesInPiecesAndIsWholeInTheEnd(int type)
    {
        Listen();
        Open(Rows, $"lose = Moves 20\nrack_intro = type {type}");
        Until(() => _events.Count > 0);
        Assert.True(RackTransitions.IsTransitionActive);
        Assert.False(View.CanMove);
        Rest();
        Assert.Equal(["in", "in done"], _events);
        AssertAllInPlace();
    }

    [Theory]
    [MemberData(nameof(Outros))]
    public void ABoardGoesAndSaysSoOnce(int type)
    {
        OpenToPlay(Rows, $"lose = Moves 20\nrack_outro = type {type}");
        Listen();
        View.StartOutroTransition(Rack.RackDef.rackTransitionOutro);
        for (var ticks = 0; !_events.Contains("out done") && ticks < LongestTurn; ticks++) Tick();
        Tick(120);
        Assert.Equal(["out", "out done"], _events);
        Assert.DoesNotContain(Pieces, static piece => piece.fruit!.Object.IsActiveInScene && IsInWindow(piece.fruit.Object));
    }

    /// <summary>It would lie in the empty air.</summary>
    [Fact]
    public void WhatLiesOnTheGroundComesAndGoesWithTheBoard()
    {
        Open("RRRR RRRR RRRR", "lose = Moves 20\nrack_intro = type 1\nrack_outro = type 1\nconveyor = >>>.\nconveyor = ....\nconveyor = ....");
        Until(static () => RackTransitions.IsTransitionActive);
        Assert.False(View.ConveyorArrows!.Object.Child("Belts")!.IsActive);
        Rest();
        Assert.True(View.ConveyorArrows!.Object.Child("Belts")!.IsActive);
        View.StartOutroTransition(Rack.RackDef.rackTransitionOutro);
        Until(static () => View.ConveyorArrows!.Object.Child("Belts") is { IsActive: false });
    }

    /// <summary>However wide that is.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void ABoardWaitsOutsideTheWindow(int type)
    {
        Screen.Resize(2560, 720);
        Open(Rows, $"lose = Moves 20\nrack_intro = type {type} delay 1.25");
        Until(static () => RackTransitions.IsTransitionActive);
        Tick(10);
        Assert.DoesNotContain(View.BackgroundObject.Find("TileParent")!.Children, IsInWindow);
    }

    /// <summary>What lies beyond the frame doesn't fly past it.</summary>
    [Fact]
    public void OfALargeBoardOnlyItsWindowComes()
    {
        Open(Plain(8, 15), "lose = Moves 20\nrack_intro = type 2\nscroll_direction = up");
        Until(static () => RackTransitions.IsTransitionActive);
        var flying = Pieces.Where(static piece => piece.fruit!.Object.IsActiveInScene).ToList();
        Assert.Equal(72, flying.Count);
        Assert.All(flying, static piece => Assert.True(View.IsCoordVisible((int)piece.Position.X, (int)piece.Position.Y)));
        Assert.Equal(72, View.BackgroundObject.Find("TileParent")!.Children.Count(static tile => tile.IsActive));
        Rest();
        AssertAllInPlace();
    }

    /// <summary>The next board would wait for it.</summary>
    [Fact]
    public void ALevelCanBeLeftWhileItsBoardIsComing()
    {
        Open(Rows, "lose = Moves 20\nrack_intro = type 3");
        Until(static () => RackTransitions.IsTransitionActive);
        Tick(30);
        Rack.Object.Destroy();
        Tick();
        Assert.False(RackTransitions.IsTransitionActive);
    }

    private void Listen()
    {
        RackNotifications.Shown.RackTransitionInStarted += () => _events.Add("in");
        RackNotifications.Shown.RackTransitionInCompleted += () => _events.Add("in done");
        RackNotifications.Shown.RackTransitionOutStarted += () => _events.Add("out");
        RackNotifications.Shown.RackTransitionOutCompleted += () => _events.Add("out done");
    }

    private static void AssertAllInPlace()
    {
        Assert.False(RackTransitions.IsTransitionActive);
        foreach (var piece in Pieces)
        {
            var place = piece.fruit!.Object.LocalPosition;
            Assert.Equal((View.FruitRootTransform, piece.Position), (piece.fruit.Object.Parent, new Vector2(place.X, place.Y)));
        }

        Assert.True(View.TileRenderer!.BoardGameObject!.IsActiveInScene);
    }

    private static bool IsInWindow(SceneObject thing)
    {
        var place = Camera.WorldToViewport(thing.Position);
        return place is { X: > 0 and < 1, Y: > 0 and < 1 };
    }
}
