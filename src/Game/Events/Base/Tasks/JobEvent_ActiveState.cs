using static GenericTaskManager;

/// <summary>Whatever the player does counts for the event's jobs; what he does on a board, only in new levels that he wins.</summary>
public abstract class JobEvent_ActiveState<ContextType> : GiftEvent_ActiveState<ContextType> where ContextType : GiftEventContext, IHasJobs
{
    private bool _isChanged;

    protected override bool HasAtStake => _context!.Tasks.Any(static task => task.InLevelEventItemAmount > 0);

    protected override bool IsValid(ProtoArcadeLevel? level) => _context!.Tasks.Any(static task => !task.taskCompleteFlag)
        && EventLevels.TypeOf(level, takesReveals: true) is EventLevelType.NewLevel or EventLevelType.NewHardLevel;

    /// <summary>Asked every second: a new day may bring other jobs.</summary>
    protected abstract void UpdateJobs();

    /// <summary>Something may have come of a job. Whoever comes home sees it.</summary>
    protected abstract void OfferNews();

    protected virtual bool IsCounted(TaskTypes type) => true;

    protected override void DoEntering()
    {
        base.DoEntering();
        EventTaskDone += OnTaskDone;
        EventSpawnToaster += OnSpawnToaster;
        JXEngineNotifications.PeriodicUpdate1sec += UpdateJobs;
        UpdateJobs();
        OfferNews();
    }

    protected override void DoExiting()
    {
        base.DoExiting();
        EventTaskDone -= OnTaskDone;
        EventSpawnToaster -= OnSpawnToaster;
        JXEngineNotifications.PeriodicUpdate1sec -= UpdateJobs;
    }

    /// <summary>The game ended before the player had seen what came of his jobs: it waits for him.</summary>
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

    private void OnTaskDone(TaskTypes type, int amount)
    {
        if (!IsCounted(type) || IsInLevel(type) && !CountsNow || !_context!.AddProgress(type, amount)) return;
        if (IsInLevel(type)) _isChanged = true; // more will come of this level
        else JXGameManager.SaveUserBlobImmediate(true);
        OfferNews();
    }

    private void OnSpawnToaster(TaskTypes type, int amount, Vector3 from)
    {
        if (!CountsNow || _context!.Tasks.FirstOrDefault(task => task.Type == type && !task.taskCompleteFlag) is not { } open) return;
        open.InLevelEventItemAmount += amount;
        var icon = IconOf(type);
        EventToaster.Show(
            $"{_context.CurrentEventId}_{type}",
            icon,
            QLoc.T2("Dialogs", "Event_Gathered", "num", Math.Min(open.taskCollectProgress + open.InLevelEventItemAmount, open.Target), "total", open.Target),
            from, icon);
    }
}
