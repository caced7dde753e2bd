/*
 * Sets four particle systems side by side and sends a trail round above them. Add makes each
 * system at its own x and lets a callback fill in the values. The comet has no tween: its Orbit
 * component places it anew each frame, and that movement is what the trail draws. The camera must
 * be made first, since Build then looks it up to darken its background.
 */
using System.Numerics;
using Stage;

namespace Gallery;

/// <summary>A fountain, a burst that repeats, a glowing swarm, sparks that fly where they point, and a trail.</summary>
[TemplateBook]
internal static class Particles
{
    public static void Register() => Scenes.Add("Particles", Build);

    private static void Build()
    {
        Paint.Camera();
        World.Get<Camera>()!.Background = Color.Hex("3B2F4A");
        Add("fountain", -6, p =>
        {
            (p.Rate, p.Loops, p.Lifetime, p.Speed, p.Size, p.Spread) = (80, true, new(1.2f, 1.6f), new(5, 6), new(.2f, .4f), 25);
            (p.Gravity, p.StartColor, p.OtherColor) = (new(0, -7), Color.Hex("5DADE2"), Color.Hex("D6EAF8"));
            p.ColorOverLife = Gradient.Fade(.1f, .7f);
        });
        Add("burst", -2, p =>
        {
            // Particles live .7 seconds and the system's round lasts .8, so one burst is gone
            // before the next begins. The size runs from full to nothing over that life.
            p.Bursts.Add(new(0, 30));
            (p.Loops, p.Duration, p.Lifetime, p.Speed, p.Drag, p.Size) = (true, .8f, .7f, new(3, 5), 3, .5f);
            (p.Picture, p.Spin, p.Turn, p.StartColor, p.SizeOverLife) = (Paint.Frame, new(-360, 360), new(0, 360), Color.Hex("E67E22"), new((0, 1), (1, 0)));
        });
        Add("swarm", 2, p =>
        {
            (p.Rate, p.Loops, p.Lifetime, p.Speed, p.Size, p.Glow) = (60, true, new(.5f, 1.5f), .3f, new(.2f, .8f), 1);
            (p.Shape, p.ShapeSize, p.StartColor, p.ColorOverLife) = (EmitterShape.Disc, new(3, 3), Color.Hex("F39C12"), Gradient.Fade(.3f, .5f));
        });
        Add("sparks", 6, p =>
        {
            (p.Rate, p.Loops, p.Lifetime, p.Speed, p.Size, p.FollowsMotion, p.Stretch) = (60, true, .8f, new(2, 4), .2f, true, .6f);
            (p.Shape, p.ShapeSize, p.StartColor, p.Glow) = (EmitterShape.Ring, new(1, 1), Color.Hex("F9E79F"), .7f);
        });
        var comet = new SceneObject("comet");
        comet.Add<TrailRenderer>(t => (t.StartWidth, t.StartColor) = (.5f, Color.Hex("EC7063")));
        comet.Add<Orbit>();
    }

    private static void Add(string name, float x, Action<ParticleSystem> fill) =>
        new SceneObject(name) { LocalPosition = new(x, -1.5f, 0) }.Add<ParticleSystem>(p =>
        {
            // Set before the callback runs, so that it is only a default: the burst replaces it
            // with Paint.Frame.
            p.Picture = Paint.Spot;
            fill(p);
        });

    private sealed class Orbit : Component
    {
        protected override void OnFrame()
        {
            // The place is worked out from the clock and not added up, so frame rate does not
            // change the path. The ellipse reaches 7 to each side and 1.2 up and down around y 3;
            // one round takes 2π / 3, about 2.1, on the clock.
            var (sine, cosine) = MathF.SinCos(StageClock.Now * 3);
            Object.LocalPosition = new Vector3(cosine * 7, 3 + sine * 1.2f, 0);
        }
    }
}
