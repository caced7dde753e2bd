using static Stage.Ui;

/// <summary>The star in which added moves fly to their counter.</summary>
[TemplateBook]
internal static class AddedMovesTemplates
{
    private const string Star = "UITemplateFolder/PreLevelAddMovesFly";

    /// <summary>Beside the counter: how many there are more than usual.</summary>
    internal const string Sign = "UITemplateFolder/PlusMoves";

    private const string FrontLayer = "TransparentFX";
    private const float StarSize = 100;

    private static readonly Clip _turn = new Clip("Fly", 0.8f, true)
        .Turn("Body", (0, -14), (0.4f, 14), (0.8f, -14)).Scale("Body", (0, 1), (0.2f, 1.12f), (0.4f, 1), (0.6f, 1.12f), (0.8f, 1));

    public static void Register()
    {
        Templates.Add(Star, BuildStar);
        Templates.Add(Sign, static root =>
        {
            root.Add<PlusMovesIndicatorViewModel>();
            root.Add<Panel>(static above => above.Depth = 1);
            Chip("gold", "").Shows(nameof(PlusMovesIndicatorViewModel.NumberOfMoves), "+{0}").Build(root).LocalPosition = new(-96, 26, 0);
        });
    }

    /// <summary>The place from which they fly if nobody names another one, and the HUD with the counter that they fly to.</summary>
    public static void AddTo(GameHudClass hud, Vector2 from)
    {
        var counter = hud.MovesNumber!.Object;
        var landing = counter.AddChild("MovesArrive", static thing => thing.IsActive = false);
        AddSparks(landing, static p =>
        {
            Burst(p, 44);
            // On paper light alone isn't seen.
            (p.Speed, p.Size, p.StartColor, p.OtherColor, p.Glow) = (new(180, 760), new(24, 58), Color.Hex("F2A024"), Color.Hex("E8799B"), 0);
        });
        var start = hud.Object.AddChild("AddedMoves", thing => thing.LocalPosition = new(from, 0));
        start.Add<PreLevelAddMovesEffect>(Prepare);
        start.Add<BoostBarAddMovesEffect>(effect =>
        {
            effect.Counter = hud;
            Prepare(effect);
        });

        void Prepare(PreLevelAddMovesEffect effect) =>
            (effect.EffectTemplate, effect.Destination, effect.FinalEffect) = (Templates.Find(Star), counter, landing);
    }

    private static void BuildStar(SceneObject root)
    {
        root.Add<PowerFlyUp>();
        root.AddChild("Body").Add<SpriteRenderer>(static body =>
            (body.Picture, body.Size, body.SortingLayer, body.SortingOrder) = (PictureAtlas.Find("star"), new(StarSize, StarSize),
                SortingLayers.Index(FrontLayer), 1));
        AddSparks(root.AddChild("Tail"), static p =>
        {
            (p.Rate, p.Loops, p.StaysInWorld, p.Speed, p.Shape, p.ShapeSize) = (60, true, true, new(10, 50), EmitterShape.Disc, new(24));
            p.Lifetime = new(0.25f, 0.6f);
        });
        AddSparks(root.AddChild("Explosion"), static p => Burst(p, 16));
        root.Add<ClipPlayer>(static player =>
        {
            player.Clips.Add(_turn);
            player.PlaysAtOnce = _turn.Name;
        });
    }

    private static void Burst(ParticleSystem particles, int count)
    {
        particles.Bursts.Add(new(0, count));
        (particles.Duration, particles.Speed, particles.Lifetime, particles.Drag) = (0.45f, new(90, 330), new(0.35f, 0.7f), 2.5f);
    }

    private static void AddSparks(SceneObject thing, Action<ParticleSystem> fill) => thing.Add<ParticleSystem>(p =>
    {
        (p.Picture, p.StartColor, p.Glow) = (PictureAtlas.Find("Spark"), Color.Hex("FFD86B"), 0.2f);
        (p.Size, p.Turn, p.Spin, p.SizeOverLife) = (new(12, 34), new(0, 90), new(-160, 160), new((0, 0.5f), (0.25f, 1), (1, 0)));
        p.SortingLayer = SortingLayers.Index(FrontLayer);
        fill(p);
    });
}
