namespace MarzelMatch.Community.State;

/// <summary>The fire is out. How the week has ended for everybody, the publisher says.</summary>
public sealed class CommunityEvent_PreRewardState : BaseEvent_State<CommunityEventManager.Trigger, CommunityEventContext>
{
    public override bool IsActiveForMeState => true;
    public override bool IsActiveForAllState => true;

    protected override void DoEnteringFromStorage() => DoEntering();

    protected override void DoEntering()
    {
        JXEngineNotifications.PeriodicUpdate10sec += Ask;
        Ask();
    }

    protected override void DoExiting() => JXEngineNotifications.PeriodicUpdate10sec -= Ask;

    private void Ask()
    {
        if (_context?.Manager.LeaderboardHelper is not { } board) return;
        if (board.IsRunning)
        {
            _context.Manager.ClearDataAndMoveToEnd(); // it was over only by a clock that was ahead
            return;
        }

        board.HandlePendingReward();
        if (board.IsFinal) Fire(CommunityEventManager.Trigger.Reward);
    }
}
