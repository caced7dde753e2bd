/// <summary>
/// The event is over. The player is told so once, when he is at home, if it isn't too long ago. One that ended before its time rests until then, or it would be
/// offered once more.
/// </summary>
public class GiftEvent_EndState : BaseEvent_State<EventTrigger, GiftEventContext>
{
    public override bool IsActiveForMeState => true;
    public override bool IsActiveForAllState => true;

    /// <summary>He reads it just now, or another event's sheet has told it, too.</summary>
    private bool _isTold;

    private bool IsNews =>
        !_isTold
            && _manager is IGiftEvent kind
            && _context is { CurrentEventInstance: not null, SecondsLeft: <= 0 and var left }
            && -left < kind.EventOverDialogTime;

    private bool HasPrize => _context!.PendingRewards.Count > 0;

    protected override void DoEntering()
    {
        _context!.HasEndedEarly = _context.SecondsLeft > 0;
        Begin();
    }

    protected override void DoEnteringFromStorage() => Begin();

    protected override void DoExiting() => JXEngineNotifications.PeriodicUpdate30sec -= Look;

    private void Begin()
    {
        _isTold = false;
        JXEngineNotifications.PeriodicUpdate30sec += Look;
        Look();
    }

    /// <summary>Those that have nothing more to give are told together.</summary>
    private void Tell(IGiftEvent kind)
    {
        if (kind.MakeEndDialog() is not { } words) return;
        List<GiftEvent_EndState> told = [this];
        if (!HasPrize && words is EventEndDialog own)
        {
            foreach (var other in EventManager.Instance!.GetAllEventManagers().Select(static one => one.GetState()).OfType<GiftEvent_EndState>())
            {
                if (other == this || !other.IsNews || other.HasPrize || (other._manager as IGiftEvent)?.MakeEndDialog() is not EventEndDialog end) continue;
                own.Add(end);
                told.Add(other);
            }
        }

        foreach (var one in told) one._isTold = true;
        foreach (var one in told)
            StatManager.TrackCount("dialog", one._manager!.StatId + "_end", "view", "", "", GameProgressManager.GetLastUnlockedLevelName(), 1);
        Dialogs.Open(words).OnCompleted(() => told.ForEach(static one => one.Leave()));
    }

    private void Leave()
    {
        if (_machine?.CurrentState == this) Fire(EventTrigger.FinalizeEvent);
    }

    private void Look()
    {
        if (_isTold || _context is { SecondsLeft: > 0, HasEndedEarly: true }) return;
        if (IsNews && _manager is IGiftEvent kind && kind.MakeEndDialog() != null)
            ByItself.OfferEnd(_context!.CurrentEventId + "_over", () => Tell(kind), () => IsNews && _machine?.CurrentState == this, HasPrize);
        else Fire(EventTrigger.ResetEvent);
    }
}
