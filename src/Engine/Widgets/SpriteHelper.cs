/// <summary>Shows a picture by its name, within the room that the first one took.</summary>
public sealed class SpriteHelper : Component
{
    public PictureWidget? Sprite;

    /// <summary>For pictures that stand in templates of their own.</summary>
    public PictureWidget? ui2DSprite;

    private Vector2 _originalSize;

    public static void SetSprite(PictureWidget? sprite, string spriteName, string spriteDirectory)
    {
        if (sprite.Exists() && Load(spriteDirectory + spriteName) is { } picture) sprite.Picture = picture;
    }

    public void Setup(string spriteName, string spriteDirectory)
    {
        if (ui2DSprite.Exists()) Show(ui2DSprite, Load(spriteDirectory + spriteName));
        else if (Sprite.Exists()) Show(Sprite, PictureAtlas.Look(spriteName));
    }

    private static Picture? Load(string path)
    {
        var template = JXAssetManager.LoadPrefab(path, JXAssetManager.CachePolicy.EvictOnLevelEntryAndExit);
        return template == null ? null : template.Sample.Get<SpriteRenderer>()?.Picture ?? template.Sample.Get<PictureWidget>()?.Picture;
    }

    private void Show(PictureWidget widget, Picture? picture)
    {
        if (picture == null) return;
        widget.Picture = picture;
        if (_originalSize == Vector2.Zero) _originalSize = new(widget.Width, widget.Height);
        widget.MakePixelPerfect();
        UIHelper.ScaleToSize(widget, (int)_originalSize.Y, (int)_originalSize.X);
    }
}
