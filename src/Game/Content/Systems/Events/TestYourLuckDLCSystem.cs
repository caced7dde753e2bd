/*
 * Fetches content for TestYourLuckEventManager through the shared event logic. While an event is
 * active, tier 1 also takes the data files that the boot didn't, whether their group is required
 * or not.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class TestYourLuckDLCSystem(Component coroutineHost) : BaseEventDLCSystem(coroutineHost, kEventSchedulingData, kBaseEventData)
{
    private const string kEventSchedulingData = "TestYourLuckData";
    private const string kBaseEventData = "TestYourLuck000";

    public override Type EventManagerType => typeof(TestYourLuckEventManager);

    protected override string BatchNameSuffix => "TestYourLuckBatch";

    public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithTestYourLuckScopePrefix(groupName);
}
