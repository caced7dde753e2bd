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
        var rack = Play("bgorv orvbg bgrov rrgvb gobgo", "win = Collect\nlose = Moves 9\ntarget.red.color = r\ntarget.red.goal = 9\ntarget.red.type = FlyTo\ntarget.red.flyToUI = A\ntarget.red.avatar = A");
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
}
