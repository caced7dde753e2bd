/// <summary>What a quest says: when it is offered, while it runs, and when it is done or too late.</summary>
public partial class JXQuestManager
{
    private readonly HashSet<string> _queued = [];

    public void ShowDialog(string? questId, Action? callback) => ShowDialog(GetQuest(questId), callback);

    /// <summary>The dialog that fits how it stands. The callback runs when there is nothing more to say.</summary>
    public void ShowDialog(ProtoQuest? quest, Action? callback)
    {
        if (quest == null)
        {
            callback?.Invoke();
            return;
        }

        quest.runtimeDialogRequested = ProtoQuestDialogRequested.None;
        JXGameManager.RequestSaveUserBlob();
        var isNew = JXAlertManager.Instance.OrNull()?.AlertExistsForIdAndCategory(quest.id!, NEW_QUEST_ALERT_CATEGORY) == true;
        JXAlertManager.RemoveAlertById(quest.id!);
        if (quest.IsActive && CheckQuest(quest))
        {
            ShowDialog(quest, JXQuestDialogType.COMPLETE, () =>
            {
                if (quest.IsActive) CompleteQuest(quest); // asked for twice, it pays once
                if (!AreQuestRequirementsMet(GetNextInQuestline(quest), false)) callback?.Invoke();
            });
        }
        else if (quest.expired() && !quest.IsComplete)
        {
            ShowDialog(quest, JXQuestDialogType.EXPIRED, callback);
        }
        else if (!AreQuestRequirementsMet(quest, false) || quest.IsComplete)
        {
            callback?.Invoke();
        }
        else if (quest.IsActive)
        {
            if (quest.showIntroDialog && isNew) ShowDialog(quest, JXQuestDialogType.INTRO, callback);
            else ShowDialog(quest, JXQuestDialogType.ACTIVE, () =>
            {
                if (quest.IsActive && CheckQuest(quest)) ShowDialog(quest, callback);
                else callback?.Invoke();
            });
        }
        else if (quest.runtimeStartTime == 0)
        {
            ShowDialog(quest, JXQuestDialogType.INTRO, () =>
            {
                StartQuest(quest, null);
                ShowDialog(quest, callback);
            });
        }
        else
        {
            callback?.Invoke();
        }
    }

    private static string DialogKey(ProtoQuest quest, JXQuestDialogType type) => quest.id + type;

    private static string? DialogPath(ProtoQuest quest, JXQuestDialogType type) => type switch
    {
        JXQuestDialogType.ACTIVE => quest.progressDialog,
        JXQuestDialogType.EXPIRING => quest.expiringDialog,
        JXQuestDialogType.COMPLETE => quest.completeDialog,
        JXQuestDialogType.EXPIRED => quest.expiredDialog,
        _ => quest.introDialog,
    };

    private static JXQuestEventType EventOf(JXQuestDialogType type) => type switch
    {
        JXQuestDialogType.ACTIVE => JXQuestEventType.ACTIVE,
        JXQuestDialogType.EXPIRING => JXQuestEventType.EXPIRING,
        JXQuestDialogType.COMPLETE => JXQuestEventType.COMPLETE,
        JXQuestDialogType.EXPIRED => JXQuestEventType.EXPIRED,
        _ => JXQuestEventType.INTRO,
    };

    private void ShowDialog(ProtoQuest quest, JXQuestDialogType type, Action? callback)
    {
        _queued.Remove(DialogKey(quest, type));
        PostQuestEvent(quest.id!, JXQuestEventType.NONE);
        if (DialogPath(quest, type) is { Length: > 0 } path && (type != JXQuestDialogType.INTRO || quest.showIntroDialog))
            ModalDialog.QueueModalByPath(path, quest, callback);
        else callback?.Invoke();
    }

    /// <summary>It comes when no other speaks; without a dialog of its own, what follows from it happens now.</summary>
    private void QueueDialog(ProtoQuest quest, DialogQueuePriority priority, JXQuestDialogType type)
    {
        var key = DialogKey(quest, type);
        if (!_queued.Add(key)) return;
        UpdateVisibility(quest);
        PrioritizeQuest(quest);
        var questEvent = EventOf(type);
        PostQuestEvent(quest.id!, questEvent);
        if (DialogQueue.Instance.OrNull() is { } queue && !string.IsNullOrEmpty(DialogPath(quest, type)))
        {
            queue.Add(key, DialogQueue.DialogType.QUEST, priority, quest.questLineIndex,
                () => _questEvents.TryGetValue(quest.id!, out var pending) && pending == questEvent, () => ShowDialog(quest, null));
        }
        else
        {
            ShowDialog(quest, null);
        }
    }

    private void ForgetDialogs(ProtoQuest quest)
    {
        foreach (var type in Enum.GetValues<JXQuestDialogType>())
        {
            _queued.Remove(DialogKey(quest, type));
            DialogQueue.Instance.OrNull()?.Forget(DialogKey(quest, type));
        }
    }
}
