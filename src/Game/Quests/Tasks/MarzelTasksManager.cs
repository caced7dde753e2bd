using System.Collections;

/// <summary>
/// The list of what the player can do next. It is made anew whenever somebody looks; what has been done since then stays in it once more, so that it
/// can be seen leaving.
/// </summary>
public partial class MarzelTasksManager : Manager<MarzelTasksManager>, IUserBlobCallbacks2
{
    public const string UseTicket = "__TASK_GT_USE_TICKET";
    public const string OpenBars = "__TASK_GT_OPEN_MARZELBAR";
    public const string WatchClip = "__TASK_W2E";
    public const string FirstPuzzle = "__TASK_DL_FIRST_FREE_PLAY";
    public const string PuzzleAgain = "__TASK_DL_REPLAY";

    private const string Switch = "task_list_master_on_off";
    private const string Most = "task_list_max_tasks";
    private const string LastViewed = "LastViewedTaskDialog";
    private const string SocketLesson = "FTUE_MarzelTaskList_Socket";
    private const string RevealLesson = "FTUE_MarzelTaskList_Reveal";

    private List<MarzelTaskContainer>? _tasks;
    private bool _previouslyViewed;
    private bool _dontAnimate;
    private int _showBadge;
    private long _lastViewed;
    private Action? _waitingForRoom;

    /// <summary>What the camera goes to.</summary>
    public static string FocusedTaskId { get; set; } = "";

    public static new bool IsEnabled => JXProtoDatabase.GetSetting(Switch) == 1;

    /// <summary>When the menu was last opened from here, in Unix seconds.</summary>
    public long LastViewedTaskDialog
    {
        get => _lastViewed;
        private set
        {
            _lastViewed = value;
            JXGameManager.RequestSaveUserBlob();
        }
    }

    /// <summary>How many of them the player hasn't seen.</summary>
    public int ShouldShowBadge
    {
        get => IsEnabled ? _showBadge : 0;
        set
        {
            if (_showBadge == value) return;
            _showBadge = value;
            MapHUDNotifBadge.RaiseBadgeChanged(!_dontAnimate);
        }
    }

    /// <summary>There is something to find that the player's stars are enough for.</summary>
    public bool HasAffordableDiscoverable => DiscoverablesManager.IsDiscoverablesFeatureEnabled && DiscoverablesManager.Instance.OrNull() is { } finds
        && InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetSoftCostCurrencyName()) is { } stars
        && finds.AvailableDiscoverables.Exists(find => find.cost <= stars);

    public bool HaveAPendingAutoPop => _waitingForRoom != null;

    /// <summary>Opens the menu, unless a dialog is open; if asked, only when the player is back in a room and no lesson is being given.</summary>
    public static void OpenMapMenuState(
        bool disableBackground, MapHUDMenuUIState.eMapHUDTabs defaultTab, MapHUDMenuUIState.TaskSorting sortingTask, string? toasterLocKey, bool waitForMapView)
    {
        if (waitForMapView)
        {
            if (Instance.OrNull() is { } waiting)
                waiting._waitingForRoom = () => OpenMapMenuState(disableBackground, defaultTab, sortingTask, toasterLocKey, false);
            return;
        }

        if (JXUIManager.Instance.OrNull()?.AnyOpenDialogs() == true || UIStateManager.Instance.OrNull() is not { } screens) return;
        StatManager.TrackCount(
            "ui_nav", "map", "MapHudMenu", "open", defaultTab.ToString(), sortingTask.ToString(),
            GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.name ?? "-1", 1);
        if (!string.IsNullOrEmpty(toasterLocKey))
            StatManager.TrackCount("ui_nav", "map", "MapHudMenu", "toaster", toasterLocKey, GameProgressManager.GetLastUnlockedLevelName(), 1);
        var menu = screens.Object.Add<MapHUDMenuUIState>();
        (menu.ToasterLocKey, menu.SortingTask) = (toasterLocKey ?? "", sortingTask);
        if (defaultTab != MapHUDMenuUIState.eMapHUDTabs.eAtTasks) (menu.OverrideDefaultActiveTab, menu.ActiveTab) = (true, defaultTab);
        if (Instance.OrNull() is { } tasks) tasks.LastViewedTaskDialog = JXTime.CurrentUnix();
        screens._disableBackground = disableBackground;
        screens.PushUIState(menu);
    }

    /// <summary>Those that are done come first.</summary>
    public List<MarzelTaskContainer> UpdateCurrentTasks(bool viewing, bool onStart)
    {
        _tasks?.RemoveAll(IsOver);
        var candidates = Candidates();
        if (viewing) LookThrough(candidates);
        _tasks ??= [];
        foreach (var candidate in candidates)
            if (!_tasks.Exists(task => task.Data == candidate)) _tasks.Add(new(candidate, true));
        _tasks.RemoveAll(static task => !task.IsInRoom);
        AddFind(_tasks, viewing);
        if (GoldenTicketManager.Instance.OrNull() is { HasUnusedTicket: true }) _tasks.Add(new(new ProtoData { id = UseTicket }, false));
        if (InventoryHelper.GetMarzelBarOwned() > 0) _tasks.Add(new(new ProtoData { id = OpenBars }, false));
        if (WatchToEarnDailyRewardManager.Instance.OrNull() is { } clips && clips.Enabled(true, false) && clips.GetCurrentReward() != null)
            _tasks.Add(new(new ProtoData { id = WatchClip }, false));
        if (DailyLevelManager.Instance.OrNull() is { HasATask: true } paper)
            _tasks.Add(new(new ProtoData { id = paper.Context.Score > 0 ? PuzzleAgain : FirstPuzzle }, !_previouslyViewed));
        var done = _tasks.Where(static task => task.IsComplete).ToList();
        _tasks = [.. done,
            .. _tasks.Except(done)
                .OrderBy(RankOf)
                .ThenBy(static task => task.SocketData?.zoneNum)
                .ThenBy(static task => task.Data is ProtoFactoryReveal)
                .Take(JXProtoDatabase.GetSetting(Most))];
        _dontAnimate = onStart;
        ShouldShowBadge = _tasks.Count(static task => task.IsNew);
        _previouslyViewed |= viewing;
        return _tasks;
    }

    /// <summary>The spot of that name, while it is its turn to be furnished.</summary>
    public static ProtoSocket? SpotNow(string? id) =>
        Instance.Exists() ? SocketManager.Instance.OrNull()?.GetNextUnlockableSockets().Find(spot => spot.id == id) : null;

    /// <summary>Goes to the spot's room, if that is another one, and to the spot.</summary>
    public IEnumerator FocusOnSocketForTask(ProtoSocket? socket)
    {
        if (socket == null) yield break;
        FocusedTaskId = socket.id;
        yield return GoToRoomOf(socket);
        Lead(SocketLesson);
    }

    /// <summary>Goes to the room in which that secret waits, and to its levels.</summary>
    public IEnumerator FocusOnRevealForTask(ProtoFactoryReveal reveal)
    {
        FocusedTaskId = reveal.id;
        yield return GoToRoomOf(JXProtoDatabase.GetDataByTypeAndId<ProtoSocket>(reveal.parentSocketId));
        Lead(RevealLesson);
    }

    /// <summary>The last steps are a script. While the player is led by the hand already, he is simply there.</summary>
    private static void Lead(string lesson)
    {
        if (FTUEManager.IsFTUEActive || JXQuestManager.Instance.OrNull()?.Replay(lesson) != true) TapOnTaskListSocket.Tap();
    }

    public BlobSaveDictionary GetBlobDataToSave() => new() { { LastViewed, _lastViewed } };

    public void RestoreFromBlobData(JsonMap data) => _lastViewed = OrvaneUtil.GetOrDefault(data, LastViewed, 0L);

    protected override void OnCreated()
    {
        base.OnCreated();
        ProtoExpressionInit();
        StatManager.OnStatSessionEvent += TrackSession;
        SocketManager.SocketObjectVisualChanged += OnSocketChanged;
        FactoryRevealManager.FactoryRevealChanged += OnRevealChanged;
        GameNotifications.OnRoomScenesLoadComplete.Subscribers += OnRoomLoaded;
    }

    protected override void OnDestroyed()
    {
        StatManager.OnStatSessionEvent -= TrackSession;
        SocketManager.SocketObjectVisualChanged -= OnSocketChanged;
        FactoryRevealManager.FactoryRevealChanged -= OnRevealChanged;
        GameNotifications.OnRoomScenesLoadComplete.Subscribers -= OnRoomLoaded;
    }

    private static IEnumerator GoToRoomOf(ProtoSocket? socket)
    {
        if (socket?.ProtoSocketZone is { } zone
            && RoomManager.Instance.OrNull() is { } rooms
            && rooms.GetRoomIndexForZone(zone.id) != rooms.GetCurrentRoomIndex())
            yield return rooms.GoToZoneCr(zone.id);
    }

    /// <summary>
    /// The finds come first, then a puzzle that nobody has tried, then the spots and secrets of the room; what is about a secret begins with those.
    /// </summary>
    private static int RankOf(MarzelTaskContainer task) => task.Data switch
    {
        ProtoFactoryReveal when IsAboutSecrets => -1,
        ProtoDiscoverable => 0,
        { id: FirstPuzzle } => 1,
        { id: PuzzleAgain } => 4,
        _ => task.IsInRoom ? 2 : 3,
    };

    private static bool IsAboutSecrets =>
        UIStateManager.Instance.OrNull()?.CurrentState.OrNull() is MapHUDMenuUIState { SortingTask: MapHUDMenuUIState.TaskSorting.sortingTaskReveal };

    private static List<ProtoData> Candidates() =>
        [.. SocketManager.Instance.OrNull()?.GetNextUnlockableSockets(includeAnyGroupDependent: false) ?? [], .. Secrets()];

    /// <summary>What waits to be opened in the room that is being furnished. A menu that is about secrets has the oldest one of the house, too.</summary>
    private static IEnumerable<ProtoFactoryReveal> Secrets()
    {
        var open = OpenSecrets();
        var zone = SocketManager.Instance.OrNull()?.GetLastUnlockedZoneDataWithProtoData()?.zoneNumber;
        var oldest = IsAboutSecrets ? open.MinBy(static secret => secret.Zone).Reveal : null;
        return open.Where(secret => secret.Reveal == oldest || secret.Zone == zone).Select(static secret => secret.Reveal);
    }

    private static List<(ProtoFactoryReveal Reveal, int Zone)> OpenSecrets() => FactoryRevealManager.Instance.OrNull() is not { } reveals ? [] :
    [
        .. from id in reveals.GetUnlockedFactoryReveals()
        where reveals.GetFactoryRevealState(id) != FactoryRevealManager.State.Complete
        let reveal = JXProtoDatabase.GetDataByTypeAndId<ProtoFactoryReveal>(id)
        let place = JXProtoDatabase.GetDataByTypeAndId<ProtoSocket>(reveal?.parentSocketId)
        where place != null
        select (reveal, place.zoneNum),
    ];

    /// <summary>One at a time, the last that has turned up.</summary>
    private static void AddFind(List<MarzelTaskContainer> tasks, bool viewing)
    {
        if (!DiscoverablesManager.IsDiscoverablesFeatureEnabled
            || DiscoverablesManager.Instance.OrNull()?.AvailableDiscoverables.LastOrDefault() is not { } find)
            return;
        tasks.Add(new(find, DiscoverablesManager.NewDiscoverableToggle));
        if (viewing) DiscoverablesManager.NewDiscoverableToggle = false;
    }

    /// <summary>It has been seen leaving, or belongs to a room that is finished.</summary>
    private static bool IsOver(MarzelTaskContainer task) => task.IsComplete
        || SocketManager.Instance.OrNull()?.GetLastUnlockedZoneDataWithProtoData() is { } zone && task.SocketData?.zoneNum < zone.zoneNumber;

    /// <summary>What is no longer to be done is done.</summary>
    private void LookThrough(List<ProtoData> candidates)
    {
        foreach (var task in _tasks ?? [])
        {
            var isLeft = candidates.Exists(candidate => candidate == task.Data
                || _previouslyViewed && candidate is ProtoSocket { HasStages: true } next && next.stageKey == (task.Data as ProtoSocket)?.stageKey);
            if (isLeft) task.UpdateData();
            else task.MarkCompleted();
        }
    }

    private void OnSocketChanged(SocketObject spot, SocketObject.EVisibleState state, bool onStart, bool isNewlyAffordableMoment)
    {
        if (state == SocketObject.EVisibleState.Unlocked_NewlyAffordable || onStart && state == SocketObject.EVisibleState.Unlocked_CanAfford)
            UpdateCurrentTasks(false, onStart);
        else if (state is SocketObject.EVisibleState.Purchased or SocketObject.EVisibleState.Filled) ForgetNews(spot.ProtoSocketData);
    }

    /// <summary>What the player has bought is no news to him.</summary>
    private void ForgetNews(ProtoSocket? bought)
    {
        if (_tasks?.Find(task => task.IsNew && task.Data == bought) is not { } task) return;
        task.UpdateData();
        ShouldShowBadge--;
    }

    private void OnRevealChanged(string? revealId)
    {
        if (FactoryRevealManager.Instance.OrNull()?.GetFactoryRevealState(revealId) == FactoryRevealManager.State.Unlocked) UpdateCurrentTasks(false, false);
    }

    private void OnRoomLoaded(object? sender, EventArgs args)
    {
        var open = _waitingForRoom;
        _waitingForRoom = null;
        if (open != null && JXQuestManager.Instance.OrNull()?.IsFTUEActive() == false) open();
    }
}
