/// <summary>The clip after a level of the league.</summary>
public sealed class Leagues_WatchToEarnAdState : BaseEvent_WatchToEarnAdState
{
    protected override BaseEvent_WatchToEarn? _eventW2E => LeaguesEventFeatureManager.Instance.OrNull()?.EventContext.WatchToEarn;

    /// <summary>
    /// The base exit runs first, so that CurrentState is looked up after it.
    /// </summary>
    public override void OnExitState()
    {
        base.OnExitState();
        if (JXGameStateManager.Instance.OrNull()?.CurrentState is CheckForWinLossState end) end.SkipPostLevel = false;
    }

    protected override void Pay()
    {
        if (LeaguesEventFeatureManager.Instance.OrNull() is not { EventContext: var context } || GameSession.Rack.OrNull()?.WinLose is not { } outcome) return;
        // MeetsSurfacingRequirements refuses a second offer for this level once this is set.
        if (context.LeaguesWatchToEarn.OrNull() is { } offer) offer.SeenForCurrentLevel = true;
        // The amount is a multiplier after a win and plain points after a loss, so the outcome
        // goes along with it. At 0 nothing is added, but the save and the event below still
        // happen.
        if (Leagues_WatchToEarn.GetAwardAmount(outcome.IsWin) is > 0 and var amount) context.AddW2EEventItemAmount(amount, outcome.IsWin);
        JXGameManager.SaveUserBlobImmediate(true);
        LeaguesEventFeatureManager.RaiseLeaguePointsUpdated(context.Score);
    }
}
