/*
 * Connects FudgeFrenzyManager with the shared event logic. The prefix check decides which groups
 * of the manifest belong to the event, at boot and in the later batches.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class FudgeFrenzyDLCSystem(Component coroutineHost) : BaseEventDLCSystem(coroutineHost, kEventSchedulingData, kBaseEventData)
{
    private const string kEventSchedulingData = "FudgeFrenzyData";
    private const string kBaseEventData = "FudgeFrenzy000";

    public override Type EventManagerType => typeof(FudgeFrenzyManager);

    protected override string BatchNameSuffix => "FudgeFrenzyBatch";

    public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithFudgeFrenzyScopePrefix(groupName);
}
