/// <summary>Whoever has read what it is about has his squad begin, if nobody of it has yet. Without a squad he looks for one first.</summary>
public sealed class RorevUver_ActiveForMeState : BaseEvent_ActiveForMeState<RorevUverEventManager.Trigger, RorevUverContext>
{
    /// <summary>In seconds. Meanwhile the publisher is asked once more.</summary>
    private const float Patience = 60;

    /// <summary>He waits for the publisher.</summary>
    private bool _wantsToStart;

    /// <summary>He has just said that he wants to see the lane, and does nothing else until then. Later it would come unasked.</summary>
    private float _wantsToSeeUntil;

    public override void StartEventIfEligible()
    {
        _wantsToSeeUntil = StageClock.Now + Patience;
        base.StartEventIfEligible();
    }

    protected override bool ShowDialog() => ((RorevUverEventManager)_manager!).ShowEventMOTDDialog();

    protected override void OnStartEvent()
    {
        _context!.Join();
        _wantsToStart = !_context.HasShare;
        if (_context.HasShare) Fire(RorevUverEventManager.Trigger.EndEvent);
        JXGameManager.SaveUserBlobImmediate(true);
        Ask();
    }

    protected override void DoEntering()
    {
        (_wantsToStart, _wantsToSeeUntil) = (false, 0);
        GameNotifications.OnRorevUverStartCallCompleted += MoveToActiveState;
        SquadsManager.OnGuildBlobValueSet += Ask;
        JXEngineNotifications.PeriodicUpdate30sec += Ask;
        JXEngineNotifications.UIOpenDialog += OnOpenedSheet;
        JXEngineNotifications.EnteredState += OnWentElsewhere;
        base.DoEntering();
    }

    protected override void DoExiting()
    {
        GameNotifications.OnRorevUverStartCallCompleted -= MoveToActiveState;
        SquadsManager.OnGuildBlobValueSet -= Ask;
        JXEngineNotifications.PeriodicUpdate30sec -= Ask;
        JXEngineNotifications.UIOpenDialog -= OnOpenedSheet;
        JXEngineNotifications.EnteredState -= OnWentElsewhere;
        base.DoExiting();
    }

    private void OnOpenedSheet(JXDialog sheet) => _wantsToSeeUntil = 0;

    private void OnWentElsewhere(JXGameState place) => _wantsToSeeUntil = 0;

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
        var (jelly, wantsToSee) = ((RorevUverEventManager)_manager!, StageClock.Now < _wantsToSeeUntil);
        _wantsToStart = false;
        Fire(trigger);
        JXGameManager.SaveUserBlobImmediate(true);
        if (wantsToSee) jelly.QueueMainDialog();
    }
}
