/// <summary>Whoever has read what it is about has his squad begin, if nobody of it has yet. Without a squad he looks for one first.</summary>
public sealed class RorevUver_ActiveForMeState : BaseEvent_ActiveForMeState<RorevUverEventManager.Trigger, RorevUverContext>
{
    /// <summary>He waits for the publisher.</summary>
    private bool _wantsToStart;

    /// <summary>He has just said that he takes part, and wants to see the lane.</summary>
    private bool _wantsToSee;

    protected override bool ShowDialog() => ((RorevUverEventManager)_manager!).ShowEventMOTDDialog();

    protected override void OnStartEvent()
    {
        _wantsToSee = _context!.Join();
        _wantsToStart = !_context.HasShare;
        if (_context.HasShare) Fire(RorevUverEventManager.Trigger.EndEvent);
        JXGameManager.SaveUserBlobImmediate(true);
        Ask();
    }

    protected override void DoEntering()
    {
        _wantsToStart = false;
        GameNotifications.OnRorevUverStartCallCompleted += MoveToActiveState;
        SquadsManager.OnGuildBlobValueSet += Ask;
        JXEngineNotifications.PeriodicUpdate30sec += Ask;
        base.DoEntering();
    }

    protected override void DoExiting()
    {
        GameNotifications.OnRorevUverStartCallCompleted -= MoveToActiveState;
        SquadsManager.OnGuildBlobValueSet -= Ask;
        JXEngineNotifications.PeriodicUpdate30sec -= Ask;
        base.DoExiting();
    }

    private void Ask()
    {
        if (!_wantsToStart || SquadsManager.Instance.OrNull() is not { PlayerGuildId: >= 0 } squads) return;
        if (squads.InGuild) squads.StartRorevUverEvent();
        else GoOn(RorevUverEventManager.Trigger.NotJoinedSquad);
    }

    private void MoveToActiveState()
    {
        if (_wantsToStart) GoOn(RorevUverEventManager.Trigger.StartEvent);
    }

    private void GoOn(RorevUverEventManager.Trigger trigger)
    {
        var jelly = (RorevUverEventManager)_manager!;
        _wantsToStart = false;
        Fire(trigger);
        JXGameManager.SaveUserBlobImmediate(true);
        if (_wantsToSee) jelly.QueueMainDialog();
    }
}
