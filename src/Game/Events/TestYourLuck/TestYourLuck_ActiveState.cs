/// <summary>Whoever comes home while a table is laid for him is shown it once.</summary>
public sealed class TestYourLuck_ActiveState : GiftEvent_ActiveState<TestYourLuckContext>
{
    protected override bool HasAtStake => false;

    private bool IsTableLaid => _context is { CooldownTimeLeft: 0, SecondsLeft: > 0 } && _machine?.CurrentState == this;

    protected override bool IsValid(ProtoArcadeLevel? level) => false;

    protected override void DoEntering()
    {
        base.DoEntering();
        GameNotifications.OnRoomReady += OfferTable;
        JXEngineNotifications.PeriodicUpdate30sec += OfferTable;
    }

    protected override void DoExiting()
    {
        base.DoExiting();
        GameNotifications.OnRoomReady -= OfferTable;
        JXEngineNotifications.PeriodicUpdate30sec -= OfferTable;
    }

    /// <summary>He gets it with the words that say so.</summary>
    protected override void GiveWhatIsLeft() => _context!.KeepWhatIsLeft();

    private void OfferTable()
    {
        if (IsTableLaid && _manager is TestYourLuckEventManager kind)
            ByItself.Offer($"{_context!.CurrentEventId}_{_context.CooldownEndTimestamp}", () =>
                kind.ShowEventMainDialog(), () => IsTableLaid && !_context.HasSeenTable);
    }
}
