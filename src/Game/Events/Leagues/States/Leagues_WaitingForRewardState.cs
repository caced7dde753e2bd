namespace MarzelMatch.Leagues.State;

/// <summary>The wind has dropped: nothing counts any more until the week is over.</summary>
public sealed class Leagues_WaitingForRewardState : BaseEvent_State<LeaguesEventFeatureManager.Trigger, LeaguesEventContext>
{
    public override bool IsActiveForMeState => true;
    public override bool IsActiveForAllState => true;
    public override bool HasActiveHudWidget => true;

    protected override void DoEntering() => _context!.Owner.OfferMainDialog();
}
