/*
 * Serves the states of DiscountEventManager and of managers derived from it. DiscountEventData and
 * DiscountEvent000 are named for the boot; other discount groups give it only data already on the
 * machine.
 */
using Game.DiscountEvent;

namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class DiscountEventDLCSystem(Component coroutineHost) : BaseEventDLCSystem(coroutineHost, kEventSchedulingData, kBaseEventData)
{
    private const string kEventSchedulingData = "DiscountEventData";
    private const string kBaseEventData = "DiscountEvent000";

    public override Type EventManagerType => typeof(DiscountEventManager);

    protected override string BatchNameSuffix => "DiscountEventBatch";

    public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithDiscountEventScopePrefix(groupName);
}
