/*
 * Keeps the state of the cake event: the quest the player is at, the progress of its jobs and the
 * last day he has seen. AddProgress feeds a job and, with the last one done, adds a layer and sets
 * up its reward. Only when no reward is pending any more can UpdateCurrentQuestNumber open the
 * next quest, one per call. Tasks is built on demand from the quest data and the restored progress
 * and then cached, so whatever changes _restored or the quest has to mind that cache.
 */
using System.Globalization;
using static GenericTaskManager;

/// <summary>
/// Day by day a quest of small jobs opens, and each that is done is a layer of the cake. The event's counter are the layers. Who comes late does one
/// quest after the other until he has caught up with the day.
/// </summary>
public class FudgeFrenzyContext : CountingEventContext, IHasJobs
{
    private const string QuestKey = "cqn";
    private const string TaskIDToSave = "fftskid";
    /// <summary>
    /// A suffix to a job's id, not a key of its own: 12 of collect_red are saved as collect_redamt.
    /// </summary>
    private const string TaskAmount = "amt";
    /// <summary>
    /// Only read: RestoreFromBlobData prefers this map when the save has one.
    /// </summary>
    private const string OldTasksKey = "tasks";
    private const string SeenDayKey = "seenday";
    private const string TaughtKey = "taught";
    private const string Override = "fudge_frenzy_quests_override";
    private const int Day = 86400;

    /// <summary>
    /// Progress by job id as it was loaded. It seeds Tasks, and is saved again unchanged while
    /// Tasks hasn't been built.
    /// </summary>
    private Dictionary<string, int> _restored = [];
    private List<EventJob>? _tasks;
    private string _tasksOf = "";

    /// <summary>From 1; 0 before the player has joined.</summary>
    public int CurrentQuestNum { get; private set; }

    /// <summary>The day up to which the player has seen the layers cool.</summary>
    public int SeenDay { get; private set; }

    /// <summary>He knows his way around the cake's page, also at the next cake.</summary>
    public bool IsTaught { get; private set; }

    public int TotalNumQuests => Quests.Count;

    /// <summary>From 1.</summary>
    public int CurrentDayNumber => (int)Math.Ceiling((JXTime.CurrentServerTimeWithOffsetAndFallback - StartTimestamp) / (double)Day);

    /// <summary>
    /// The day number is rounded up: 90000 seconds after the start it is day 2, and 172800 - 90000
    /// = 82800 are left. The long keeps the product from overflowing.
    /// </summary>
    public int SecondsLeftForNextDay => (int)(StartTimestamp + (long)CurrentDayNumber * Day - JXTime.CurrentServerTimeWithOffsetAndFallback);

    public IReadOnlyList<EventJob> Tasks
    {
        get
        {
            // Event and quest together are the cache's key, so a change of either builds the jobs
            // anew. A quest number without data gives an empty list.
            var quest = $"{CurrentEventId} {CurrentQuestNum}";
            if (_tasks != null && _tasksOf == quest) return _tasks;
            _tasksOf = quest;
            return _tasks = [.. Quests.GetValueOrDefault(CurrentQuestNum, [])
                .Select(task => new EventJob(task.Type, task.Target) { taskCollectProgress = _restored.GetValueOrDefault(task.Type.ToString()) })];
        }
    }

    /// <summary>
    /// All is true for an empty list, so the count is asked first; otherwise a quest without jobs
    /// would pass as done.
    /// </summary>
    public bool AreAllCurrentTasksComplete => Tasks.Count > 0 && Tasks.All(static task => task.taskCompleteFlag);

    public bool IsCakeCut => TotalNumQuests > 0 && EventItemAmount >= TotalNumQuests;

    protected override IEnumerable<string> Lasting => [.. base.Lasting, TaughtKey];

    /// <summary>By number: the jobs, and how much each asks for.</summary>
    private Dictionary<int, List<(TaskTypes Type, int Target)>> Quests
    {
        get
        {
            // Worked out again at each call. A setting with at least one entry overrides the
            // event's own quests.
            var quests =
                JXProtoDatabase.GetDataByTypeAndId<ProtoFudgeFrenzyEventInstance>(CurrentEventInstance?.Record.id + "_quests")?.fudgeFrenzyQuests ?? [];
            var usual = quests.ToDictionary(static quest => quest.QuestNumber, static quest => Known(quest.fudgeFrenzyTasks ?? []));
            return (JsonMap?)JXProtoDatabase.GetSetting(Override) is { Count: > 0 } others ? ReadQuests(others, usual) : usual;
        }
    }

    /// <summary>
    /// False when no unfinished job of this type is there, so nothing was counted. A finished job
    /// takes no more.
    /// </summary>
    public bool AddProgress(TaskTypes type, int amount)
    {
        if (Tasks.FirstOrDefault(task => task.Type == type && !task.taskCompleteFlag) is not { } open) return false;
        // Sent before Add, so the last value is the progress before this amount.
        StatManager.TrackCount(
            "fudge_frenzy", $"{StatManager.GetMaxLevelReached() - 1}", "task_progress", $"{amount}", $"{type}", $"{CurrentQuestNum}",
            $"{open.Target}", open.taskCollectProgress);
        open.Add(amount);
        if (open.taskCompleteFlag) Track("task", "complete", $"{type}");
        // A layer is added only while the counter is behind the quest: at quest 3 with 2 layers it
        // is, with 3 layers it has been counted already.
        if (!AreAllCurrentTasksComplete || EventItemAmount >= CurrentQuestNum) return true;
        AddInLevelEventItemAmount(1);
        SetupPendingRewards();
        return true;
    }

    /// <summary>The next quest opens when its day has come, and what was in the last layer is the player's.</summary>
    public void UpdateCurrentQuestNumber()
    {
        // At the start 0 layers are not fewer than quest 0, so quest 1 can open. Later the current
        // layer must be done and its reward granted, and the next number may pass neither the day
        // nor the last quest.
        if (SecondsLeft <= 0 || EventItemAmount < CurrentQuestNum || PendingRewards.Count > 0 || CurrentQuestNum >= Math.Min(TotalNumQuests, CurrentDayNumber))
            return;
        CurrentQuestNum++;
        // Otherwise a job type that comes again would start with the old progress.
        _restored = [];
        // This reads Tasks and so rebuilds the cache for the new quest before the save below;
        // without it the old quest's jobs would still be in _tasks.
        TrackNewTasksUnlocked();
        if (CurrentQuestNum > 1) GameNotifications.RaiseFudgeLayerCompleted(CurrentQuestNum);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    public void MarkDaySeen()
    {
        SeenDay = CurrentDayNumber;
        JXGameManager.RequestSaveUserBlob();
    }

    public void MarkTaught()
    {
        IsTaught = true;
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>
    /// IsTaught is not reset here, unlike the quest, the seen day and the progress.
    /// </summary>
    protected override void BeginAnew()
    {
        base.BeginAnew();
        (CurrentQuestNum, SeenDay, _restored, _tasks) = (0, 0, [], null);
    }

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var data = base.GetBlobDataToSave();
        data.Add(QuestKey, CurrentQuestNum);
        var ids = new BlobSaveList();
        foreach (var (id, progress) in _tasks?.Select(static task => new KeyValuePair<string, int>(task.Type.ToString(), task.taskCollectProgress))
            ?? _restored)
        {
            ids.Add(id);
            data.Add(id + TaskAmount, progress);
        }

        data.Add(TaskIDToSave, ids);
        data.Add(SeenDayKey, SeenDay);
        if (IsTaught) data.Add(TaughtKey, true);
        return data;
    }

    public override void RestoreFromBlobData(JsonMap savedData)
    {
        base.RestoreFromBlobData(savedData);
        CurrentQuestNum = OrvaneUtil.GetOrDefault(savedData, QuestKey, 0);
        SeenDay = OrvaneUtil.GetOrDefault(savedData, SeenDayKey, 0);
        IsTaught = OrvaneUtil.GetOrDefault(savedData, TaughtKey, false);
        // ToDictionary throws on a repeated key, hence the Distinct on the listed ids.
        _restored = savedData.GetValueOrDefault(OldTasksKey) is JsonMap tasks
            ? tasks.Keys.ToDictionary(static id => id, id => OrvaneUtil.GetOrDefault(tasks, id, 0))
            : (savedData.GetValueOrDefault(TaskIDToSave) as JsonList ?? []).OfType<string>()
                .Distinct()
                .ToDictionary(static id => id, id => OrvaneUtil.GetOrDefault(savedData, id + TaskAmount, 0));
        // Dropped even if the quest is the same, or Tasks would go on with the progress from
        // before the load.
        _tasks = null;
    }

    /// <summary>
    /// {"1": {"collect_red": ["60"]}}. A quest that can't be read stays as it usually is: nobody would get past one without jobs.
    /// </summary>
    private static Dictionary<int, List<(TaskTypes Type, int Target)>> ReadQuests(JsonMap others, Dictionary<int, List<(TaskTypes Type, int Target)>> usual)
    {
        int[] named = [.. others.Keys.Select(static number => StringUtil.ParseInt(number, 0)).Where(static number => number > 0)];
        if (named.Length == 0) return usual;
        var quests = new Dictionary<int, List<(TaskTypes Type, int Target)>>();
        // Gaps below the highest named quest are filled from the usual ones, and usual quests
        // above it fall away: naming only 3 out of a usual 5 leaves quests 1, 2 and 3.
        foreach (var quest in named.Union(usual.Keys.Where(number => number < named.Max())))
        {
            // Only the first entry of a job's list is read. Anything else becomes 0, which Known
            // leaves out.
            var jobs = Known((others.GetValueOrDefault(quest.ToString(CultureInfo.InvariantCulture)) as JsonMap ?? []).Select(static task =>
                new KeyValuePair<string, int>(task.Key, task.Value is JsonList { Count: > 0 } list ? StringUtil.ParseInt($"{list[0]}", 0) : 0)));
            quests[quest] = jobs.Count > 0 ? jobs : usual.GetValueOrDefault(quest, jobs);
        }

        return quests;
    }

    private static List<(TaskTypes Type, int Target)> Known(IEnumerable<KeyValuePair<string, int>> tasks)
    {
        var known = new List<(TaskTypes Type, int Target)>();
        foreach (var (id, target) in tasks)
            if (Enum.TryParse<TaskTypes>(id, out var type) && target > 0) known.Add((type, target));
            else StageLog.Warning($"The cake has a job that nobody can do: {id} {target}. It is left out.");
        return known;
    }

    private void TrackNewTasksUnlocked()
    {
        foreach (var task in Tasks) Track("task", "new", $"{task.Type}", $"{task.Target}");
        Track("layer", "unlock");
    }

    public void Track(string phylum, string what, string task = "", string milestone = "") =>
        StatManager.TrackCount("fudge_frenzy", "", phylum, what, task, $"{CurrentQuestNum}", milestone, 1);
}
