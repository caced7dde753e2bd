public class GoldenTicketManager
{
    public static GoldenTicketManager? Instance { get; set; }
    public static bool IsGoldenTicketFeatureFtueDone => false;
    public static bool IsGoldenTicketWalletFull { get; set; }
    public int GoldenTicketDropRate { get; set; }
    public static bool IsPastLevelLock => false;
    public object? ActiveTimeframe => null;
    public ProtoArcadeLevel? GetLastUnlockedLevel() => null;
    public List<string> GetActiveLEItems() => [];
    public List<string> GetPlacedLEItems() => [];
    public List<string> GetEarnedLEItems() => [];
    public static bool IsSocketItemGTLEItem(string? socketItemId) => false;
}
