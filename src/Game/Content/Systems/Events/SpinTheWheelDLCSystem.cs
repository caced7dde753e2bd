/*
 * Gives the shared event logic what is particular to the wheel. The background fetches each group
 * with the right prefix; tier 1 takes whole groups only if SpinTheWheelEventManager requires them.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class SpinTheWheelDLCSystem(Component coroutineHost) : BaseEventDLCSystem(coroutineHost, kEventSchedulingData, kBaseEventData)
{
    private const string kEventSchedulingData = "SpinTheWheelData";
    private const string kBaseEventData = "SpinTheWheel000";

    public override Type EventManagerType => typeof(SpinTheWheelEventManager);

    protected override string BatchNameSuffix => "SpinTheWheelBatch";

    public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithSpinTheWheelScopePrefix(groupName);
}
