/*
 * Ties the shared event logic to BattlePassEventManager. The boot asks for BattlePassData and
 * BattlePass000 by name; further groups are those that the prefix check accepts.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class BattlePassDLCSystem(Component coroutineHost) : BaseEventDLCSystem(coroutineHost, kEventSchedulingData, kBaseEventData)
{
    private const string kEventSchedulingData = "BattlePassData";
    private const string kBaseEventData = "BattlePass000";

    public override Type EventManagerType => typeof(BattlePassEventManager);

    protected override string BatchNameSuffix => "BattlePassBatch";

    public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithBattlePassScopePrefix(groupName);
}
