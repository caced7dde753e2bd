public class DailyLevelManager : Component
{
    public static DailyLevelManager? Instance => null;
    public bool InDailyLevel => false;
    public bool IsLevelDailyLevel(ProtoArcadeLevel? level) => false;
    public static bool ValidDailyLevelTargetPiece(RackPiece? piece) => false;
}
