/// <summary>The player would like to throw, but is in no squad, or in a new one that hasn't begun. As soon as he is in one, it begins.</summary>
public sealed class RorevUver_NotJoinedSquadState : RorevUver_BaseState
{
    public override bool IsActiveForMeState => true;
    public override bool IsActiveForAllState => true;
    public override bool HasActiveHudWidget => _context is { SecondsLeft: > 0 };

    protected override void DoEntering()
    {
        _context!.ForgetSquad();
        JXEngineNotifications.PeriodicUpdate1sec += EndWhenOver;
        JXEngineNotifications.PeriodicUpdate30sec += StartRorevUverEvent;
        SquadsManager.OnGuildBlobValueSet += StartRorevUverEvent;
        GameNotifications.OnRorevUverStartCallCompleted += MoveToActiveState;
        // Called last, so that an answer raised during this first request already finds its
        // handler; otherwise the next try comes with a squad update or within 30 seconds.
        StartRorevUverEvent();
    }

    /// <summary>
    /// Takes back all four subscriptions; the events are static and would go on calling a state
    /// that has been left.
    /// </summary>
    protected override void DoExiting()
    {
        JXEngineNotifications.PeriodicUpdate1sec -= EndWhenOver;
        JXEngineNotifications.PeriodicUpdate30sec -= StartRorevUverEvent;
        SquadsManager.OnGuildBlobValueSet -= StartRorevUverEvent;
        GameNotifications.OnRorevUverStartCallCompleted -= MoveToActiveState;
    }

    /// <summary>
    /// Only asks, and may do so repeatedly: the state changes when OnRorevUverStartCallCompleted is
    /// raised. With no time left or no SquadsManager nothing is sent.
    /// </summary>
    private void StartRorevUverEvent()
    {
        if (_context is { SecondsLeft: > 0 }) Squads.OrNull()?.StartRorevUverEvent();
    }

    private void MoveToActiveState()
    {
        var jelly = Jelly;
        Fire(RorevUverEventManager.Trigger.StartEvent);
        JXGameManager.SaveUserBlobImmediate(true);
        jelly.QueueMainDialog();
    }

    private void EndWhenOver()
    {
        // Exactly 0 seconds left counts as over.
        if (_context is not { SecondsLeft: > 0 }) Reset();
    }
}
