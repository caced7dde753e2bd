namespace MarzelMatch.Community.State;

/// <summary>A kettle is being put up, and there is room for the player.</summary>
public sealed class CommunityEvent_ActiveForMeState : BaseEvent_ActiveForMeState<CommunityEventManager.Trigger, CommunityEventContext>
{
    protected override void OnStartEvent()
    {
        if (_context?.ActivateEvent() != null) Fire(CommunityEventManager.Trigger.BeforeEligible);
    }

    /// <summary>Shortly before the end nobody joins any more.</summary>
    protected override bool ShowDialog() =>
        _context is { } context && context.Manager.LeaderboardHelper.IsLeaderboardReady && context.Manager.ShowEventInfoDialog();
}
