/// <summary>
/// Somebody who can live in the rooms: his figure, its whole height in the rooms' paintings, that of its own box, and how quick his steps are. What
/// he says when he is tapped stands in the texts under his name.
/// </summary>
public sealed record Person(string Figure, string Name, float Height, float BoxHeight, float Haste = 1)
{
    public const string Folder = "Room/People/";

    private const float PixelsPerBoxUnit = .5f;
    private const float Swing = 26 * MathF.PI / 180; // of a leg to each side

    private static readonly Person[] _all =
    [
        new("marzel", "Marzel", 236, 720),
        new("maneth", "Maneth", 300, 760, 1.15f),
        new("strawick", "Strawick", 240, 720, 1.5f),
        new("ferrick", "Ferrick", 270, 800),
        new("lumara", "Lumara", 350, 960, .55f), new("quince", "Quince", 140, 560), new("pipkin", "Pipkins", 152, 620, 1.6f),
    ];

    public static IReadOnlyList<Person> All => _all;

    /// <summary>Those who can be in a room besides the cat, who comes and goes as she likes: Marzel, and one of each neighbour; the Pipkins are two.</summary>
    public static RoomEntityManager.RoomEntityPool[] Pools
    {
        get
        {
            string[] figures = [.. _all.Select(static person => person.Figure).Except(["marzel", "quince"]), "pipkin"];
            var neighbours = figures.Select(static figure => new RoomEntityManager.RoomEntityPoolObject(TemplateOf(figure))).ToArray();
            return
            [
                new() { PoolEntityType = RoomEntityManager.RoomEntityType.Marzel, PoolObjects = [new(TemplateOf("marzel"))], PoolAmount = 1 },
                new() { PoolEntityType = RoomEntityManager.RoomEntityType.PipkinHollin, PoolObjects = neighbours, PoolAmount = neighbours.Length },
            ];
        }
    }

    public static Template TemplateOf(string figure) => Templates.Find(Folder + figure)!;

    public void Build(SceneObject root)
    {
        root.Layer = Layers.Index("Interactable");
        var figure = root.Add<WalkerFigure>();
        // It is he who asks for something; for who speaks in front, all make room.
        root.Add<InSight>(seen =>
            (seen.IsPerson, seen.Place, seen.Weight) = (true, () => SpeaksInFront.All.Count > 0 ? null : figure.Seen, Figure == "marzel" ? 4 : 1));
        root.Add<Animator>(static animator => animator.Table = Manners.Usual);
        root.Add<AnimationEventHelper>();
        var walker = root.Add<WaypointPathFollower>();
        (walker.RotateX, walker.RotateZ) = (false, false);
        var tap = root.Add<EmojiTapTrigger>();
        (walker._emojiTapReact, tap.EmojiConfig) = (tap, PeopleTemplates.WordsOf(Name));
        figure.Upright = root.AddChild("Upright", upright =>
        {
            var high = Height / SpriteRenderer.CellUnits;
            RoomShade.Build(upright, high * .62f);
            figure.Figure = upright.Add<FigureRenderer>(renderer =>
                (renderer.Figure, renderer.PerUnit, renderer.SortingOrder) = (Figure, BoxHeight * PixelsPerBoxUnit / high, RoomSpace.ThingOrder));
            upright.Add<HitArea>(area => (area.Center, area.Size) = (new(0, high * .45f, 0), new(high * .6f, high * .9f, .0001f)));
            tap.BubbleAttach = upright.AddChild("Words", head => head.LocalPosition = new(0, high * .95f, 0));
        });
        figure.Stride = StrideOf(figure.Figure);
        walker.WorldUnitsPerSecond = figure.Stride * Haste;
    }

    /// <summary>Each leg carries him from one end of its swing to the other while the other leg comes back.</summary>
    private static float StrideOf(FigureRenderer figure) =>
        2 * (figure.Puppet?.LegLength ?? 0) / figure.PerUnit * MathF.Sin(Swing) / (FigureMoves.Find("walk").Seconds / 2);
}
