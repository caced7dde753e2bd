namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>Both kinds of small events share their content, and each serves the states of the other.</summary>
public abstract class MiniEventDLCSystem(Component coroutineHost)
    : BaseEventDLCSystem(coroutineHost, kEventSchedulingData, kBaseEventData, kBaseEventDataBundle)
{
    private const string kEventSchedulingData = "MiniEventData";
    private const string kBaseEventData = "MiniEvent000";
    private const string kBaseEventDataBundle = "MiniEvent001";

    public override Type EventManagerType => typeof(MiniEventManagerV2);

    protected override Type ServedManagerType => typeof(MiniEventManagerV2);

    protected override string BatchNameSuffix => "MiniBatch";

    public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithMiniEventScopePrefix(groupName);
}
