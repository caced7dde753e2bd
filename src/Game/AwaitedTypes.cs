// Types that the event hubs carry and whose own area isn't built yet. Whoever builds one deletes it here.

public class ServiceSession;

public class GameDLCSystem;

public class DesperateBuyPackage;

public class InboxItem;

public class MapHUDMenuUIState
{
    public enum MapHUDSocialCellType;
}

public class RoomEntityManager
{
    public enum RoomEntityType;
}

public class SocketZone;

public enum CelebrationIntensity
{
    Small = 0,
    Medium = 1,
    Large = 2,
}

public class EventTypeManager;

/// <summary>A file that the content brought.</summary>
public class FileRef(string path)
{
    public string Path { get; } = path;
    public string FullPath => Path;
    public Stream Open(FileMode mode, FileAccess access, FileShare share) => new FileStream(Path, mode, access, share);
}

/// <summary>Shows cards between levels and on the map.</summary>
public static class InterstitialManager
{
    public enum SurfacingPoint
    {
        GameLoaded = 0,
        AfterLevelAttempt = 1,
        GameSettings = 2,
        NeighborBoost = 3,
        Map = 4,
    }

    public static long Now => JXTime.CurrentUnix();
}
