/// <summary>
/// Answers as if no adventure were running: no instance, nobody eligible.
/// </summary>
public class AdventureEventFeatureManager
{
    public static AdventureEventFeatureManager? Instance => null;
    public bool IsFullFeatureEligible => false;
}
