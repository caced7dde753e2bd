namespace MarzelMatch.Leagues.State;

/// <summary>It is known how the week has ended. The podium comes as soon as the player is at home.</summary>
public sealed class Leagues_RewardState : Leagues_ValidPlayBaseState
{
    public override bool IsEventDialogReady => IsReady;

    private bool IsReady => _manager.OrNull()?.GetState() == this && _context!.Owner.GetPastRank() >= 0;

    protected override void DoEntering()
    {
        base.DoEntering();
        JXEngineNotifications.PeriodicUpdate1sec += Offer;
        Offer();
    }

    protected override void DoExiting()
    {
        base.DoExiting();
        JXEngineNotifications.PeriodicUpdate1sec -= Offer;
    }

    private void Offer()
    {
        if (IsReady) ByItself.OfferEnd($"kites_{_context!.PendingLeaderboardRewardStartTime}", () => _context.Owner.ShowRewardDialog(), () => IsReady);
    }
}
