using System.Numerics;
using CoreRack;
using Stage;

namespace Gallery;

/// <summary>What steers particles: their colour, their reach, whether they rest out of sight, and that they look the same each time.</summary>
[TemplateBook]
internal static class Swarms
{
    public static void Register() => Scenes.Add("Swarms", Build);

    private static void Build()
    {
        var shelf = new Shelf(Color.Hex("3B2F4A"));
        shelf.Add("A jet, now long, now short", static thing =>
        {
            thing.AddChild("Hose", static hose =>
            {
                hose.Add<ParticleSystem>(static p => (p.Picture, p.StartColor, p.Rate, p.Loops, p.Speed, p.Size, p.Direction, p.Spread, p.Gravity) =
                    (Paint.Spot, Color.Hex("85C1E9"), 90, true, 3, new(.12f, .25f), 30, 12, new(0, -5)));
                hose.Add<HoseParticleManager>(static own => (own.minLifetime, own.maxLifetime, own.cycleTime) = (.3f, 1, 12));
            });
        });
        shelf.Add("Effects in another colour", static thing =>
        {
            thing.AddChild("Any", static p => Fountain(p));
            thing.Add<ParticleReColor>(static own => own.ParticleColor = Color.Hex("82E0AA"));
        });
        shelf.Add("One of its own colours, by number", static thing =>
        {
            thing.AddChild("Any", static p => Fountain(p));
            var colors = thing.Add<ParticleSystemSetStartColor>(own =>
                (own.Target, own.StartColors) = (thing.GetBelow<ParticleSystem>(), [Color.Hex("F1948A"), Color.Hex("F7DC6F"), Color.Hex("85C1E9")]));
            var next = 0;
            thing.Every(1, () => colors.SetStartColor(next++ % 3));
        });
        shelf.Add("Rests while nobody sees it", static thing =>
        {
            var wanderer = thing.AddChild("Wanderer");
            Fountain(wanderer);
            wanderer.Add<ParticleCulling>(own => own.rootNode = wanderer);
            wanderer.MoveTo(new Vector3(0, 5, 0), 3).Repeat(toAndFro: true); // above the window it rests
        });
        shelf.Add("Looks the same each time", static thing =>
        {
            for (var i = 0; i < 2; i++)
            {
                var twin = thing.AddChild("Twin");
                twin.LocalPosition = new(i * 1.4f - .7f, 0, 0);
                var particles = Fountain(twin);
                thing.Add<ParticleRandomSeedSetter>(own => (own.targets, own.randomSeed) = ([particles], 7));
            }
        });
        shelf.Add("Drawn farther in front", static thing =>
        {
            thing.Show(Paint.Frame, "E67E22", 1.4f).Get<SpriteRenderer>()!.SortingOrder = 5;
            thing.AddChild("Above", static p => Fountain(p));
            thing.Add<RackParticleDepth>(static own => own.sortingOrder = 6);
        });
        shelf.Add("A trail that begins anew", static thing =>
        {
            var comet = thing.Show(Paint.Spot, "F9E79F", .4f, new(-1, 0, 0));
            var trail = comet.Add<TrailRenderer>(static t => (t.StartWidth, t.StartColor) = (.3f, Color.Hex("EC7063")));
            comet.Add<TrailRendererClear>(own => own.trailRenderer = trail);
            thing.Every(1.2f, () =>
            {
                comet.IsActive = false;
                comet.LocalPosition = new(-1, 0, 0);
                comet.IsActive = true; // begins anew, without a line back to where it was
                comet.MoveTo(new Vector3(1, .5f, 0), 1);
            });
        });
        shelf.Add("An animation says how much comes out", static thing =>
        {
            Fountain(thing);
            var own = thing.Add<ParticleFieldModifier>(static field => field.Id = "steam");
            var isMuch = false;
            thing.Every(1.5f, () => own.SetParticleConstantEmissionRate(new("SetParticleConstantEmissionRate", 0, (isMuch = !isMuch) ? 90 : 8, "steam")));
        });
        shelf.Add("Goes when it is over", static thing => thing.Every(1.5f, () => thing.AddChild("Burst", static burst =>
        {
            burst.Add<ParticleSystem>(static p =>
            {
                (p.Picture, p.StartColor, p.Lifetime, p.Speed, p.Size, p.PlaysAtOnce, p.Duration) =
                    (Paint.Spot, Color.Hex("F7DC6F"), .7f, new(1, 3), .3f, true, .1f);
                p.Bursts.Add(new(0, 20));
            });
            burst.Add<JXAutoDestructParticleSystem>();
        })));
        shelf.Add("Butterflies", static thing =>
        {
            Fountain(thing.AddChild("Swarm")).Object
                .Add<Butterflys>(static own => (own.MinInterval, own.MaxInterval, own.MinDuration, own.MaxDuration) = (.5f, 1, 1, 2));
        });
    }

    private static ParticleSystem Fountain(SceneObject thing) => thing.Add<ParticleSystem>(static p =>
        (p.Picture, p.StartColor, p.Rate, p.Loops, p.Lifetime, p.Speed, p.Size, p.Direction, p.Spread, p.Gravity, p.ColorOverLife) =
        (Paint.Spot, Color.Hex("D7BDE2"), 40, true, .8f, new(1.5f, 2.5f), new(.15f, .3f), 90, 30, new(0, -4), Gradient.Fade(.1f, .6f)));
}
