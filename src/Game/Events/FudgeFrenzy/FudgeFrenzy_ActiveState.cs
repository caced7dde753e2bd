using static GenericTaskManager;

/// <summary>Whatever the player does counts for the day's jobs; what he does on a board, only in new levels that he wins.</summary>
public class FudgeFrenzy_ActiveState : GiftEvent_ActiveState<FudgeFrenzyContext>
{
    private bool _isChanged;

    protected override bool HasAtStake => _context!.Tasks.Any(static task => task.InLevelEventItemAmount > 0);

    protected override bool IsValid(ProtoArcadeLevel? level) => _context is { AreAllCurrentTasksComplete: false, Tasks.Count: > 0 }
        && EventLevels.TypeOf(level, takesReveals: true) is EventLevelType.NewLevel or EventLevelType.NewHardLevel;

    protected override void DoEntering()
    {
        base.DoEntering();
        EventTaskDone += OnTaskDone;
        EventSpawnToaster += OnSpawnToaster;
        JXEngineNotifications.PeriodicUpdate1sec += UpdateQuest;
        UpdateQuest();
        OfferLayer();
    }

    protected override void DoExiting()
    {
        base.DoExiting();
        EventTaskDone -= OnTaskDone;
        EventSpawnToaster -= OnSpawnToaster;
        JXEngineNotifications.PeriodicUpdate1sec -= UpdateQuest;
    }

    /// <summary>The game ended before the player had seen what is in a layer: it waits for him.</summary>
    protected override void DoEnteringFromStorage() => DoEntering();

    protected override void OnStartLevel()
    {
        foreach (var task in _context!.Tasks) task.InLevelEventItemAmount = task.Gained = 0;
    }

    /// <summary>Those who count jobs have told by now what the level has brought.</summary>
    protected override void OnLevelResults(string levelName, bool won)
    {
        foreach (var task in _context!.Tasks) task.InLevelEventItemAmount = 0;
        if (_isChanged) JXGameManager.SaveUserBlobImmediate(true);
        _isChanged = false;
    }

    private void UpdateQuest() => _context!.UpdateCurrentQuestNumber();

    private void OnTaskDone(TaskTypes type, int amount)
    {
        if (type == TaskTypes.complete_fudge_layer || IsInLevel(type) && !CountsNow || !_context!.AddProgress(type, amount)) return;
        if (IsInLevel(type)) _isChanged = true; // more will come of this level
        else JXGameManager.SaveUserBlobImmediate(true);
        OfferLayer();
    }

    /// <summary>The knife has been at work. Whoever comes home sees it.</summary>
    private void OfferLayer()
    {
        if (_context!.PendingRewards.Count > 0 && _manager is IGiftEvent kind)
            ByItself.Offer($"{_context.CurrentEventId}_{_context.EventItemAmount}", () => kind.ShowEventMainDialog(), () => _context.PendingRewards.Count > 0);
    }

    private void OnSpawnToaster(TaskTypes type, int amount, Vector3 from)
    {
        if (!CountsNow || _context!.Tasks.FirstOrDefault(task => task.Type == type && !task.taskCompleteFlag) is not { } open) return;
        open.InLevelEventItemAmount += amount;
        var icon = IconOf(type);
        EventToaster.Show($"{_context.CurrentEventId}_{type}", icon, QLoc.T2("Dialogs", "Event_Gathered", "num", Math.Min(open.taskCollectProgress + open.InLevelEventItemAmount, open.Target), "total", open.Target), from, icon);
    }
}
