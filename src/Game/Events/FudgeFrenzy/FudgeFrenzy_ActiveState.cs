/// <summary>The day's jobs are layers of the cake. The knife has been at work when they are done, and what it has found waits for who comes home.</summary>
public class FudgeFrenzy_ActiveState : JobEvent_ActiveState<FudgeFrenzyContext>
{
    protected override bool IsCounted(GenericTaskManager.TaskTypes type) => type != GenericTaskManager.TaskTypes.complete_fudge_layer;

    /// <summary>What is still in the cake is shown when its end is told.</summary>
    protected override void GiveWhatIsLeft() { }

    protected override void UpdateJobs() => _context!.UpdateCurrentQuestNumber();

    protected override void OfferNews()
    {
        if (_context!.PendingRewards.Count > 0 && _manager is IGiftEvent kind)
            ByItself.Offer($"{_context.CurrentEventId}_{_context.EventItemAmount}", () => kind.ShowEventMainDialog(), () => _context.PendingRewards.Count > 0);
    }
}
