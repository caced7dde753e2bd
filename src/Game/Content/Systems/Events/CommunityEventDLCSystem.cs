/*
 * Supplies the manager type and the names with which the base class builds batches such as
 * "Tier1CommunityEventBatch". A boot group that the manifest lacks is left out without an error.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class CommunityEventDLCSystem(Component coroutineHost) : BaseEventDLCSystem(coroutineHost, kEventSchedulingData, kBaseEventData)
{
    private const string kEventSchedulingData = "CommunityEventData";
    private const string kBaseEventData = "CommunityEvent000";

    public override Type EventManagerType => typeof(CommunityEventManager);

    protected override string BatchNameSuffix => "CommunityEventBatch";

    public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithCommunityEventScopePrefix(groupName);
}
