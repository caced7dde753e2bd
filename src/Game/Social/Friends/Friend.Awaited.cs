public class Friend
{
    public string? Name;
    public string? Level;
    public string? Picture;
    public string? StickerPicture;
    public string? PlayerID;
}
