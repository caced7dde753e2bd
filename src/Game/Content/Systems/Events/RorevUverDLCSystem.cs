/*
 * Lets the shared event logic work for RorevUverEventManager. While no event is active, tier 1 and
 * game states refuse whole groups with data that the boot didn't take.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class RorevUverDLCSystem(Component coroutineHost) : BaseEventDLCSystem(coroutineHost, kEventSchedulingData, kBaseEventData)
{
    private const string kEventSchedulingData = "RorevUverData";
    private const string kBaseEventData = "RorevUver000";

    public override Type EventManagerType => typeof(RorevUverEventManager);

    protected override string BatchNameSuffix => "RorevUverBatch";

    public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithRorevUverScopePrefix(groupName);
}
