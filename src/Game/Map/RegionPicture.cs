/// <summary>The scenery of a region, as large as the window needs it.</summary>
public sealed class RegionPicture : Component
{
    private const string Unknown = "orchard";

    private SpriteRenderer _picture = null!;

    /// <summary>Named like the scenery behind the region's levels.</summary>
    public static void Build(SceneObject parent, ProtoRegion region)
    {
        var name = region.levels is { Length: > 0 } levels && PictureAtlas.Look(levels[0].BackgroundName ?? "") != null ? levels[0].BackgroundName! : Unknown;
        Templates.Build("Picture", picture =>
        {
            picture.Add<SpriteRenderer>(sprite => sprite.Picture = PictureAtlas.Find(name));
            picture.Add<RegionPicture>();
        }, parent);
    }

    protected override void OnCreated()
    {
        _picture = Object.Get<SpriteRenderer>()!;
        Screen.Resized += Cover;
        Cover();
    }

    protected override void OnDestroyed() => Screen.Resized -= Cover;

    private void Cover()
    {
        if (_picture.Picture is not { } picture) return;
        var (screen, body) = (UiRoot.ScreenSize, new Vector2(picture.BodyWidth, picture.BodyHeight));
        _picture.Size = body * MathF.Max(screen.X / body.X, screen.Y / body.Y) / SpriteRenderer.CellUnits;
    }
}
