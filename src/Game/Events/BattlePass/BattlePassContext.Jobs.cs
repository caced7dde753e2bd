using Orvane.Core.Util;

/// <content>Two jobs a day, and one that may take longer.</content>
public sealed partial class BattlePassContext
{
    private const string CURRENT_FEATURE_DAY_BLOB_KEY = "atDay";
    private const string CURRENT_ST_INDEX_BLOB_KEY = "csti";
    private const string IS_ST_SKIPPED_BLOB_KEY = "ists";

    /// <summary>Where what is done of each job is saved, and what the player has seen of that.</summary>
    private static readonly string[] _progressKeys = ["dt1pa", "dt2pa", "stpa"];
    private static readonly string[] _seenKeys = ["dt1lsp", "dt2lsp", "stlsp"];

    private static readonly string[] _daysKeys = ["dt1d", "dt2d"];

    /// <summary>What was done of each of the two, by the season's days.</summary>
    private readonly DailyCount[] _days = [new(), new()];

    private int[] _restored = [0, 0, 0];
    private int[] _lastSeenProgress = [0, 0, 0];
    private List<EventJob>? _tasks;
    private int _currSeasonalTaskIndex;

    /// <summary>Of the season, from 1.</summary>
    public int AtDay { get; private set; }

    /// <summary>Today he has asked for another job in place of the season's.</summary>
    public bool IsSeasonalTaskSkipped { get; private set; }

    /// <summary>The day's jobs, and behind them the season's.</summary>
    public IReadOnlyList<EventJob> Tasks => _tasks ??= MakeTasks();

    public IEnumerable<EventJob> DailyTasks => Tasks.SkipLast(1);
    public EventJob? SeasonalTask => Tasks.Count > 0 ? Tasks[^1] : null;

    /// <summary>For the jobs that the last level has ended.</summary>
    public int SeedsOfLevel => Tasks.Where(static task => task is { Gained: > 0, taskCompleteFlag: true }).Sum(static task => task.Points);

    /// <summary>He may ask for another job in place of the season's, once a day.</summary>
    public bool CanSkipSeasonalTask =>
        IsPremiumUser && !IsSeasonalTaskSkipped && SecondsLeft > JXTime.SECONDS_IN_A_DAY && SeasonalTask is { taskCompleteFlag: false };

    /// <summary>What the running level has brought for each of them, for the counts.</summary>
    public string JobsInLevel => Tasks is [var first, var second, var seasonal]
        ? $"{first.InLevelEventItemAmount},{second.InLevelEventItemAmount}, {seasonal.InLevelEventItemAmount}" : "";

    public int SecondsLeftForNextDay => (int)Math.Min(SecondsLeft, StartTimestamp + (long)AtDay * JXTime.SECONDS_IN_A_DAY - Now);

    public bool AddProgress(GenericTaskManager.TaskTypes type, int amount)
    {
        if (AreAllMilestoneUnlocked) return false;
        var isAny = false;
        foreach (var task in Tasks.Where(task => task.Type == type && !task.taskCompleteFlag))
        {
            isAny = true;
            task.Add(amount);
            if (!task.taskCompleteFlag) continue;
            LogTaskComplete(task);
            GrantMilestonePoints(task.Points);
        }

        return isAny;
    }

    /// <summary>What the player has seen of one of <see cref="Tasks"/>.</summary>
    public int LastSeenProgressOf(EventJob task) => Math.Min(task.taskCollectProgress, _lastSeenProgress[IndexOf(task)]);

    public void MarkJobsSeen()
    {
        for (var i = 0; i < Tasks.Count; i++) _lastSeenProgress[i] = Tasks[i].taskCollectProgress;
    }

    /// <summary>
    /// A new day brings new jobs, but not in the middle of a level, nor before a win of the last game is counted. What was done of the old ones is
    /// paid already. A day that comes again, when the clock was ahead, finds its jobs as they were.
    /// </summary>
    public void CheckAndUpdateFeatureDay()
    {
        var day = (int)((Now - StartTimestamp) / JXTime.SECONDS_IN_A_DAY) + 1;
        if (day == AtDay || day < 1 || SecondsLeft <= 0 || GameSession.Rack.Exists() || GameProgressManager.Instance.OrNull()?.WonLevel != null) return;
        var seasonal = AtDay > 0 ? SeasonalTask?.taskCollectProgress ?? 0 : 0;
        if (AtDay > 0)
            foreach (var (done, task) in _days.Zip(DailyTasks)) done[AtDay] = task.taskCollectProgress;
        (AtDay, IsSeasonalTaskSkipped) = (day, IsSeasonalTaskSkipped && day < AtDay);
        (_restored, _lastSeenProgress, _tasks) = ([_days[0][day], _days[1][day], seasonal], [_days[0][day], _days[1][day], _lastSeenProgress[^1]], null);
        foreach (var task in DailyTasks) StatManager.TrackCount("battlepass", "new_task", LabelOf(task), "daily", Family, Bucket, 1);
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>The season's job is done, and the player has seen that: there is another one.</summary>
    public void TakeNextSeasonalTask()
    {
        if (SeasonalTask is { taskCompleteFlag: true }) AdvanceSeasonalTaskIndex();
    }

    public void SkipSeasonalTask()
    {
        if (!CanSkipSeasonalTask || SeasonalTask is not { } skipped) return;
        StatManager.TrackCount("battlepass", "task_skipped", LabelOf(skipped), "seasonal", Family, Bucket, GetMilestoneForStats(), skipped.taskCollectProgress);
        IsSeasonalTaskSkipped = true;
        AdvanceSeasonalTaskIndex();
    }

    private void AdvanceSeasonalTaskIndex()
    {
        _currSeasonalTaskIndex++;
        (_restored, _lastSeenProgress[^1]) = ([.. DailyTasks.Select(static task => task.taskCollectProgress), 0], 0);
        _tasks = null;
        JXGameManager.SaveUserBlobImmediate(true);
        if (SeasonalTask is { } next) StatManager.TrackCount("battlepass", "new_task", LabelOf(next), "seasonal_task", Family, Bucket, 1);
    }

    private void BeginJobs()
    {
        (AtDay, _currSeasonalTaskIndex, IsSeasonalTaskSkipped, _restored, _lastSeenProgress, _tasks) = (0, 0, false, [0, 0, 0], [0, 0, 0], null);
        foreach (var days in _days) days.Restore("");
        CheckAndUpdateFeatureDay();
    }

    private int IndexOf(EventJob task) => Math.Max(0, _tasks?.IndexOf(task) ?? 0);

    private string LabelOf(EventJob task) => $"d{AtDay}-{task.Type}-{task.Target}";

    private void LogTaskComplete(EventJob task)
    {
        var span = task == SeasonalTask ? "seasonal" : "daily";
        StatManager.TrackCount("battlepass", "milestone_points", "task_completion", $"{task.Type}", Family, Bucket, GetMilestoneForStats(), task.Points);
        StatManager.TrackCount("battlepass", "task_completed", LabelOf(task), span, Family, Bucket, GetMilestoneForStats(), 1);
        StatManager.TrackMilestone("battlepass_taskcomplete", StatOfSeason($"_{span}{LabelOf(task)}"));
    }

    private List<EventJob> MakeTasks()
    {
        var tasks = new List<EventJob>();
        if (GetDailyTaskForTheDay() is not { } today || GetSeasonalTasks() is not { Length: > 0 } all) return tasks;
        var season = all[_currSeasonalTaskIndex % all.Length];
        Add(today.task1Id, today.task1TargetAmount, today.task1MilestonePoint);
        Add(today.task2Id, today.task2TargetAmount, today.task2MilestonePoint);
        Add(season.taskId, season.targetAmount, season.milestonePoint);
        return tasks;

        void Add(string? id, int target, int points)
        {
            if (!Enum.TryParse<GenericTaskManager.TaskTypes>(id, out var type)) StageLog.Warning($"The season has a job that nobody can do: {id}");
            tasks.Add(new(type, target, points) { taskCollectProgress = _restored[tasks.Count] });
        }
    }

    private void SaveJobs(BlobSaveDictionary data)
    {
        data.Add(CURRENT_FEATURE_DAY_BLOB_KEY, AtDay);
        data.Add(CURRENT_ST_INDEX_BLOB_KEY, _currSeasonalTaskIndex);
        data.Add(IS_ST_SKIPPED_BLOB_KEY, IsSeasonalTaskSkipped);
        foreach (var (key, days) in _daysKeys.Zip(_days)) data.Add(key, days.ToString());
        for (var i = 0; i < _progressKeys.Length; i++)
        {
            data.Add(_progressKeys[i], _tasks is { Count: > 0 } tasks ? tasks[i].taskCollectProgress : _restored[i]);
            data.Add(_seenKeys[i], _lastSeenProgress[i]);
        }
    }

    private void RestoreJobs(JsonMap savedData)
    {
        AtDay = OrvaneUtil.GetCount(savedData, CURRENT_FEATURE_DAY_BLOB_KEY);
        _currSeasonalTaskIndex = OrvaneUtil.GetCount(savedData, CURRENT_ST_INDEX_BLOB_KEY);
        IsSeasonalTaskSkipped = savedData.GetValueOrDefault(IS_ST_SKIPPED_BLOB_KEY) is bool isSkipped ? isSkipped
            : AtDay > 0 && OrvaneUtil.GetOrDefault(savedData, IS_ST_SKIPPED_BLOB_KEY, 0) == AtDay; // older saves name the day
        foreach (var (key, days) in _daysKeys.Zip(_days)) days.Restore(OrvaneUtil.GetOrDefault(savedData, key, ""));
        (_restored, _lastSeenProgress, _tasks) = (Read(_progressKeys), Read(_seenKeys), null);

        int[] Read(string[] keys) => [.. keys.Select(key => OrvaneUtil.GetCount(savedData, key))];
    }
}
