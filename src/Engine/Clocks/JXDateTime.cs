/// <summary>The time of day on this machine, without the game's debug shift.</summary>
public static class JXDateTime
{
    public static DateTime Now => WallClock.LocalNow;
}
