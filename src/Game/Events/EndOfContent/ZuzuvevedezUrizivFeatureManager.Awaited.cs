public class ZuzuvevedezUrizivFeatureManager
{
    public static ZuzuvevedezUrizivFeatureManager? Instance => null;
    public ProtoArcadeLevel? CurrentLevel => null;
    public static bool IsDurezerovizArudaruveLevel(int levelNumber) => levelNumber is >= 50001 and <= 51999;
    public static bool IsTeaserEligible(bool logIneligible) => false;
}
