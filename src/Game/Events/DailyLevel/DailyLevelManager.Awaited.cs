public class DailyLevelManager : Component
{
    public static DailyLevelManager? Instance => null;
    public bool InDailyLevel => false;
    public ProtoDailyLevel? GetActiveDailyLevelData() => null;
    public bool IsLevelDailyLevel(ProtoArcadeLevel? level) => false;
    public static bool IsDailyLevel(int levelNumber) => levelNumber is >= 30001 and <= 39998;
    public static bool ValidDailyLevelTargetPiece(RackPiece? piece) => false;
}
