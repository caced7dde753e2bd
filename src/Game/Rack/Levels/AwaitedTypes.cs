// What levels ask of the game around the board and isn't built yet: each answers as if it weren't there. Whoever builds one
// deletes it here.

public class JXGameManager : Component
{
    public static long PlayerID => 0;
    public void RegisterComponentForUserBlob(IUserBlobCallbacks2 component) { }
    public void SaveUserBlobImmediate(bool critical) { }
}

public class GameProgressManager : Component
{
    public static GameProgressManager? Instance => null;
    public int GetMaxLevelPassed() => 0;
    public void UpdateLevelPlayCount(string levelName) { }
    public int GetLevelPlayedCount(string levelName) => 0;
    public float GetLevelStars(string levelName) => 0;
    public void SaveProgress(string levelName, int score, float stars) { }
}

public class GamePowerupManager : Component
{
    public static bool debugInLevelPowerup;
    public static GamePowerupManager? Instance => null;
    public void HandleInteractivePowerUpClick() { }
    public void levelLoadPowerupStat(string id) { }
    public void UseLevelLoadPowerups(List<ProtoPowerup> powerups, string reason) { }
}

public static class StatManager
{
    public static void Flush() { }
    public static void TrackCount(string counter, string kingdom, string phylum, string classValue, string family, string genus, string milestone, int val) { }
}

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

public class FTUEManager : Component
{
    public bool IsFTUEActive => false;
    public bool AllowSelection => true;
    public Vector2 StartCoordinate => new(-1, -1);
    public List<Vector2> Whitelist { get; } = [];
    public bool SplittersOn => true;
    public bool PrizedFruitsOn => true;
    public bool BarrelsOn => true;
    public bool DisableTurnEnd { get; set; }
    public List<Vector2>? ScrimList => null;
    public float GetScrimHeight() => 0;
}

public static class Game3DAnimationController
{
    public static void SendEventWinLose(bool won) { }
    public static void SendEventPercentageMovesMade(float fraction) { }
    public static void SendEventWizardTalking() { }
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

public class GameHardwareManager : Component
{
    public static GameHardwareManager? Instance => null;
    public bool DismissUI() => false;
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

public class Game3DAvatar : Component
{
    public static Game3DAvatar? FindAvatar(string name) => null;
    public void AddTargetWaypoints(List<Vector3> waypoints) => waypoints.Add(Object.Position);
}

public class RackItem_Hint : Component
{
    public void Reset(bool cycleAnimation, bool scale) { }
}

public class ChildFxNode : Component
{
    public ChildFxList? _listOwner;
    public string _poolOwner = "";

    public void Remove(float delay) { }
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
        public Color SelectionHighlightColor => Color.White;
        public bool HasConveyorArrow(int x, int y) => false;
    }
}
