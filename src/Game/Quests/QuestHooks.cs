/// <summary>An event that somebody raises by its name is a step forward for each task that waits for it.</summary>
public sealed class QuestHooks : Component
{
    private JXQuestManager? _questManager;

    public static event Action<string>? GenericEvent;

    public static void RaiseGenericQuestEvent(string eventId) => GenericEvent.Tell(eventId);

    /// <summary>A task that names no event counts each.</summary>
    public static bool NullOrMatch(string? param, string value) => string.IsNullOrEmpty(param) || param == value;

    protected override void OnCreated() => JXEngineNotifications.QuestHooks += Connect;

    protected override void OnDestroyed()
    {
        JXEngineNotifications.QuestHooks -= Connect;
        GenericEvent -= OnGenericEvent;
    }

    private void Connect()
    {
        if (JXQuestManager.Instance.OrNull() is not { } quests) return;
        _questManager = quests;
        GenericEvent -= OnGenericEvent;
        GenericEvent += OnGenericEvent;
    }

    private void OnGenericEvent(string eventId)
    {
        if (!_questManager.Exists()) return;
        foreach (var task in _questManager.GetTasksByNotificationType((int)QuestTaskType.GenericEvent)!)
            if (NullOrMatch(task.param, eventId)) _questManager.AddProgress(task, 1, false, false);
    }
}
