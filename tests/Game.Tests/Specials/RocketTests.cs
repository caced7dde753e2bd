using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>Two rockets start from the middle.</summary>
public class RocketTests : SpecialsTest
{
    private static readonly Vector2 Target = new(5, 5);

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(80)]
    public void WhatIsHitWhileARocketIsOnItsWayThereIsGone(int ticks)
    {
        Begin(string.Concat(Enumerable.Range(0, 7).Select(static row => $"rocks = {(row == 1 ? ".....1." : ".......")}\n")), (From, '^'), (To, '^'));
        var rock = Rack.GetPiece(Target)!;
        Touch(From, To);
        for (var i = 0; i < LongestTurn && rock.ClaimedBySuperLevel == 0; i++) Tick();
        Tick(ticks);
        rock.Trigger(null, false);
        Rest();
        Assert.NotSame(rock, Rack.GetPiece(Target));
    }
}
