/*
 * Runs the shared event logic for LeaguesEventFeatureManager, with two groups named for the boot.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class LeaguesDLCSystem(Component coroutineHost) : BaseEventDLCSystem(coroutineHost, kEventSchedulingData, kBaseEventData)
{
    /// <summary>
    /// This group has a numbered name where BattlePass has one ending in "Data"; both are passed on
    /// in the same place.
    /// </summary>
    private const string kEventSchedulingData = "Leagues001";
    private const string kBaseEventData = "Leagues000";

    public override Type EventManagerType => typeof(LeaguesEventFeatureManager);

    protected override string BatchNameSuffix => "LeaguesBatch";

    public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithLeaguesScopePrefix(groupName);
}
