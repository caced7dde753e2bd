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
