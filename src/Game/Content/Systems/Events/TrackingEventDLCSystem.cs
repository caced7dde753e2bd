namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>The tracking events share their content; each system fetches what its own manager wants of it.</summary>
public abstract class TrackingEventDLCSystem(Component coroutineHost) : BaseEventDLCSystem(coroutineHost, kEventSchedulingData, kBaseEventData)
{
    private const string kEventSchedulingData = "TrackingEventData";
    private const string kBaseEventData = "TrackingEvent000";

    public override Type EventManagerType => typeof(TrackingEventManager);

    protected override Type ServedManagerType => typeof(TrackingEventManager);

    protected override string BatchNameSuffix => "TrackingEventBatch";

    public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithTrackingEventScopePrefix(groupName);
}
