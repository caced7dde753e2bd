namespace MarzelMatch.Community.State;

/// <summary>He cooks with the others: spoons lie on the fruit, and what he has gathered in a level counts when he has won it.</summary>
public sealed partial class CommunityEvent_ActiveState : BaseEvent_State<CommunityEventManager.Trigger, CommunityEventContext>
{
    public override bool IsActiveForMeState => true;
    public override bool IsActiveForAllState => true;
    public override bool HasActiveHudWidget => true;
    protected override bool IsReported => true;

    protected override void DoEntering()
    {
        Begin();
        _context?.Manager.LeaderboardHelper.SendScore(_context.AccumulatedScore); // the others see that he is there
    }

    protected override void DoEnteringFromStorage() => Begin();

    protected override void DoExiting()
    {
        JXEngineNotifications.PeriodicUpdate1sec -= LookWhetherItIsOver;
        UnsubscribeFromLevels();
    }

    private void Begin()
    {
        _context?.Manager.LeaderboardHelper.SetupLeaderboardIfElligible();
        JXEngineNotifications.PeriodicUpdate1sec += LookWhetherItIsOver;
        SubscribeToLevels();
    }

    /// <summary>Not in a level: what he gathers there still counts, if the board takes it.</summary>
    private void LookWhetherItIsOver()
    {
        if (!GameSession.Rack.Exists() && _context?.Manager.LeaderboardHelper.SecondsLeft < 0) Fire(CommunityEventManager.Trigger.PreReward);
    }
}
