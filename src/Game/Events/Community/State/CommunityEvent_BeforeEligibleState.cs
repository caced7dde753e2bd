namespace MarzelMatch.Community.State;

/// <summary>He wants to cook along, and is told with whom.</summary>
public sealed class CommunityEvent_BeforeEligibleState : BaseEvent_State<CommunityEventManager.Trigger, CommunityEventContext>
{
    public override bool IsActiveForMeState => true;
    public override bool IsActiveForAllState => true;
    public override bool HasActiveHudWidget => true;

    /// <summary>There is a place for him, and he takes it. Without a board there is none, and he can ask again.</summary>
    public override void StartEventIfEligible()
    {
        if (_context is not { } context || !context.Manager.IsEligibleForMe || context.Manager.LeaderboardHelper.Enter() is not { } round) return;
        context.Join(round.Start, round.Bucket);
        Fire(CommunityEventManager.Trigger.StartEvent);
    }

    protected override void DoEnteringFromStorage() => DoEntering();

    protected override void DoEntering()
    {
        JXEngineNotifications.PeriodicUpdate30sec += LookWhetherItIsOver;
        LookWhetherItIsOver();
    }

    protected override void DoExiting() => JXEngineNotifications.PeriodicUpdate30sec -= LookWhetherItIsOver;

    private void LookWhetherItIsOver()
    {
        if (_context?.IsCurrentEventAvailableForMe() == false) Fire(CommunityEventManager.Trigger.ResetEvent);
        else if (_context?.HasJoined(_context.CurrentEventId) == true) StartEventIfEligible(); // he cooked there already
    }
}
