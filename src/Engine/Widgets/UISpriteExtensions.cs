/// <summary>Gives a widget another picture, if there is one of that name.</summary>
public static class UISpriteExtensions
{
    public static void SetSpritePixelPerfect(this PictureWidget? sprite, string spriteName)
    {
        if (!sprite.Exists() || PictureAtlas.Look(spriteName) == null) return;
        sprite.PictureName = spriteName;
        sprite.MakePixelPerfect();
    }
}
