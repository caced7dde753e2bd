/*
 * Binds the shared event logic to StreakEventManager, with StreakEventData and StreakEvent000 as
 * the groups named for the boot.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class StreakEventDLCSystem(Component coroutineHost) : BaseEventDLCSystem(coroutineHost, kEventSchedulingData, kBaseEventData)
{
    private const string kEventSchedulingData = "StreakEventData";
    private const string kBaseEventData = "StreakEvent000";

    public override Type EventManagerType => typeof(StreakEventManager);

    /// <summary>
    /// Without "Event", unlike the group names: the boot batch becomes "Tier0StreakBatch".
    /// </summary>
    protected override string BatchNameSuffix => "StreakBatch";

    public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithStreakEventScopePrefix(groupName);
}
