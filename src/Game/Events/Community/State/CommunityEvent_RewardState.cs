namespace MarzelMatch.Community.State;

/// <summary>There is something to take: what is left of the last kettle, and what the end of the week brings.</summary>
public sealed class CommunityEvent_RewardState : BaseEvent_State<CommunityEventManager.Trigger, CommunityEventContext>
{
    public override bool IsActiveForMeState => true;
    public override bool IsActiveForAllState => true;
    public override bool HasActiveHudWidget => _context?.Manager.LeaderboardHelper.IsFinal == true;

    protected override void DoEnteringFromStorage() => DoEntering();

    protected override void DoEntering()
    {
        JXEngineNotifications.PeriodicUpdate10sec += Offer;
        Offer();
    }

    protected override void DoExiting() => JXEngineNotifications.PeriodicUpdate10sec -= Offer;

    /// <summary>As soon as it is known who has brought what; a save may have come without it.</summary>
    private void Offer()
    {
        if (_context is not { } context) return;
        if (context.Manager.LeaderboardHelper.IsRunning)
        {
            context.Manager.ClearDataAndMoveToEnd(); // it was over only by a clock that was ahead
            return;
        }

        context.Manager.LeaderboardHelper.SetupLeaderboardIfElligible();
        if (!context.Manager.LeaderboardHelper.IsFinal)
        {
            context.Manager.LeaderboardHelper.HandlePendingReward();
            return;
        }

        JXEngineNotifications.PeriodicUpdate10sec -= Offer;
        if (context.PendingRewards.Count == 0) context.SetupMVPRewards();
        context.SyncCurrentQuestNumberWithTeam(); // the others may have filled it when he had gone
        context.Manager.OfferMainDialog();
        GameNotifications.RaiseEventHudStateChanged(context.Manager);
    }
}
