using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>Prized fruit in drags, where its power goes to the last fruit of the chain.</summary>
public class PrizedFruitTests : PlayTest
{
    [Theory]
    [InlineData("p....", 3)]
    [InlineData("pp...", 5)]
    public void ADragCarriesTheBurstToItsEnd(string power, int size)
    {
        var rack = Play("bgorv orvbg bgrov rrgvb gobgo", $"power = {power}\nlose = Moves 20");
        var system = new DragPrizedFruitSystem(GameSession.Rack!);
        rack.Selection.Points.AddRange([new(0, 4), new(1, 4), new Vector2(2, 4)]);
        system.ProcessDraggedPrizedFruits();
        var (first, end) = ((RackPiecePrizedFruit)rack.GetPiece(new(0, 4))!, (RackPieceFruit)rack.GetPiece(new(2, 4))!);
        Assert.Equal((true, size), (first.ExplosionDisabled, end.DraggedPrizedFruitSize));

        rack.Selection.Points.Clear(); // the player goes back
        system.ProcessDraggedPrizedFruits();
        Assert.Equal((false, 0), (first.ExplosionDisabled, end.DraggedPrizedFruitSize));

        rack.Selection.Points.AddRange([new(0, 4), new(1, 4), new Vector2(2, 4)]);
        system.ProcessDraggedPrizedFruits();
        system.HandleDragChainPrizedFruits();
        var made = Assert.IsType<RackPiecePrizedFruit>(rack.GetPiece(new(2, 4)));
        Assert.Equal((true, size, end.FoodIndex), (first.ExplosionDisabled, made.ExplosionSize, made.FoodIndex));
    }

    [Fact]
    public void NobodyWaitsForABurstThatHasBeen()
    {
        var rack = Play("bgorv orvbg bgrov rrgvb gobgo", "power = p....\nlose = Moves 20");
        var prized = (RackPiecePrizedFruit)rack.GetPiece(new(0, 4))!;
        RackActionTriggerPiece.QueueAction(null, prized, 20, 0, false);
        Tick(30);
        Assert.False(prized.HasBurst);
        prized.Trigger(null, false); // its neighbour sets it off
        Tick(2);
        Assert.DoesNotContain(rack.ActionManager.activeActions, static action => action is RackActionTriggerPiece);
    }

    [Fact]
    public void WhatFliesToItsGoalBurstsNoMore()
    {
        var rack = Play(
            "bgorv orvbg bgrov rrgvb gobgo",
            "win = Collect\nlose = Moves 9\ntarget.red.color = r\ntarget.red.goal = 9\ntarget.red.type = FlyTo\ntarget.red.flyToUI = A\ntarget.red.avatar = A");
        var (piece, bursts) = (rack.GetPiece(new(0, 1))!, 0);
        rack.Notifications.PrizedFruitPopped += (_, _) => bursts++;
        piece.StartDetonationEffect(); // a rocket has brought it a burst
        RackActionExplodeFruit.QueueAction(rack, null, new Queue<RackPiece>([piece]), 0.1f, 0, 3);
        RackActionProcessMatches.QueueAction(rack, null, [new PieceMatch(piece)], false, false, false, false); // and another blast is quicker
        Tick(3);
        Assert.True(piece.IsThere && piece.IsFlying);
        Rest();
        Assert.Equal(0, bursts);
    }

    [Fact]
    public void WithABasketItTakesInEverySecondPieceAndBringsThemToTheirGoals()
    {
        var rack = Play(
            "bgorv orvbg bgrov rrgvb gobgo",
            "power = .....\npower = .....\npower = ..pb.\nlose = Moves 20\nwin = Collect\ntarget.red.color = r\ntarget.red.goal = 30\ntarget.red.type = FlyTo\ntarget.red.flyToUI = A\ntarget.red.avatar = A");
        var prized = (RackPiecePrizedFruit)rack.GetPiece(new(2, 2))!;
        var taken = rack.PieceManager.RackPiecesList.OfType<RackPiece>()
            .Where(piece => (piece.Position.X + piece.Position.Y) % 2 == 0 && piece != prized)
            .ToList();
        (prized.Combo, prized.ComboPiece) = (RackPiece.ECombo.EC_Barrel, rack.GetPiece(new(3, 2)));
        prized.Trigger(null, false);
        for (var ticks = 0; ticks < 300 && taken.Exists(static piece => piece.IsThere); ticks++) Tick();
        Assert.Equal((true, 0), (prized.IsThere, rack.Targets![0].CollectedCount));
        for (var ticks = 0; ticks < 300 && prized.IsThere; ticks++) Tick();
        Assert.Equal(taken.Count(piece => piece.FoodIndex == rack.Targets[0].FoodIndex), rack.Targets[0].CollectedCount);
        Rest();
        Assert.Equal(25, rack.PieceManager.RackPieceCount);
    }
}
