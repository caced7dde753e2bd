using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class FlightTests : PlayTest
{
    [Theory]
    [InlineData(false, 0.5f)]
    [InlineData(true, 0.75f)] // as long as its sparks
    public void AStarBurstsAndFliesInABow(bool usesSparks, float burst)
    {
        var owner = new Owner();
        var star = new SceneObject("star").Add<PowerFlyUp>();
        star.Object.AddChild("Explosion").Add<ParticleSystem>(p => p.Duration = 0.75f);
        star.Init(owner, usesSparks, new(10, 0, 0), new(110, 0, 0), 0.5f, 1, 40);
        Tick((int)(burst * 60) - 1);
        Assert.Equal("", owner.Heard);
        while (owner.Heard == "") Tick();
        Assert.Equal(burst, StageClock.Now, 0.04f);
        Tick(30);
        Assert.Equal((60, -20), (MathF.Round(star.Object.LocalPosition.X), MathF.Round(star.Object.LocalPosition.Y)));
        Tick(33);
        Assert.False(star.Exists());
        Assert.Equal("burst landed", owner.Heard);
    }

    [Fact]
    public void MovesThatWereWonCountAlsoWhenTheirFlightIsCutShort()
    {
        var rack = Play("bgor vgbo orvg bgob");
        var (before, heard) = (rack.WinLose.GetMovesRemaining(), 0);
        var effect = new SceneObject("moves").Add<PreLevelAddMovesEffect>();
        RackNotifications.Shown.MovesChanged += _ => heard++;
        RackNotifications.Shown.RaisePreLevelAddMoves(1);
        RackNotifications.Shown.RaisePreLevelAddMoves(2); // both fly together
        Tick(5);
        Assert.Equal((before, 0), (rack.WinLose.GetMovesRemaining(), heard));
        effect.Object.IsActive = false;
        effect.Object.IsActive = true;
        Tick(120);
        Assert.Equal((before + 3, 1), (rack.WinLose.GetMovesRemaining(), heard));
        RackNotifications.Shown.RaisePreLevelAddMoves(2); // there is no screen to fly over
        Tick(60);
        Assert.Equal((before + 5, 2), (rack.WinLose.GetMovesRemaining(), heard));
    }

    private sealed class Owner : PowerFlyUp.Delegate
    {
        public string Heard { get; private set; } = "";

        public void PowerFlyExplosionDidFinish(PowerFlyUp flyUp) => Heard += "burst";

        public void PowerFlyDidFinish(PowerFlyUp flyUp) => Heard += " landed";
    }
}
