namespace MarzelMatch.Events.Community.State;

/// <summary>Everything is paid, and the kettle is cleaned: nothing is left of it.</summary>
public sealed class CommunityEvent_EndState : BaseEvent_State<CommunityEventManager.Trigger, CommunityEventContext>
{
    public override bool IsActiveForMeState => false;
    public override bool IsActiveForAllState => false;

    protected override void DoEnteringFromStorage() => Fire(CommunityEventManager.Trigger.FinalizeEvent);

    protected override void DoEntering()
    {
        if (_context is not { } context) return;
        StatManager.TrackCount(
            "community", "event_end_screen", $"{context.CurrentQuestNumber}", $"{context.Manager.LeaderboardHelper.Rank}",
            $"{context.EventItemAmount}", "", context.BucketExpressionStat, 1);
        Fire(CommunityEventManager.Trigger.FinalizeEvent);
    }

    protected override void DoExiting()
    {
        _context?.Manager.LeaderboardHelper.StopObserving();
        _context?.Leave();
    }
}
