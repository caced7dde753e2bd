/// <summary>Lumara waits beside the screen until she is called; then she comes onto a small stage in warm light, and leaves when her wheel has gone.</summary>
[TemplateBook]
internal sealed class LumaraOnStage : Component
{
    private const string Leaves = "leave";
    private const string Cheers = "cheer";
    private const float FromMiddle = -294;
    private const float Away = -900;
    private const int InFrontOfDialogs = 1000;
    private const float UprightSize = .8f;

    private static readonly Vector2 _upright = new(28, 25);

    /// <summary>Of all that happens around her wheel.</summary>
    public static SceneShape Shape => new(Upright: new(704, 800));

    /// <summary>She can't be in two places.</summary>
    public static bool IsCalled { get; private set; }

    public static void Register() => Templates.Add("VignettePrefabs/" + LegendsManager.GetLegendPrefabName(LegendTypes.Lumara), Build);

    public void Cheer() => Get<Animator>()?.SetTrigger(Cheers);

    protected override void OnCreated()
    {
        GameNotifications.LumaraModeStarted += OnCalled;
        GameNotifications.LumaraModeEnded += OnDismissed;
    }

    protected override void OnDestroyed()
    {
        IsCalled = false;
        GameNotifications.LumaraModeStarted -= OnCalled;
        GameNotifications.LumaraModeEnded -= OnDismissed;
    }

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    private static void OnCalled() => IsCalled = true;

    /// <summary>She stands beside her wheel in a narrow window, too.</summary>
    private void Fit()
    {
        var (scale, isUpright) = (Shape.Scale, Shape.IsUpright);
        Object.LocalScale = new(scale * (isUpright ? UprightSize : 1));
        Object.LocalPosition = isUpright ? new(_upright * scale, 0) : default;
    }

    private void OnDismissed()
    {
        if (IsCalled) Get<Animator>()?.SetTrigger(Leaves);
        IsCalled = false;
    }

    private static void Build(SceneObject root)
    {
        root.Add<Panel>(static panel => panel.Depth = InFrontOfDialogs);
        root.AddChild("Place", static place =>
        {
            place.LocalPosition = new(FromMiddle, 0, 0);
            Picture(place, "stage-light", 0, new(0, 50), new(560, 680));
            Picture(place, "stage", 1, new(0, -290), new(500, 116));
            place.AddChild("Lumara", static heron =>
            {
                heron.LocalPosition = new(-16, -282, 0);
                heron.Add<FigureWidget>(static figure => (figure.Figure, figure.Pivot, figure.Height, figure.Depth) = ("lumara", Pivot.Bottom, 500, 2));
            });
        });
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new AnimatorState("Away", new Clip("Away", .01f).Move("Place", (0, Away, 0)).Switch("Place", (0, false))),
                new AnimatorState(
                    "Comes", new Clip("Comes", .9f).Between(Ease.OutBack).Move("Place", (0, Away, 0), (.9f, 0, 0)).Switch("Place", (0, true)),
                    "Stands", Behaviors: [new Plays("wave")]),
                new AnimatorState("Stands", Behaviors: [new Plays("point")]),
                new AnimatorState("Cheers", Behaviors: [new Plays("cheer")]),
                new AnimatorState(
                    "Leaves", new Clip("Leaves", .5f).Between(Ease.InBack).Move("Place", (0, 0, 0), (.5f, Away, 0)), "Away", Behaviors: [new Plays("wave")]))
            .On("spawn", "Comes").On("spawnLandscape", "Comes").On(Cheers, "Cheers").On(Leaves, "Leaves"));
        root.Add<LumaraOnStage>();
    }

    private static void Picture(SceneObject place, string picture, int depth, Vector2 middle, Vector2 size) => place.AddChild(picture, thing =>
    {
        thing.LocalPosition = new(middle, 0);
        thing.Add<PictureWidget>(widget => (widget.PictureName, widget.Depth, widget.Width, widget.Height) = (picture, depth, size.X, size.Y));
    });

    private sealed class Plays(string move) : StateBehavior
    {
        protected override void OnEntered(Animator animator) => animator.Object.GetBelow<FigureWidget>(true)?.Puppet?.Play(move);
    }
}
