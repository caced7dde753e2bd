/// <summary>The scenery of a region, as large as the window needs it, and who lives there in its lower left corner: every scenery has ground there.</summary>
public sealed class RegionPicture : Component
{
    private const string Unknown = "orchard";
    private const string BehindLevel = "-level";

    /// <summary>The width of a scenery, as a share of its height.</summary>
    public const float Shape = 1280f / 720;

    public static readonly Color Shade = Color.Hex("3A3560").Fade(.85f);

    private SpriteRenderer _picture = null!;

    /// <summary>Named like the scenery behind the region's levels.</summary>
    public static void Build(SceneObject parent, ProtoRegion region)
    {
        var name = region.levels is { Length: > 0 } levels && PictureAtlas.Look(levels[0].BackgroundName ?? "") != null ? levels[0].BackgroundName! : Unknown;
        // what is painted behind a level may stand there by itself
        if (name.EndsWith(BehindLevel, StringComparison.Ordinal) && PictureAtlas.Look(name[..^BehindLevel.Length]) != null) name = name[..^BehindLevel.Length];
        Templates.Build("Picture", picture =>
        {
            picture.Add<SpriteRenderer>(sprite => sprite.Picture = PictureAtlas.Find(name));
            picture.Add<RegionPicture>();
            picture.AddChild("Corner", corner =>
            {
                if (region.omitFromProgression) return; // events bring their own people
                Stand(corner, "marzel", new(160, 30), 330, 220);
                Stand(corner, "quince", new(330, 18), 150, 130);
            });
        }, parent);
    }

    /// <summary>Somebody on the ground, with a shadow; all in units of the screen.</summary>
    private static void Stand(SceneObject corner, string name, Vector2 spot, float height, float shadow) => corner.AddChild(name, place =>
    {
        place.LocalPosition = new(spot / SpriteRenderer.CellUnits, 0);
        place.AddChild("Shadow").Add<SpriteRenderer>(shade =>
            (shade.Picture, shade.Size, shade.Color, shade.SortingOrder) = (PictureAtlas.Find("SoftLight"),
                new Vector2(shadow, shadow * .2f) / SpriteRenderer.CellUnits, Shade, 1));
        place.AddChild("Figure", thing =>
        {
            thing.Add<FigureRenderer>(figure =>
            {
                (figure.Figure, figure.SortingOrder) = (name, 2);
                if (figure.Puppet is { } puppet) (figure.PerUnit, puppet.FacesLeft) = (SpriteRenderer.CellUnits * puppet.Height / height, spot.X > 300);
            });
            thing.Add<TitleFigure>();
            thing.Add<StepsForward>(me => me.Figure = name);
        });
    });

    protected override void OnCreated()
    {
        _picture = Object.Get<SpriteRenderer>()!;
        Screen.Resized += Cover;
    }

    protected override void OnFirstRun() => Cover();

    protected override void OnDestroyed() => Screen.Resized -= Cover;

    private void Cover()
    {
        if (_picture.Picture is not { } picture) return;
        var (screen, body) = (UiRoot.ScreenSize, new Vector2(picture.BodyWidth, picture.BodyHeight));
        _picture.Size = body * MathF.Max(screen.X / body.X, screen.Y / body.Y) / SpriteRenderer.CellUnits;
        Object.Children[0].LocalPosition = new(screen / -2 / SpriteRenderer.CellUnits, 0);
        // In a narrow window the screens grow smaller, but what the world's camera sees doesn't.
        if (Camera.Of(Object.Layer) is { } camera) Object.LocalScale = new(camera.OrthographicSize * 2 * SpriteRenderer.CellUnits / screen.Y);
    }
}
