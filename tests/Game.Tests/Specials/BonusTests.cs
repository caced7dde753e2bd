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
}
