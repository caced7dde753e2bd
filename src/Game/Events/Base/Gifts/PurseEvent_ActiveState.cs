/// <summary>
/// New levels fill a purse, the first try most, and the event's own page takes payment from it. At home that page shows itself when there is a reason.
/// </summary>
public abstract class PurseEvent_ActiveState<ContextType> : GiftEvent_ActiveState<ContextType> where ContextType : GiftEventContext
{
    protected override bool HasAtStake => true;

    /// <summary>What is offered once a day has it in its name.</summary>
    protected static long Today => JXTime.CurrentServerTimeWithOffsetAndFallback / JXTime.SECONDS_IN_A_DAY;

    protected override bool IsValid(ProtoArcadeLevel? level) =>
        _context!.CurrentEventInstance?.ScoreData != null
            && EventLevels.TypeOf(level, takesReveals: true) is EventLevelType.NewLevel or EventLevelType.NewHardLevel;

    protected override void DoEntering()
    {
        base.DoEntering();
        GameNotifications.OnRoomReady += OfferAtHome;
    }

    protected override void DoExiting()
    {
        base.DoExiting();
        GameNotifications.OnRoomReady -= OfferAtHome;
    }

    /// <summary>The player has come home.</summary>
    protected abstract void OfferAtHome();

    /// <summary>On the event's last day it comes first: tomorrow his purse buys nothing.</summary>
    protected void Offer(string why, Action open, Func<bool> isStillWanted) =>
        ByItself.Offer(
            $"{_context!.CurrentEventId}_{why}", open, () => _manager.OrNull()?.GetState() == this && Packages.IsOnline && isStillWanted(),
            _context.SecondsLeft < JXTime.SECONDS_IN_A_DAY ? DialogQueuePriority.COMPLETE_QUEST : DialogQueuePriority.NEW_QUEST);
}
