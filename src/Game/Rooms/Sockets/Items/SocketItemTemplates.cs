using static AccentAnimCurve;

/// <summary>
/// The things that furnish the house, each named like its picture. When one is put in its place, what stands on the floor is set down there with dust at its
/// feet, and what hangs or lies is pressed into place with a few sparks.
/// </summary>
[TemplateBook]
internal static class SocketItemTemplates
{
    public const string Folder = "Furniture/";

    private const float Landing = .3f;

    private static Color _dust = Color.Hex("E9D9C4");
    private static Color _spark = Color.Hex("FFF6DC");

    /// <summary>Pictures of things that hang from the ceiling on a single string, and so can swing.</summary>
    private static readonly string[] _hanging = ["ceiling-lamp-", "flyer-", "lantern-", "tea-chime-"];

    /// <summary>Things that go on by themselves, and how they sound to whoever is near.</summary>
    private static readonly (string Thing, string Sound)[] _heard = [("stove-", "KettleBoils"), ("oven-", "OvenBurns"), ("fountain-", "FountainRuns")];

    public static void Register() => Templates.AddFamily(Folder, Build);

    private static void Build(SceneObject root, string picture)
    {
        var stands = Stands(picture);
        root.AddChild("Thing", thing =>
        {
            thing.Add<SpriteRenderer>(sprite => (sprite.Picture, sprite.SortingOrder) = (PictureAtlas.Find(picture), RoomSpace.ThingOrder));
            thing.Add<ColoredIn>();
            PaintedClock.BuildInto(thing, picture);
            if (_hanging.Any(name => picture.StartsWith(name, StringComparison.Ordinal))) thing.Add<SineController>(Sway);
            thing.Add<SocketAccent>(accent => accent.data = new() { SpeedFromCenter = 0, AnimationCurves = stands ? SetDown() : PressIn() });
        });
        if (Array.Find(_heard, own => picture.StartsWith(own.Thing, StringComparison.Ordinal)).Sound is { } heard)
            root.Add<Generic3DSoundController>(sound => sound.SoundID = heard);
        var bounds = OutlineOf(picture);
        if (stands)
        {
            AddBurst(root, new(bounds.Left + bounds.Width * .12f, 0, 0), "ThingSetDown", Dust(150));
            AddBurst(root, new(bounds.Right - bounds.Width * .12f, 0, 0), null, Dust(30));
        }
        else
        {
            AddBurst(root, new(bounds.Center, 0), "ThingSetDown", Sparks(bounds.Size));
        }
    }

    /// <summary>That of its drawing: the painted thing may shine far around.</summary>
    private static Rect OutlineOf(string picture) => new SpriteRenderer { Picture = PictureAtlas.Find(picture + "-pencil") }.Bounds;

    /// <summary>Everything whose place is on the floor, and that doesn't lie flat on it.</summary>
    private static bool Stands(string picture)
    {
        var spot = RoomPlan.All.SelectMany(static room => room.Spots)
            .Where(spot => picture.StartsWith(spot.Name + "-", StringComparison.Ordinal))
            .MaxBy(static spot => spot.Name.Length);
        return spot is { Foot: null, Y: >= RoomSpace.PaintedFloor };
    }

    /// <summary>In the draught of an old house.</summary>
    private static void Sway(SineController sway)
    {
        (sway.controllerType, sway.AxisZ) = (SineController.ControllerType.ROTATION, true);
        (sway.MinMaxValues, sway.MinMaxFrequencyHz, sway.MinMaxTimeOffsetSeconds) = (new(-1.4f, 1.4f), new(.14f, .22f), new(0, 5));
    }

    private static List<AccentAnimCurve> SetDown() =>
    [
        new()
        {
            TransformAxis = TransformAndAxis.PositionY,
            Duration = .5f,
            Curve = new((0, 0), (.24f, .6f), (.6f, 0), (.74f, .07f), (.86f, 0), (1, 0)) { Between = Ease.InOutSine }
        },
        new()
        {
            TransformAxis = TransformAndAxis.ScaleY,
            Duration = .5f,
            Curve = new((0, 1), (.2f, 1.04f), (.56f, 1.03f), (.66f, .92f), (.82f, 1.02f), (1, 1)) { Between = Ease.InOutSine }
        },
    ];

    private static List<AccentAnimCurve> PressIn() =>
        [
            new()
            {
                TransformAxis = TransformAndAxis.ScaleAll,
                Duration = .42f,
                Curve = new((0, 1), (.3f, 1.09f), (.62f, .97f), (.82f, 1.015f), (1, 1)) { Between = Ease.InOutSine }
            }];

    /// <summary>Comes when the thing lands, however wide it is.</summary>
    private static void AddBurst(SceneObject root, Vector3 place, string? sound, Template effect) => root.AddChild("Burst", burst =>
    {
        burst.LocalPosition = place;
        var distance = place.Length();
        burst.Add<SocketAccent>(accent =>
            accent.data = new() { SpeedFromCenter = distance < .1f ? 0 : Landing / distance, SoundID = sound, VFXPrefab = effect });
    });

    private static Template Dust(float direction) => new(Folder + "Dust", root => root.Add<ParticleSystem>(p =>
    {
        (p.Picture, p.SortingOrder, p.StartColor, p.OtherColor) = (PictureAtlas.Find("Puff"), RoomSpace.ThingOrder + 1, _dust.Fade(.9f), _dust.Fade(.55f));
        (p.Lifetime, p.Size, p.Speed, p.Drag, p.Gravity) = (new(.45f, .8f), new(.35f, .8f), new(1.2f, 3), 3.5f, new(0, .5f));
        (p.Direction, p.Spread, p.Turn, p.Spin) = (direction, 50, new(0, 360), new(-50, 50));
        (p.SizeOverLife, p.ColorOverLife) = (new((0, .4f), (.4f, 1), (1, 1.25f)), Gradient.Fade(.05f, .35f));
        p.Bursts.Add(new(0, 9));
        (p.Duration, p.PlaysAtOnce) = (.1f, true);
        root.Add<ShakesView>();
    }));

    /// <summary>A ring of them around something of that size.</summary>
    internal static Template Sparks(Vector2 size) => new(Folder + "Sparks", root => root.Add<ParticleSystem>(p =>
    {
        (p.Picture, p.SortingOrder, p.StartColor, p.Glow) = (PictureAtlas.Find("Spark"), RoomSpace.ThingOrder + 1, _spark, .4f);
        (p.Lifetime, p.Size, p.Speed, p.Drag) = (new(.4f, .9f), new(.2f, .55f), new(.3f, 1.4f), 2);
        (p.Shape, p.ShapeSize, p.Turn) = (EmitterShape.Ring, size * .85f, new(0, 90));
        (p.SizeOverLife, p.ColorOverLife) = (new((0, .2f), (.3f, 1), (1, 0)), Gradient.Fade(.05f, .4f));
        p.Bursts.Add(new(0, 16));
        (p.Duration, p.PlaysAtOnce) = (.1f, true);
    }));
}
