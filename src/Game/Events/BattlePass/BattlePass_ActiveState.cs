/// <summary>The flower grows.</summary>
public sealed class BattlePass_ActiveState : JobEvent_ActiveState<BattlePassContext>
{
    protected override bool IsValid(ProtoArcadeLevel? level) => !_context!.AreAllMilestoneUnlocked && base.IsValid(level);

    protected override void DoEntering()
    {
        base.DoEntering();
        _context!.UseWaitingPass();
        GameNotifications.OnRoomReady += OfferPass;
    }

    protected override void DoExiting()
    {
        base.DoExiting();
        GameNotifications.OnRoomReady -= OfferPass;
    }

    /// <summary>Without a connection nothing counts; one that is lost in the middle of a level takes nothing away.</summary>
    protected override bool IsCounted(GenericTaskManager.TaskTypes type) => CountsNow || Packages.IsOnline;

    protected override void UpdateJobs() => _context!.CheckAndUpdateFeatureDay();

    protected override void GiveWhatIsLeft() => _context!.CollectAll();

    /// <summary>There is a new leaf.</summary>
    protected override void OfferNews()
    {
        if (_context!.CurrMilestoneTier > _context.SeenTier && _manager is IGiftEvent kind)
            ByItself.Offer($"{_context.CurrentEventId}_{_context.CurrMilestoneTier}", () =>
                kind.ShowEventMainDialog(), () => _context.CurrMilestoneTier > _context.SeenTier);
    }

    protected override void OnLevelResults(string levelName, bool won)
    {
        base.OnLevelResults(levelName, won);
        if (!won || _context!.Tasks is not [var first, var second, var seasonal]) return;
        StatManager.TrackCount(
            "battlepass", "post_levelwin", ProgressOf(first), ProgressOf(second), ProgressOf(seasonal), levelName, _context.GetMilestoneForStats(),
            GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(levelName) ?? -1);

        static string ProgressOf(EventJob task) => $"{task.Type}-{task.taskCollectProgress}";
    }

    private void OfferPass()
    {
        if (_manager.OrNull() is BattlePassEventManager season && season.ShouldPopUpPurchaseDialog && _context!.HasSeenFTUE)
            ByItself.Offer($"{_context.CurrentEventId}_pass_{_context.AtDay}", season.OfferPass, () => season.ShouldPopUpPurchaseDialog);
    }
}
