/// <summary>The sticker that a player has put on his picture.</summary>
public class StickerPictureUpdater : Component
{
    private const string Prefix = "sticker-";

    public PictureWidget? Picture;

    /// <summary>Nothing for none, and for one that this game doesn't know.</summary>
    public void SetStickerPicture(string? sticker)
    {
        if (Picture.Exists())
            Picture.PictureName = sticker != null && sticker.StartsWith(Prefix, StringComparison.Ordinal) && PictureAtlas.Look(sticker) != null ? sticker : "";
    }
}
