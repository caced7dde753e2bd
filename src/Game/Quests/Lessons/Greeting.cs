/// <summary>Marzel's word at the door, when the player comes home on another day.</summary>
public static class Greeting
{
    private const string Flag = "greeted_on_day";
    private const int Words = 5;

    private static int Today => (int)(JXTime.CurrentServerTimeWithOffsetAndFallback / JXTime.SECONDS_IN_A_DAY);

    /// <summary>The player has come to know the game on an earlier one.</summary>
    public static bool IsAnotherDay => JXTime.Instance.OrNull() is { installTimestamp: > 0 and var begun } && begun / JXTime.SECONDS_IN_A_DAY < Today;

    public static bool IsDue => IsAnotherDay && InventoryHelper.GetFlag(Flag) < Today;

    /// <summary>What the sunflower holds ready is worth more than any other word.</summary>
    public static string Take()
    {
        InventoryHelper.SetFlag(Flag, Today);
        return PrizeWheelBadge.IsWaiting ? "Home_Greeting_Sunflower" : "Home_Greeting_" + (1 + Today % Words);
    }
}
