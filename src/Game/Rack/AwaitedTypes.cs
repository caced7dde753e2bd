// What the board asks of the game around it and isn't built yet. Whoever builds one deletes it here.

public class GameplayStats
{
    public enum ObjectiveType
    {
        Main = 0,
        Sub = 1,
    }
}

public class RackStatistics;

public class OrderBoardPowerup;

public enum LeaguePieceType;

public class AnimationStateBehavior
{
    public enum EventIdentifier;

    public enum EventType;
}

public static class GameBusyLockManager
{
    public static bool IsLocked => false;
}

public static class SympathyAssistance
{
    public static bool IsEnabled => false;
}

public class TesselSimulator : Component
{
    public static TesselSimulator? Instance => null;
    public bool IsTryingAMove => false;
    public static bool IsSimulating { get; set; }
    public static bool DisableGraphics { get; set; }
    public static bool VerifyWinnable { get; set; }
}

public class LevelLoadParameters;

public class GameSession : CoreRack.RackBehaviour
{
    public static CoreRack.Rack? Rack { get; set; }
    public static CoreRack.RackView? RackView { get; set; }
    public static GameHudControl? GetGameHudControl() => null;
}
