/*
 * Switched off and without keys, so no script is refused for it.
 */
namespace CoreRack;

public class RackFeatureDailyLevel(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public enum DailyLevelType
    {
        Collect = 0,
        Badge = 1,
        Sugar = 2,
        DropItem = 3,
    }
}
