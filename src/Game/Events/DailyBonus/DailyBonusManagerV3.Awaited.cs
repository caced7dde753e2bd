public class DailyBonusManagerV3
{
    public static DailyBonusManagerV3? Instance => null;
    public bool IsFeatureEligible => false;
}
