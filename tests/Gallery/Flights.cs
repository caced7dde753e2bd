using System.Numerics;
using CoreRack;
using Stage;

namespace Gallery;

/// <summary>What flies over a board, or strikes from one place to another.</summary>
[TemplateBook]
internal static class Flights
{
    public static void Register() => Scenes.Add("Flights", Build);

    private static void Build()
    {
        var shelf = new Shelf(Color.Hex("DDE6E1"));
        GameProtoDatabase.AddPackagedFiles(); // how high and how long it flies
        new SceneObject("Data").Add<GameProtoDatabase>();
        shelf.Add("Bolts between two places", static thing =>
        {
            var (from, to) = (new Vector3(-1.2f, -.5f, -1), new Vector3(1.2f, .8f, -1));
            thing.Show(Paint.Spot, "C0392B", .5f, from);
            thing.Show(Paint.Spot, "C0392B", .5f, to);
            var bolts = thing.Add<EffectLightningBoltPool>(static pool => pool.maxNumberOfBolts = 4);
            thing.Every(1, () =>
            {
                bolts.AddTarget(from, to, -1, .6f);
                bolts.Fire();
            });
        });
        shelf.Add("Thrown in a high bow", static thing => thing.Every(.9f, () =>
        {
            var hand = thing.AddChild("Fly").AddChild("Thrown");
            var (ball, shadow) = (hand.Show(Paint.Arrow, "8E44AD", .5f), hand.Show(Paint.Spot, "000000", .6f));
            hand.Add<RackItem_TellmarHandFly>(own => (own.projectile, own.shadow) = (ball, shadow)).PreStart(new(-1.3f, -.5f), new(1.3f, -.2f));
        }));
        shelf.Add("Leaves fading copies behind", static thing =>
        {
            var runner = thing.Show(Paint.Frame, "27AE60", .5f, new(-1.2f, 0, 0));
            runner.Add<RackItem_SpriteTrail>().Init(.08f, .5f);
            runner.MoveTo(new Vector3(1.2f, 0, 0), 1).With(Ease.InOutSine).Repeat(toAndFro: true);
        });
        shelf.Add("Larger in mid-air", static thing => thing.Every(1.6f, () =>
        {
            var orb = Templates.Copy("RackArt/Effects/SplitterMarker_Fly", thing);
            var flight = orb.Add<EffectProjectile>();
            flight.DestroyObjectAtEnd = true;
            flight.Init(new(-1.3f, -.5f, 0), new(1.3f, 0, 0), null, 1.2f, 1.5f, null, 1, null);
        }));
        shelf.Add("A trail beside a piece", static thing =>
        {
            var piece = thing.Show(Paint.Spot, "E67E22", .5f);
            Vector3[] way = [new(-1, 0, 0), new(0, .8f, 0), new(1, 0, 0), new(0, -.6f, 0)];
            piece.MoveAlong([.. way, way[0]], 2).With(Ease.Linear).Repeat();
            var trail = thing.AddChild("Trail");
            trail.Add<TrailRenderer>(static t => (t.StartWidth, t.StartColor) = (.3f, Color.Hex("9B59B6")));
            trail.Add<RainbowTrail>(own => own.targetGO = piece);
        });
        foreach (var (name, template) in ((string, string)[])[
            ("The orb of a basket", "RackItem_Barrel_Fly"), ("A drop of paint", "RackItem_Paint_Fly"), ("A shovel", "BoxingGlove")])
        {
            shelf.Add(name, thing => thing.Every(2.5f, () =>
            {
                var flying = Templates.Copy("RackArt/Effects/" + template, thing);
                flying.Get<Animator>()?.SetTrigger("Fire");
                flying.DestroyAfter(2.4f);
            }));
        }
    }
}
