using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class ParticleTests : PlayTest
{
    private static readonly Vector2 Place = new(1, 1);

    private RackParticle Begin()
    {
        Play("bgor vgbo orvg bgob");
        Tick(60);
        var particles = GameSession.RackView!.Particle!;
        Assert.True(particles.RackParticlesReady);
        return particles;
    }

    [Fact]
    public void AnEffectGoesBackWhenItIsOver()
    {
        var particles = Begin();
        var first = particles.Play(RackParticle.PoolType.Particles_HitRock, Place)!;
        Assert.Equal((Place, true), (new Vector2(first.LocalPosition.X, first.LocalPosition.Y), first.IsActiveInScene));
        Tick(2);
        Assert.All(first.AllBelow<ParticleSystem>(), p => Assert.True(p.IsPlaying));
        Tick(60 * 3);
        Assert.False(first.IsActiveInScene);
    }

    [Fact]
    public void MoreThanAreReadyAreMadeAndGoAgain()
    {
        var particles = Begin();
        var played = Enumerable.Range(0, 40).Select(_ => particles.Play(RackParticle.PoolType.Particles_HitRock, Place)!).ToList();
        Assert.Equal(40, played.Distinct().Count());
        Tick(60 * 4);
        Assert.InRange(played.Count(thing => thing.Exists()), 1, RackParticle.kHighParticlePoolObjectCount * 2);
        Assert.DoesNotContain(played, thing => thing.Exists() && thing.IsActiveInScene);
    }

    [Fact]
    public void AKindOfOnesOwnIsRegisteredBeforeTheStacksStand()
    {
        const string Glow = "Own/Glow";
        Templates.Add(Glow, static root => root.Add<ParticleSystem>(static own => own.Loops = true));
        RackNotifications.Shown.CreateAvatars += static () => Rack.RackView!.Particle!.RegisterPool("touch", Glow, 1, true);
        var particles = Begin();
        particles.RegisterPool("late", Glow, 1, true);
        Assert.Equal(
            (true, false, false),
            (particles.IsLoopParticle("touch"), particles.IsLoopParticle("late"), particles.IsLoopParticle(RackParticle.PoolType.Particles_HitRock)));
        var touch = particles.Touch(Place)!;
        Tick(600);
        Assert.True(touch.IsActiveInScene);
        particles.Release(touch, 0);
        Assert.False(touch.IsActiveInScene);
    }

    /// <summary>The picture of a collected piece soon belongs to another one.</summary>
    [Fact]
    public void ATrailEndsWithWhatItFollows()
    {
        Begin();
        var piece = new SceneObject("piece");
        var trail = new SceneObject("trail").Add<RainbowTrail>(trail => trail.targetGO = piece).Object;
        piece.LocalPosition = new Vector3(3, 2, 0);
        Tick(5);
        Assert.Equal(piece.LocalPosition, trail.LocalPosition);
        piece.IsActive = false;
        Tick(2);
        Assert.False(trail.IsActiveInScene);
    }

    [Fact]
    public void NobodyHasToPlay()
    {
        var particles = Begin();
        Assert.Null(particles.Play("NA", Place));
        Assert.Null(particles.PopColor(Place, 6));
        Assert.Null(particles.PopColor(Place, -1));
        TesselSimulator.DisableGraphics = true;
        Assert.Null(particles.Play(RackParticle.PoolType.Particles_HitRock, Place));
    }
}
