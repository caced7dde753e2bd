using MarzelMatch.DLC.GameDLCSystems;

namespace MarzelMatch.DLC;

/// <summary>Makes what the features hand to the content's checkpoint before they open.</summary>
public static class DlcGameStateFactory
{
    /// <summary>Where the player is in the house, or its first zone.</summary>
    public static string GetCurrentZoneId() => RoomManager.Instance.OrNull()?.GetCurrentZoneId() ?? SocketManager.SOCKET_ZONE_1;

    public static int GetLastUnlockedLevelNum() => GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 0;

    public static DlcGameState BuildDlcGameStateForLevel(int level) => new(new() { Level = level, Zone = GetCurrentZoneId() });

    public static DlcGameState BuildDlcGameStateForZone(string zone) => new(new() { Level = GetLastUnlockedLevelNum(), Zone = zone });

    public static DlcGameState BuildDlcGameStateForZoneandLEItems(string zone, List<string>? goldenTicketLEItems, List<string>? maintenanceBundles) =>
        new(new() { Level = GetLastUnlockedLevelNum(), Zone = zone, LEItems = goldenTicketLEItems, MaintenanceMachines = maintenanceBundles });

    public static DlcGameState BuildDlcGameStateForLoc() => new(new() { CheckForFonts = true });

    public static DlcGameState BuildEocDlcGameState(List<string>? eocBoxes) =>
        new EOCDlcGameState(new() { Level = GetLastUnlockedLevelNum(), Zone = GetCurrentZoneId(), EOCBoxes = eocBoxes });

    public static DlcGameState BuildAdevntureEventDlcGameState(int levelNum) =>
        new AdventureEventDlcGameState(new() { Level = levelNum, Zone = GetCurrentZoneId() });

    public static DlcGameState BuildDailyLevelDlcGameState(int levelNum) => new DailyLevelDlcGameState(new() { Level = levelNum, Zone = GetCurrentZoneId() });

    public static DlcGameState BuildCollectionDlcGameState(List<string>? themeItems, List<string>? paintingItems, List<string>? chocolateBoxItems) =>
        new CollectionDlcGameState(new()
        {
            Level = GetLastUnlockedLevelNum(),
            BattlePassThemeItems = themeItems,
            PaintingItems = paintingItems,
            ChocolateBoxCollectionItems = chocolateBoxItems,
        });

    public static DlcGameState BuildDailyBonusV3DlcGameState(List<string>? paintingItems) =>
        new DailyBonusV3DlcGameState(new() { Level = GetLastUnlockedLevelNum(), PaintingItems = paintingItems });

    public static DlcGameState BuildDurezerovizArudaruveDlcGameState() =>
        new ZuzuvevedezUrizivDlcGameState(new() { Level = GetLastUnlockedLevelNum(), Zone = GetCurrentZoneId() });

    public static DlcGameState BuildSalesRevampThemeDlcGameState(List<string>? themeBundles) =>
        new SalesRevampThemesDlcGameState(new() { Level = GetLastUnlockedLevelNum(), Zone = GetCurrentZoneId(), SalesRevampThemes = themeBundles });

    public static DlcGameState BuildStarSinkDlcGameState() => new StarSinkDlcGameState(new() { Level = GetLastUnlockedLevelNum(), Zone = GetCurrentZoneId() });
}
