public class Friend
{
    public string? Name;
    public string? Level;
    public string? Picture;
    public string? StickerPicture;
    public string? PlayerID;

    private readonly List<int> playedApps = [];

    public int AppsPlayed => playedApps.Count;

    public void AddPlayedApp(int code)
    {
        if (!PlaysApp(code)) playedApps.Add(code);
    }

    public bool PlaysApp(int code) => playedApps.Contains(code);
}
