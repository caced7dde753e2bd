/// <summary>
/// The event is over. The player is told so once, when he is at home, if it isn't too long ago. One that ended before its time rests until then, or it would be
/// offered once more.
/// </summary>
public class GiftEvent_EndState : BaseEvent_State<EventTrigger, GiftEventContext>
{
    public override bool IsActiveForMeState => true;
    public override bool IsActiveForAllState => true;

    private bool IsNews => _manager is IGiftEvent kind && _context is { CurrentEventInstance: not null, SecondsLeft: <= 0 and var left } && -left < kind.EventOverDialogTime;

    protected override void DoEntering()
    {
        _context!.HasEndedEarly = _context.SecondsLeft > 0;
        Begin();
    }

    protected override void DoEnteringFromStorage() => Begin();

    protected override void DoExiting() => JXEngineNotifications.PeriodicUpdate30sec -= Look;

    private void Begin()
    {
        JXEngineNotifications.PeriodicUpdate30sec += Look;
        Look();
    }

    private void Tell(IGiftEvent kind)
    {
        if (kind.MakeEndDialog() is not { } words)
        {
            Fire(EventTrigger.FinalizeEvent);
            return;
        }

        StatManager.TrackCount("dialog", _manager!.StatId + "_end", "view", "", "", GameProgressManager.GetLastUnlockedLevelName(), 1);
        Dialogs.Open(words).OnCompleted(() => Fire(EventTrigger.FinalizeEvent));
    }

    private void Look()
    {
        if (_context is { SecondsLeft: > 0, HasEndedEarly: true }) return;
        if (IsNews && _manager is IGiftEvent kind) ByItself.OfferEnd(_context!.CurrentEventId + "_over", () => Tell(kind), () => IsNews && _machine?.CurrentState == this);
        else Fire(EventTrigger.ResetEvent);
    }
}
