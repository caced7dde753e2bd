/// <content>Two jobs a day, and one that may take longer.</content>
public sealed partial class BattlePassContext
{
    private const string DayKey = "atDay";
    private const string SeasonalKey = "csti";
    private const string SkippedKey = "ists";

    private const string DailySetting = "battlepass_master_DailyTaskList_config";
    private const string SeasonalSetting = "battlepass_master_SeasonalTaskList_config";
    private const string Reminder = "battle_pass_daily_challenge_refresh";
    private const int SecondsOfDay = 86400;

    /// <summary>Where what is done of each job is saved.</summary>
    private static readonly string[] _progressKeys = ["dt1pa", "dt2pa", "stpa"];

    private int[] _restored = [0, 0, 0];
    private List<EventJob>? _tasks;
    private int _skippedOn;
    private int _seasonal;

    /// <summary>Of the season, from 1.</summary>
    public int AtDay { get; private set; }

    /// <summary>The day's jobs, and behind them the season's.</summary>
    public IReadOnlyList<EventJob> Tasks => _tasks ??= MakeTasks();

    public IEnumerable<EventJob> DailyTasks => Tasks.SkipLast(1);
    public EventJob? SeasonalTask => Tasks.Count > 0 ? Tasks[^1] : null;

    /// <summary>He may ask for another job in place of the season's, once a day.</summary>
    public bool CanSkipSeasonalTask => IsPremiumUser && _skippedOn != AtDay && SecondsLeft > SecondsOfDay && SeasonalTask is { taskCompleteFlag: false };

    public int SecondsLeftForNextDay => (int)Math.Min(SecondsLeft, StartTimestamp + (long)AtDay * SecondsOfDay - Now);

    public bool AddProgress(GenericTaskManager.TaskTypes type, int amount)
    {
        if (AreAllMilestoneUnlocked) return false;
        var isAny = false;
        foreach (var task in Tasks.Where(task => task.Type == type && !task.taskCompleteFlag))
        {
            isAny = true;
            task.Add(amount);
            if (!task.taskCompleteFlag) continue;
            Track("milestone_points", "task_completion", task.Points);
            AddPoints(task.Points);
        }

        return isAny;
    }

    /// <summary>A new day brings new jobs, but not in the middle of a level. What was done of the old ones is paid already.</summary>
    public void UpdateDay()
    {
        var day = (int)((Now - StartTimestamp) / SecondsOfDay) + 1;
        if (day == AtDay || day < 1 || SecondsLeft <= 0 || GameSession.Rack.Exists()) return;
        var seasonal = SeasonalTask?.taskCollectProgress ?? 0;
        AtDay = day;
        (_restored, _tasks) = ([0, 0, seasonal], null);
        NotificationManager.Remind(Reminder, QLoc.T2("Dialogs", "BattlePass_NewDailyTask_LN", "playerName", PlayerNames.Own), StartTimestamp + (long)AtDay * SecondsOfDay);
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>The season's job is done, and the player has seen that: there is another one.</summary>
    public void TakeNextSeasonalTask()
    {
        if (SeasonalTask is { taskCompleteFlag: true }) NextSeasonalTask();
    }

    public void SkipSeasonalTask()
    {
        if (!CanSkipSeasonalTask) return;
        _skippedOn = AtDay;
        NextSeasonalTask();
    }

    private void NextSeasonalTask()
    {
        _seasonal++;
        _restored = [.. DailyTasks.Select(static task => task.taskCollectProgress), 0];
        _tasks = null;
        JXGameManager.SaveUserBlobImmediate(true);
    }

    private void BeginJobs()
    {
        (AtDay, _seasonal, _skippedOn, _restored, _tasks) = (0, 0, 0, [0, 0, 0], null);
        UpdateDay();
    }

    private List<EventJob> MakeTasks()
    {
        var tasks = new List<EventJob>();
        if (Array.Find(Tuning<ProtoBattlePassDailyTask>(JXProtoDatabase.GetSetting(DailySetting))?.tasks ?? [], day => day.day == AtDay) is not { } today
            || Tuning<ProtoBattlePassSeasonalTask>(JXProtoDatabase.GetSetting(SeasonalSetting))?.tasks is not { Length: > 0 } all) return tasks;
        var season = all[_seasonal % all.Length];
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
        data.Add(DayKey, AtDay);
        data.Add(SeasonalKey, _seasonal);
        data.Add(SkippedKey, _skippedOn);
        for (var i = 0; i < _progressKeys.Length; i++) data.Add(_progressKeys[i], _tasks is { Count: > 0 } tasks ? tasks[i].taskCollectProgress : _restored[i]);
    }

    private void RestoreJobs(JsonMap savedData)
    {
        AtDay = OrvaneUtil.GetOrDefault(savedData, DayKey, 0);
        _seasonal = OrvaneUtil.GetOrDefault(savedData, SeasonalKey, 0);
        _skippedOn = OrvaneUtil.GetOrDefault(savedData, SkippedKey, 0);
        (_restored, _tasks) = ([.. _progressKeys.Select(key => OrvaneUtil.GetOrDefault(savedData, key, 0))], null);
    }
}
