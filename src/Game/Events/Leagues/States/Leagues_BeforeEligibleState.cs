namespace MarzelMatch.Leagues.State;

/// <summary>The week has begun, and the player's kite still lies in the grass: it rises with the first wind.</summary>
public sealed class Leagues_BeforeEligibleState : Leagues_ValidPlayBaseState
{
    protected override void DoEntering()
    {
        base.DoEntering();
        Manager.LeaderboardHelper.SetupLeaderboardIfElligible();
        _context!.ModifyLeaguePointsFromInventory();
        OnPointsBanked();
    }

    protected override void OnPointsBanked()
    {
        if (_context!.Score < 1) return;
        StatManager.TrackMilestone("leagues_tier", Manager.LeaderboardHelper.LeaderbaordTierString);
        Fire(LeaguesEventFeatureManager.Trigger.StartEvent);
    }
}
