/// <summary>The event is over. The player is told so once, when he is at home, if it isn't too long ago.</summary>
public class GiftEvent_EndState : BaseEvent_State<EventTrigger, GiftEventContext>
{
    public override bool IsActiveForMeState => true;
    public override bool IsActiveForAllState => true;

    private bool IsNews => _manager is IGiftEvent kind && _context is { CurrentEventInstance: not null } && -_context.SecondsLeft < kind.EventOverDialogTime;

    protected override void DoEnteringFromStorage() => DoEntering();

    protected override void DoEntering()
    {
        JXEngineNotifications.PeriodicUpdate30sec += Look;
        if (IsNews && _manager is IGiftEvent kind) ByItself.Offer(_context!.CurrentEventId + "_over", () => Tell(kind), () => IsNews && _machine?.CurrentState == this);
        else Look();
    }

    protected override void DoExiting() => JXEngineNotifications.PeriodicUpdate30sec -= Look;

    private void Tell(IGiftEvent kind)
    {
        if (kind.MakeEndDialog() is { } words) Dialogs.Open(words);
        Fire(EventTrigger.FinalizeEvent);
    }

    private void Look()
    {
        if (!IsNews) Fire(EventTrigger.ResetEvent);
    }
}
