public class FacePictureUpdater : Component
{
    public enum PictureSize
    {
        Small = 0,
        Card = 2,
    }

    public void SetFacePictureUrl(string url, PictureSize size, string? friendId = null, int depth = -999) { }
}
