/// <summary>
/// Answers that there is no instance, no current level and no teaser.
/// </summary>
public class ZuzuvevedezUrizivFeatureManager
{
    public static ZuzuvevedezUrizivFeatureManager? Instance => null;
    public ProtoArcadeLevel? CurrentLevel => null;
    public static bool IsTeaserEligible(bool logIneligible) => false;
}
