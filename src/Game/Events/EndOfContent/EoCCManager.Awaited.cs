public class EoCCManager
{
    public static EoCCManager? Instance => null;
    public bool InEoCCRegion => false;
    public List<string>? MusicIDs => null;
}
