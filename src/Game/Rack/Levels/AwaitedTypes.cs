// What levels ask of the game around the board and isn't built yet: each answers as if it weren't there. Whoever builds one
// deletes it here.

public class LegendsManager : Component
{
    public static LegendsManager? GetInstance => null;
    public static bool UsingLegends => GetInstance.Exists();
    public bool CanSpawnCollectItems => false;
    public bool IsMeterFull => false;
    public bool AreLegendItemsCollectable => false;
    public void IncrementLegendMeter() { }
    public void ParseScript(RackScript script) { }
    public bool UserTriggered { get; set; }
    public bool CanPerformLegendSpecial() => false;
    public System.Collections.IEnumerator ShowLumaraWheel(bool outOfMoves) { yield break; }
}

public class EoCCManager
{
    public static EoCCManager? Instance => null;
    public bool InEoCCRegion => false;
    public List<string>? MusicIDs => null;
}

public static class RackLevelTester
{
    public static bool IsWorking => false;
}

public static class GoldenTicketManager
{
    public static bool IsGoldenTicketLevel(ProtoArcadeLevel? level) => false;
}

public static class FactoryRevealManager
{
    public static bool IsFactoryRevealLevel(string? levelName) => false;
}

public class EndOfContentFeatureManager
{
    public static EndOfContentFeatureManager? Instance => null;
    public string? GetCurrentBoxId() => null;
    public string? GetEOCBoxBundle(string box) => null;
    public static bool IsEOCLevel(int levelNumber) => false;
}

public static class ZuzuvevedezUrizivFeatureManager
{
    public static bool IsDurezerovizArudaruveLevel(int levelNumber) => false;
}

public static class AdventureEventFeatureManager
{
    public static bool IsAdventureLevel(ProtoArcadeLevel? level) => false;
}

public class RorevUverContext
{
    public bool Is2xDamageDbActive { get; set; }
    public void FireSuperCannonOnDbPurchase() { }
}

public static class TuningManager
{
    public static int TargetedAssistanceApplied => 0;
}

public static class RorevUverEventManager
{
    /// <summary>While the rush runs.</summary>
    public static RorevUverContext? ActiveContext => null;
    public static bool InRorevUverLevel => false;
    public static bool IsRorevUverLevel(int levelNumber) => false;
}

public class DailyLevelManager : Component
{
    public static DailyLevelManager? Instance => null;
    public bool InDailyLevel => false;
    public bool IsLevelDailyLevel(ProtoArcadeLevel? level) => false;
    public static bool ValidDailyLevelTargetPiece(RackPiece? piece) => false;
}

public class GameAchievementManager : Component
{
    public static GameAchievementManager? Instance => null;
    public void Add(string itemName, int amount, string reason, bool allowOverflow = false) { }
}

public class PikkoPopupManager : Component
{
    public bool bPikkoActiveAtPosition(int x, int y) => false;
}

public static class AwaitedOfRackView
{
    extension(RackView view)
    {
        public PikkoPopupManager? PikkoPopupManager => null;
        public bool HasConveyorArrow(int x, int y) => false;
    }
}
