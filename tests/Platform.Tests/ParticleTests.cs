using Xunit;

namespace Stage.Tests;

public class ParticleTests : StageTest
{
    [Fact]
    public void ABurstLivesItsTimeAndThenTakesItsObjectAway()
    {
        var sparks = Make(p =>
        {
            p.Bursts.Add(new(0, 10));
            (p.Lifetime, p.Duration, p.StopAction) = (.5f, .1f, StopAction.Destroy);
        });
        Tick();
        Assert.Equal(10, sparks.ParticleCount);
        Tick(28);
        Assert.True(sparks.IsPlaying);
        Tick(3);
        Assert.False(sparks.Object.Exists());
    }

    [Fact]
    public void ALoopingOneGoesOnUntilItIsStopped()
    {
        var smoke = Make(p => (p.Rate, p.Lifetime, p.Loops) = (60, 1, true));
        Tick(300);
        Assert.InRange(smoke.ParticleCount, 58, 61);
        smoke.Stop();
        Tick(30);
        Assert.InRange(smoke.ParticleCount, 28, 31);
        Tick(32);
        Assert.True(smoke.IsStopped && !smoke.IsAlive());
        smoke.Play();
        Tick(10);
        Assert.Equal(10, smoke.ParticleCount);
        smoke.Pause();
        Tick(100);
        Assert.Equal(10, smoke.ParticleCount);
        smoke.Stop(clears: true);
        Assert.True(smoke.IsStopped);
    }

    [Fact]
    public void CallsReachTheSystemsBelow()
    {
        var root = Make(p => p.PlaysAtOnce = false);
        var below = Make(p => (p.PlaysAtOnce, p.Rate) = (false, 60));
        below.Object.SetParent(root.Object);
        Tick(5);
        Assert.Equal(0, below.ParticleCount);
        root.Play();
        Tick(5);
        Assert.Equal(5, below.ParticleCount);
        Assert.True(root.IsAlive());
        root.Clear();
        Assert.Equal(0, below.ParticleCount);
    }

    [Fact]
    public void TheSameSeedRepeatsThePattern()
    {
        var bounds = new[] { 7u, 7u, 8u }.Select(seed =>
        {
            var system = Make(p => (p.Seed, p.Rate, p.PlaysAtOnce) = (seed, 60, false));
            system.Simulate(1);
            return system.Bounds;
        }).ToArray();
        Assert.Equal(bounds[0], bounds[1]);
        Assert.NotEqual(bounds[0], bounds[2]);
    }

    private static ParticleSystem Make(Action<ParticleSystem> fill) => new SceneObject("particles").Add(fill);
}
