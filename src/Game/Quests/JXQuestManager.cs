/// <summary>
/// Keeps the player's errands and lessons: what may begin, what is done, what is still to be said about it. Scripts are its hands
/// (<see cref="JXActionManager"/>), events of the game its ears (<see cref="QuestHooks"/>).
/// </summary>
public partial class JXQuestManager : Manager<JXQuestManager>, IUserBlobCallbacks2
{
    public const string NEW_QUEST_ALERT_CATEGORY = "newQuest";
    public const string FINISHED_TASK_ALERT_CATEGORY = "questTaskComplete";
    public const string kFTUEDisabled = "ftue_disabled";

    private readonly List<ProtoQuest> _questDataList = []; // in the order in which they are looked at
    private readonly Dictionary<string, ProtoQuest> _questData = [];
    private readonly List<ProtoQuest> _visibleQuests = []; // the newest first
    private readonly Dictionary<string, JXQuestEventType> _questEvents = [];
    private readonly HashSet<ProtoQuest> _dirty = [];
    private bool _loadedFromUserBlob;
    private bool _isPollQuest;
    private int _questIndex;

    /// <summary>What a finished quest pays.</summary>
    public static event Action<ProtoQuest, ProtoQuestReward[]>? RewardGrant;

    /// <summary>For developers: the lessons in levels count as learned.</summary>
    public static bool IsFTUEDisabled
    {
        get => Preferences.GetInt(kFTUEDisabled) == 1;
        set
        {
            if (value == IsFTUEDisabled) return;
            Preferences.Set(kFTUEDisabled, value ? 1 : 0);
            PlayerPrefsUtils.Save(nameof(JXQuestManager));
        }
    }

    public ProtoQuest? GetQuest(string? questId) => _questData.GetValueOrDefault(questId ?? "");

    public ProtoQuestState GetState(string? questId) => GetQuest(questId)?.runtimeState ?? ProtoQuestState.Idle;

    public long GetStartTime(string? questId) => GetQuest(questId)?.runtimeStartTime ?? 0;

    public List<ProtoQuest> GetVisibleQuests() => [.. _visibleQuests];

    public List<ProtoQuest> GetAllQuests() => [.. _questDataList];

    public ProtoQuest? GetNextInQuestline(ProtoQuest quest) => quest.spawns?.Find(next => next.questLine == quest.questLine);

    /// <summary>From the first one that led here, along its line.</summary>
    public List<ProtoQuest> GetQuestsInChain(ProtoQuest? quest)
    {
        while (quest != null && GetQuest(quest.spawnsFrom) is { } parent) quest = parent;
        return quest == null ? [] : [quest, .. FollowersOf(quest)];
    }

    public ProtoQuest? GetFirstActiveQuest() => _questDataList.Find(static quest => quest.IsActive);

    /// <summary>The last place when there is none.</summary>
    public int GetFirstActiveQuestIndex() => _questDataList.FindIndex(static quest => quest.IsActive) is >= 0 and var index ? index : _questDataList.Count - 1;

    /// <summary>Does a lesson run? Those on whose behalf <paramref name="ignoreSequence"/> runs don't count.</summary>
    public bool IsFTUEActive(string? ignoreQuestId = null, JXActionSequence? ignoreSequence = null)
    {
        foreach (var quest in _questDataList)
            if (quest is { isFTUE: true, IsActive: true } && quest.id != ignoreQuestId && ignoreSequence?.NameExists(quest.id!, true) != true) return true;
        return false;
    }

    /// <summary>Will a lesson take the board when this level has begun?</summary>
    public bool PendingQuest(string levelName) => _isPollQuest && int.TryParse(levelName, out var number) && _questDataList.Exists(quest =>
        quest is { isFTUE: true, startState: ProtoQuestStartState.GameState } && quest.startLevel == number && quest.requirements.EvaluateOrDefault(false));

    public bool IsThereEligibleQuest(string levelName) =>
        _questDataList.Exists(quest => !quest.IsComplete && FormattableString.Invariant($"{quest.startLevel}") == levelName);

    /// <summary>What is to be said about it next; NONE takes that back.</summary>
    public void PostQuestEvent(string questId, JXQuestEventType type)
    {
        if (type == JXQuestEventType.NONE) _questEvents.Remove(questId);
        else _questEvents[questId] = type;
    }

    public void AddAlert(ProtoQuest quest, string category)
    {
        if (quest.visible) JXAlertManager.AddAlert(quest.id!, category);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ProtoExpressionInit();
        Object.Add<QuestRewardManager>();
        Object.Add<ErrandEvents>();
        Object.Add<DialogQueuePump>();
    }

    protected override void OnFirstRun()
    {
        JXGlobals.LogBootTimeTaken("JXQuestManager->Startup");
        ReadQuests();
        JXEngineNotifications.RaiseQuestHooks();
        JXEngineNotifications.UserBlobLoaded += OnUserBlobLoaded;
        JXEngineNotifications.MainHudReady += OnMainHudReady;
        GameNotifications.LoadingTransitionClosed += OnLoadingTransitionClosed;
        GameNotifications.OnRoomScenesLoadComplete.Subscribers += OnRoomScenesLoadComplete;
        JXGlobals.LogBootTimeTaken("JXQuestManager->End");
    }

    /// <summary>What has changed at once, and one of the others a frame: the cost doesn't grow with their number.</summary>
    protected override void OnFrame()
    {
        if (_dirty.Count > 0)
        {
            foreach (var quest in _dirty.ToArray())
            {
                ProcessQuest(quest, false);
                _dirty.Remove(quest);
            }
        }

        if (!_isPollQuest || _questDataList.Count == 0) return;
        if (_questIndex >= _questDataList.Count) _questIndex = 0;
        ProcessQuest(_questDataList[_questIndex++], false);
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.UserBlobLoaded -= OnUserBlobLoaded;
        JXEngineNotifications.MainHudReady -= OnMainHudReady;
        GameNotifications.LoadingTransitionClosed -= OnLoadingTransitionClosed;
        GameNotifications.OnRoomScenesLoadComplete.Subscribers -= OnRoomScenesLoadComplete;
    }

    private void ReadQuests()
    {
        foreach (var (id, record) in JXProtoDatabase.GetSODictionaryByType<ProtoQuest>(true) ?? [])
        {
            var quest = (ProtoQuest)record!;
            _questData[id] = quest;
            _questDataList.Add(quest);
        }

        foreach (var quest in _questDataList)
        {
            quest.spawns ??= [];
            if (GetQuest(quest.spawnsFrom) is { } parent) (parent.spawns ??= []).Add(quest);
        }

        foreach (var quest in _questDataList)
        {
            quest.questLineIndex = 0;
            for (var parent = GetQuest(quest.spawnsFrom); parent != null && parent.questLine == quest.questLine; parent = GetQuest(parent.spawnsFrom))
                quest.questLineIndex++;
            quest.questLineCount = quest.questLineIndex + 1 + FollowersOf(quest).Count();
        }
    }

    private IEnumerable<ProtoQuest> FollowersOf(ProtoQuest quest)
    {
        for (var next = GetNextInQuestline(quest); next != null; next = GetNextInQuestline(next)) yield return next;
    }

    private void ProcessAll()
    {
        foreach (var quest in _questDataList.ToArray()) ProcessQuest(quest, false);
    }

    private void OnUserBlobLoaded()
    {
        JXEngineNotifications.UserBlobLoaded -= OnUserBlobLoaded;
        ProcessAll();
    }

    private void OnMainHudReady()
    {
        if (!_loadedFromUserBlob) ProcessAll();
        _isPollQuest = true;
        foreach (var quest in _visibleQuests.ToArray())
        {
            AddQuest(quest);
            UpdateVisibility(quest);
        }
    }

    private void OnRoomScenesLoadComplete(object? sender, EventArgs e) => ProcessFTUEQuests();

    /// <summary>The publisher may have changed what quests pay.</summary>
    private void OnLoadingTransitionClosed(LoadingTransitionController.TransitionStage stage)
    {
        if (!_isPollQuest || _questDataList.Count == 0) return;
        foreach (var quest in _questDataList)
        {
            for (var i = 0; i < quest.rewards.Length; i++)
            {
                var reward = quest.rewards[i];
                if (Enum.TryParse<ProtoQuestRewardType>(JXQRuntime.GetOrDefault($"{quest.id}_REWARD_TYPE_{i + 1}", reward.type.ToString()), out var type))
                    reward.type = type;
                reward.item = JXQRuntime.GetOrDefault($"{quest.id}_REWARD_NAME_{i + 1}", reward.item ?? "");
                reward.amount = JXQRuntime.GetOrDefault($"{quest.id}_REWARD_NUM_{i + 1}", reward.amount);
            }
        }

        _questIndex = _questDataList.Count;
    }
}
