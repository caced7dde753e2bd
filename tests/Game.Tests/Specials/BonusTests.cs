using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>After a win everything that is left goes off.</summary>
public class BonusTests : SpecialsTest
{
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(3, 0, 3)] // so few become prized fruit
    [InlineData(12, 12, 0)]
    public void MovesThatAreLeftBecomeSpecials(int movesLeft, int rockets, int prizedFruit)
    {
        Begin((From, '='), (To, '~'), (new(0, 2), '#'), (new(1, 1), '@'), (new(5, 1), '^'));
        while (Rack.WinLose.GetMovesRemaining() > movesLeft) Rack.CountUserMove();
        var (landed, made, ended) = (0, 0, 0);
        RackNotifications.Shown.HeroModeRocketLanded += () => landed++;
        RackNotifications.Shown.MissileExplosion += () => made++;
        RackNotifications.Shown.HeroModeActive += isActive => ended += isActive ? 0 : 1;
        Rack.ActionManager.QueueAction<RackActionHeroMode>(null);
        Rest();
        Assert.Equal((rockets, prizedFruit, 1, 0), (landed, made, ended, Rack.WinLose.GetMovesRemaining()));
        Assert.DoesNotContain(Picture(), sign => Signs.Contains(sign) || sign == '.');
    }

    /// <summary>Also those that wanted the same colour.</summary>
    [Fact]
    public void EveryBarrelGoesOff()
    {
        var rows = string.Concat(Enumerable.Repeat("power = .......\n", 6));
        for (var seed = 1; seed <= 20; seed++)
        {
            Play("bgorbgy vrbgorb bgorbgo oryvorb bgorbgo yrbgovb bgorbgo", $"win = Score 1000000\nlose = Moves 20\npower = b..b..b\n{rows}", seed);
            Assert.Equal(3, Picture().Count(static sign => sign == '#'));
            Rack.ActionManager.QueueAction<RackActionTriggerSupers>(null);
            Rest();
            Assert.DoesNotContain('#', Picture());
            Rack.Object.Destroy();
        }
    }

    /// <summary>They keep away from each other, go off one by one, and let only what the goal wants and two other colours fall in afterwards.</summary>
    [Fact]
    public void AFullMeterBringsBurstsAndFewColors()
    {
        Begin("target.violet.color = v\ntarget.violet.goal = 99\ntarget.violet.type = FlyTo\n");
        var (made, pauses) = (new List<Vector2>(), new HashSet<float>());
        RackNotifications.Shown.PieceCreated += piece => { if (piece.isPiecePrizedFruit) made.Add(piece.Position); };
        RackNotifications.Shown.SuperTriggered += _ => pauses.Add(RackTime.time);
        RackActionLumaraMode.QueueAction(GameSession.Rack!, null, 3, 50);
        while (Rack.ActionManager.activeActions.Exists(static action => action is RackActionLumaraMode)) Tick();
        Assert.Equal(3, pauses.Count);
        Assert.All(made.Take(3), place => Assert.All(made.Take(3), other => Assert.True(other == place || Vector2.DistanceSquared(other, place) > 9)));
        var colors = Rack.ColorSet.ValidColors.FindAll(static color => Rack.ColorSet.GetWeight(color) > 0);
        Assert.Equal((true, 3), (colors.Contains('v' - 'a'), colors.Count));
    }

    [Theory]
    [InlineData(RackActionGeneratePowerup.SuperType.paint, "~~")]
    [InlineData(RackActionGeneratePowerup.SuperType.barrel, "##")]
    [InlineData(RackActionGeneratePowerup.SuperType.splitter, "")]
    [InlineData(RackActionGeneratePowerup.SuperType.prized, "")]
    public void TheWheelBringsSpecials(RackActionGeneratePowerup.SuperType type, string left)
    {
        Begin();
        var before = Rack.Score;
        RackActionLumaraWheelSuper.QueueAction(GameSession.Rack!, null, 2, type);
        Rest();
        Assert.Equal((left, left == ""), (string.Concat(Picture().Where(Signs.Contains)), Rack.Score > before));
    }

    /// <summary>With two colours new matches never end by themselves. All moves are still paid for, in the time that one likes to watch.</summary>
    [Theory]
    [InlineData(1, 3)]
    [InlineData(2, 12)]
    [InlineData(3, 30)]
    public void TheBonusEndsOnABoardOfTwoColors(int seed, int movesLeft)
    {
        var ended = false;
        RackNotifications.Shown.HeroModeActive += isActive => ended = !isActive;
        var row = string.Join(' ', Enumerable.Repeat("RRRRRRRRR", 9));
        Play(row, "new = rb\nwin = Score 1000000\nlose = Moves 40", seed);
        while (Rack.WinLose.GetMovesRemaining() > movesLeft) Rack.CountUserMove();
        Rack.ActionManager.QueueAction<RackActionHeroMode>(null);
        var ticks = 0;
        while (!ended && ticks++ < 90 * 60) Tick();
        Assert.True(ended);
        Assert.Equal(0, Rack.WinLose.GetMovesRemaining());
    }
}
