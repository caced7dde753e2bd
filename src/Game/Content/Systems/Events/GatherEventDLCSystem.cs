/*
 * Binds the shared event logic to GatherEventManager, with GatherEventData and GatherEvent000 as
 * the groups named for the boot.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class GatherEventDLCSystem(Component coroutineHost) : BaseEventDLCSystem(coroutineHost, kEventSchedulingData, kBaseEventData)
{
    private const string kEventSchedulingData = "GatherEventData";
    private const string kBaseEventData = "GatherEvent000";

    public override Type EventManagerType => typeof(GatherEventManager);

    /// <summary>
    /// Without "Event", unlike the group names: tier 1 becomes "Tier1GatherBatch".
    /// </summary>
    protected override string BatchNameSuffix => "GatherBatch";

    public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithGatherEventScopePrefix(groupName);
}
