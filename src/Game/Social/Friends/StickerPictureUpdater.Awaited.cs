public class StickerPictureUpdater : Component
{
    public void SetStickerPicture(string? sticker) { }
}
