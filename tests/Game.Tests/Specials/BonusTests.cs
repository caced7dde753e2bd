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
        Begin((From, '='), (To, '~'), (new(5, 5), '#'), (new(1, 1), '@'), (new(5, 1), '^'));
        while (Rack.WinLose.GetMovesRemaining() > movesLeft) Rack.CountUserMove();
        var (landed, made, ended) = (0, 0, 0);
        RackNotifications.HeroModeRocketLanded += () => landed++;
        RackNotifications.MissileExplosion += () => made++;
        RackNotifications.HeroModeActive += isActive => ended += isActive ? 0 : 1;
        Rack.ActionManager.QueueAction<RackActionHeroMode>(null);
        Rest();
        Assert.Equal((rockets, prizedFruit, 1, 0), (landed, made, ended, Rack.WinLose.GetMovesRemaining()));
        Assert.DoesNotContain(Picture(), sign => Signs.Contains(sign) || sign == '.');
    }

    /// <summary>With two colours new matches never end by themselves. All moves are still paid for, in the time that one likes to watch.</summary>
    [Theory]
    [InlineData(1, 3)]
    [InlineData(2, 12)]
    [InlineData(3, 30)]
    public void TheBonusEndsOnABoardOfTwoColors(int seed, int movesLeft)
    {
        var ended = false;
        RackNotifications.HeroModeActive += isActive => ended = !isActive;
        var row = string.Join(' ', Enumerable.Repeat("RRRRRRRRR", 9));
        Play(row, "new = rb\nwin = Score 1000000\nlose = Moves 40", seed);
        while (Rack.WinLose.GetMovesRemaining() > movesLeft) Rack.CountUserMove();
        Rack.ActionManager.QueueAction<RackActionHeroMode>(null);
        var ticks = 0;
        while (!ended && ticks++ < 60 * 60) Tick();
        Assert.True(ended);
        Assert.Equal(0, Rack.WinLose.GetMovesRemaining());
    }
}
