/// <summary>Gives a widget another picture, if there is one of that name.</summary>
public static class UISpriteExtensions
{
    /// <summary>True when it has it now.</summary>
    public static bool SetSpriteWithoutResizing(this PictureWidget? sprite, string spriteName)
    {
        if (!sprite.Exists() || PictureAtlas.Look(spriteName) == null) return false;
        sprite.PictureName = spriteName;
        return true;
    }

    public static void SetSpritePixelPerfect(this PictureWidget? sprite, string spriteName)
    {
        if (sprite.SetSpriteWithoutResizing(spriteName)) sprite!.MakePixelPerfect();
    }
}
