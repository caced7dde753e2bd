/// <summary>Whoever has read what it is about has his squad begin, if nobody of it has yet. Without a squad he looks for one first.</summary>
public sealed class RorevUver_ActiveForMeState : BaseEvent_ActiveForMeState<RorevUverEventManager.Trigger, RorevUverContext>
{
    /// <summary>He waits for the publisher.</summary>
    private bool _wantsToStart;

    protected override bool ShowDialog() => ((RorevUverEventManager)_manager!).ShowEventMOTDDialog();

    protected override void OnStartEvent()
    {
        if (!SquadsManager.OnlineCheck()) return;
        _context!.ResetEventData();
        _context.ResetEventTimeData();
        _context.ActivateEvent();
        JXGameManager.SaveUserBlobImmediate(true);
        if (SquadsManager.Instance.OrNull() is { InGuild: true })
        {
            _wantsToStart = true;
            Ask();
            return;
        }

        var jelly = (RorevUverEventManager)_manager!;
        Fire(RorevUverEventManager.Trigger.NotJoinedSquad);
        jelly.QueueMainDialog();
    }

    protected override void DoEntering()
    {
        _wantsToStart = false;
        GameNotifications.OnRorevUverStartCallCompleted += MoveToActiveState;
        JXEngineNotifications.PeriodicUpdate30sec += Ask;
        base.DoEntering();
    }

    protected override void DoExiting()
    {
        GameNotifications.OnRorevUverStartCallCompleted -= MoveToActiveState;
        JXEngineNotifications.PeriodicUpdate30sec -= Ask;
        base.DoExiting();
    }

    private void Ask()
    {
        if (_wantsToStart) SquadsManager.Instance.OrNull()?.StartRorevUverEvent();
    }

    private void MoveToActiveState()
    {
        if (!_wantsToStart) return;
        var jelly = (RorevUverEventManager)_manager!;
        Fire(RorevUverEventManager.Trigger.StartEvent);
        JXGameManager.SaveUserBlobImmediate(true);
        jelly.QueueMainDialog();
    }
}
