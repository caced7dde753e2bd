/// <summary>Quests and tasks that this version of the game doesn't know are kept as they were saved.</summary>
public partial class JXQuestManager
{
    private readonly List<string> _missingBlobDataSVQ = [];
    private readonly Dictionary<string, JsonMap> _missingBlobDataST = [];
    private readonly Dictionary<string, int> _missingBlobDataTP = [];

    public virtual BlobSaveDictionary? GetBlobDataToSave()
    {
        var visible = new BlobSaveList();
        foreach (var id in _visibleQuests.Where(static quest => !quest.doNotSave).Select(static quest => quest.id!).Union(_missingBlobDataSVQ)) visible.Add(id);

        var states = new BlobSaveDictionary();
        var progress = new BlobSaveDictionary();
        foreach (var quest in _questDataList)
        {
            if (quest.doNotSave) continue;
            var state = new BlobSaveDictionary();
            state.Add("s", (int)quest.runtimeState);
            state.Add("t", quest.runtimeStartTime);
            state.Add("v", quest.visibleTime);
            state.Add("d", (int)quest.runtimeDialogRequested);
            states.Add(quest.id!, state);
            foreach (var task in quest.tasks) progress.AddObject(task.id!, task.runtimeProgress);
        }

        foreach (var (id, state) in _missingBlobDataST) states.AddObject(id, state, true);
        foreach (var (id, steps) in _missingBlobDataTP) progress.Add(id, steps);

        var section = new BlobSaveDictionary();
        section.Add("svq", visible);
        section.Add("st", states);
        section.Add("tp", progress);
        return section;
    }

    public virtual void RestoreFromBlobData(JsonMap data)
    {
        _missingBlobDataSVQ.Clear();
        _missingBlobDataST.Clear();
        _missingBlobDataTP.Clear();
        _visibleQuests.Clear();
        foreach (var id in (OrvaneUtil.GetList<string>(data, "svq") ?? []).Distinct())
        {
            if (GetQuest(id) is { } quest) _visibleQuests.Add(quest);
            else _missingBlobDataSVQ.Add(id);
        }

        var progress = OrvaneUtil.GetDictionary(data, "tp") ?? [];
        foreach (var id in progress.Keys) _missingBlobDataTP[id] = OrvaneUtil.GetOrDefault(progress, id, 0);
        var states = OrvaneUtil.GetDictionary(data, "st") ?? [];
        foreach (var id in states.Keys)
        {
            if (OrvaneUtil.GetDictionary(states, id) is not { } state) continue;
            if (GetQuest(id) is { } quest) Restore(quest, state);
            else _missingBlobDataST[id] = state;
        }

        // Of a quest whose state can't be read.
        foreach (var task in _questDataList.SelectMany(static quest => quest.tasks)) _missingBlobDataTP.Remove(task.id!);

        _loadedFromUserBlob = true;
    }

    private void Restore(ProtoQuest quest, JsonMap state)
    {
        quest.runtimeState = (ProtoQuestState)OrvaneUtil.GetOrDefault(state, "s", 0);
        quest.runtimeStartTime = OrvaneUtil.GetOrDefault(state, "t", 0L);
        quest.visibleTime = OrvaneUtil.GetOrDefault(state, "v", 0L);
        quest.runtimeDialogRequested = (ProtoQuestDialogRequested)OrvaneUtil.GetOrDefault(state, "d", 0);
        foreach (var task in quest.tasks)
            task.runtimeProgress =
                _missingBlobDataTP.Remove(task.id!, out var steps) ? Math.Clamp(steps, Math.Min(0, task.amount), Math.Max(0, task.amount)) : 0;

        if (quest is { isFTUE: true, IsActive: true })
        {
            // The script has gone with the game that ran it: the lesson begins anew instead of standing in everybody's way.
            quest.runtimeState = ProtoQuestState.Idle;
            quest.runtimeStartTime = quest.visibleTime = 0;
            _visibleQuests.Remove(quest);
        }

        if (quest.IsActive && !_visibleQuests.Contains(quest)) _visibleQuests.Add(quest);
        switch (quest.runtimeDialogRequested)
        {
            case ProtoQuestDialogRequested.Intro:
                AddAlert(quest, NEW_QUEST_ALERT_CATEGORY);
                QueueDialog(quest, DialogQueuePriority.NEW_QUEST, JXQuestDialogType.INTRO);
                break;
            case ProtoQuestDialogRequested.Expired:
                AddAlert(quest, FINISHED_TASK_ALERT_CATEGORY);
                QueueDialog(quest, DialogQueuePriority.EXPIRED_QUEST, JXQuestDialogType.EXPIRED);
                break;
        }
    }
}
