/// <summary>The flower grows.</summary>
public sealed class BattlePass_ActiveState : JobEvent_ActiveState<BattlePassContext>
{
    protected override bool IsValid(ProtoArcadeLevel? level) => !_context!.AreAllMilestoneUnlocked && base.IsValid(level);

    protected override void DoEntering()
    {
        base.DoEntering();
        GameNotifications.OnRoomReady += OfferPass;
    }

    protected override void DoExiting()
    {
        base.DoExiting();
        GameNotifications.OnRoomReady -= OfferPass;
    }

    /// <summary>Without a connection nothing counts; one that is lost in the middle of a level takes nothing away.</summary>
    protected override bool IsCounted(GenericTaskManager.TaskTypes type) => CountsNow || Packages.IsOnline;

    protected override void UpdateJobs() => _context!.UpdateDay();

    protected override void GiveWhatIsLeft() => _context!.Harvest();

    /// <summary>There is a new leaf.</summary>
    protected override void OfferNews()
    {
        if (_context!.Leaves > _context.SeenLeaves && _manager is IGiftEvent kind)
            ByItself.Offer($"{_context.CurrentEventId}_{_context.Leaves}", () => kind.ShowEventMainDialog(), () => _context.Leaves > _context.SeenLeaves);
    }

    private void OfferPass()
    {
        if (_manager.OrNull() is BattlePassEventManager season && season.ShouldPopUpPurchaseDialog && _context!.HasSeenFTUE)
            ByItself.Offer($"{_context.CurrentEventId}_pass_{_context.AtDay}", season.OfferPass, () => season.ShouldPopUpPurchaseDialog);
    }
}
