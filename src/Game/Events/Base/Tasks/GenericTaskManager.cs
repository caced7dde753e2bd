/// <summary>
/// Counts what players do, for all who give jobs. What is picked, swapped and used in a level counts only when the level is won; each of it is told at once,
/// so that it can be shown. Who gave a job, and how much of it is done, its event knows itself.
/// </summary>
public partial class GenericTaskManager : Manager<GenericTaskManager>, IUserBlobCallbacks2
{
    /// <summary>
    /// The tuple asks for two kinds of job per tool, a plain one and one for OncePerLevel, so a
    /// tool added here needs two values in TaskTypes.
    /// </summary>
    private static readonly (string Tool, TaskTypes Task, TaskTypes OncePerLevel)[] _tools =
    [
        ("shovel", TaskTypes.use_pucker_punch, TaskTypes.use_pucker_punch_inLevel),
        ("rowclear", TaskTypes.use_splitter, TaskTypes.use_splitter_inLevel),
        ("plump", TaskTypes.use_plumping_beans, TaskTypes.use_plumping_beans_inLevel),
        ("basket", TaskTypes.use_gobstopper_powerup, TaskTypes.use_gobstopper_powerup_inLevel),
    ];

    /// <summary>What two specials count as. Where the first is used up with the second, no board tells of it by itself.</summary>
    private static readonly (RackEnums.MatchType Match, TaskTypes[] Tasks)[] _combos =
    [
        (RackEnums.MatchType.ComboPrizedFruitToSplitter, [TaskTypes.combo_beam_bubble]),
        (RackEnums.MatchType.ComboSeekerToSplitter, [TaskTypes.combo_beam_rocket]),
        (RackEnums.MatchType.ComboBarrelToSplitter, [TaskTypes.combo_beam_gobstopper]),
        (RackEnums.MatchType.ComboPaintToSplitter, [TaskTypes.combo_beam_colorsplash]),
        (RackEnums.MatchType.ComboSeekerToSeeker, [TaskTypes.combo_rocket_rocket, TaskTypes.collect_rocket]),
        (RackEnums.MatchType.ComboSeekerToPrizedFruit, [TaskTypes.combo_bubble_rocket, TaskTypes.collect_bubble]),
        (RackEnums.MatchType.ComboSeekerToBarrel, [TaskTypes.combo_gobstopper_rocket, TaskTypes.collect_gobstopper]),
        (RackEnums.MatchType.ComboSeekerToPaint, [TaskTypes.combo_rocket_colorsplash, TaskTypes.collect_colorsplash]),
        (RackEnums.MatchType.ComboPrizedFruitToPrizedFruit, [TaskTypes.combo_bubble_bubble]),
        (RackEnums.MatchType.ComboBarrelToPrizedFruit, [TaskTypes.combo_gobstopper_bubble]),
        (RackEnums.MatchType.ComboPaintToPrizedFruit, [TaskTypes.combo_bubble_colorsplash]),
        (RackEnums.MatchType.ComboBarrelToBarrel, [TaskTypes.combo_gobstopper_gobstopper, TaskTypes.collect_gobstopper]),
        (RackEnums.MatchType.ComboPaintToBarrel, [TaskTypes.combo_gobstopper_colorsplash]),
        (RackEnums.MatchType.ComboPaintToPaint, [TaskTypes.combo_colorsplash_colorsplash, TaskTypes.collect_colorsplash]),
    ];

    /// <summary>
    /// The least number of moves left at which GetBlobDataToSave also notes win_with_moves_left.
    /// </summary>
    private const int MovesOfAnEarlyWin = 2;

    /// <summary>Of this level, in the order in which it began.</summary>
    private readonly OrderedDictionary<TaskTypes, int> _progress = [];
    private readonly Dictionary<TaskTypes, int> _removed = [];
    private readonly HashSet<TaskTypes> _toolsUsed = [];
    /// <summary>
    /// OnStars and OnFinalScore both lead to the same check of the score; this flag keeps
    /// beat_marzel from being told by each of them.
    /// </summary>
    private bool _hasBeatenMarzel;
    private bool _isInLevel;
    /// <summary>
    /// Once true, GetBlobDataToSave no longer adds the moves still to come and writes only what
    /// _progress holds.
    /// </summary>
    private bool _hasBonusBegun;

    /// <summary>So much of a job is done.</summary>
    public static event Action<TaskTypes, int>? EventTaskDone;
    /// <summary>
    /// JobEvent_ActiveState hears this and adds the value to its event's jobs. Where that changes a
    /// job of a kind outside of levels, it saves at once, so a single call here can cause a save.
    /// </summary>
    public static void RaiseEventTaskDone(TaskTypes taskType, int value) => EventTaskDone.Tell(taskType, value);

    /// <summary>So much will be done if the level is won, and where on the screen it happened.</summary>
    public static event Action<TaskTypes, int, Vector3>? EventSpawnToaster;
    /// <summary>
    /// This only raises the amount shown for an open job, which JobEvent_ActiveState sets back to 0
    /// at the level's results. For the job itself to advance, the same amount must also go through
    /// RaiseEventTaskDone.
    /// </summary>
    public static void RaiseEventSpawnToaster(TaskTypes taskType, int value, Vector3 toolTipPos) => EventSpawnToaster.Tell(taskType, value, toolTipPos);

    /// <summary>
    /// Writes the counts under the names of their TaskTypes, and adds what the moves left would
    /// bring. That addition goes into the section alone and leaves _progress as it is, so saving
    /// several times in a level doesn't pile the moves up.
    /// </summary>
    public BlobSaveDictionary GetBlobDataToSave()
    {
        var section = new BlobSaveDictionary();
        foreach (var (task, count) in _progress) section.AddGathered($"{task}", count);
        // A save_moves already in _progress, for instance one that was restored, has been written
        // by the loop above and must not be joined by a second count from MovesToCome. With no
        // level count, or with 0 moves, there is nothing to add either.
        if (_hasBonusBegun || _progress.ContainsKey(TaskTypes.save_moves) || GatheredInLevel.MovesToCome is not (> 0 and var moves)) return section;
        section.AddGathered($"{TaskTypes.save_moves}", moves);
        // With 3 moves to come the section gets save_moves 3 and win_with_moves_left 1; with 1
        // move it gets save_moves 1 alone.
        if (moves >= MovesOfAnEarlyWin) section.AddGathered($"{TaskTypes.win_with_moves_left}", 1);
        return section;
    }

    /// <summary>
    /// Replaces the level's counts with the saved ones. Keys are matched by name, so renaming a
    /// member of TaskTypes makes counts saved under its old name drop out silently.
    /// </summary>
    public void RestoreFromBlobData(JsonMap data)
    {
        // Without this, counts from before the restore would stay beside the saved ones.
        _progress.Clear();
        foreach (var task in data.Keys)
            if (Enum.TryParse<TaskTypes>(task, out var type)) _progress[type] = OrvaneUtil.GetOrDefault(data, task, 0);
    }

    /// <summary>
    /// The events are static and outlive this manager, so each subscription here needs its
    /// counterpart in OnDestroyed. One left behind would count the same deed twice after the next
    /// manager is created.
    /// </summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        Listen(RackNotifications.Shown);
        GameNotifications.EventFinalCalculatedScore += OnFinalScore;
        GameNotifications.EventStarsUpdated += OnStars;
        GameNotifications.OnGoldenTicketRushWon += OnRushWon;
        GameNotifications.FudgeLayerCompleted += OnLayerCompleted;
        GameNotifications.EventCandySpent += OnCandySpent;
        GameNotifications.OnCommunityLifeRequested += OnLifeRequested;
        GameNotifications.OnLeaguesBoosterPurchased += OnBoosterPurchased;
        GameNotifications.EventLeaguePointsModified += OnLeaguePoints;
        GameNotifications.SugarMachineAnimationsEvent += OnSugarMachine;
        GameNotifications.AdWatched += OnAdWatched;
        GameNotifications.PowerupUsed += OnToolUsed;
        SocketManager.SocketPurchased += OnSocketPurchased;
        OrderBoardProgressManager.EventObDialogStarSinked += OnOrderPaid;
    }

    protected override void OnDestroyed()
    {
        StopListening(RackNotifications.Shown);
        GameNotifications.EventFinalCalculatedScore -= OnFinalScore;
        GameNotifications.EventStarsUpdated -= OnStars;
        GameNotifications.OnGoldenTicketRushWon -= OnRushWon;
        GameNotifications.FudgeLayerCompleted -= OnLayerCompleted;
        GameNotifications.EventCandySpent -= OnCandySpent;
        GameNotifications.OnCommunityLifeRequested -= OnLifeRequested;
        GameNotifications.OnLeaguesBoosterPurchased -= OnBoosterPurchased;
        GameNotifications.EventLeaguePointsModified -= OnLeaguePoints;
        GameNotifications.SugarMachineAnimationsEvent -= OnSugarMachine;
        GameNotifications.AdWatched -= OnAdWatched;
        GameNotifications.PowerupUsed -= OnToolUsed;
        SocketManager.SocketPurchased -= OnSocketPurchased;
        OrderBoardProgressManager.EventObDialogStarSinked -= OnOrderPaid;
    }

    // Outside of levels

    private static void OnRushWon() => RaiseEventTaskDone(TaskTypes.win_gt_rush, 1);
    /// <summary>
    /// Which layer it was doesn't matter; each one completed counts as 1.
    /// </summary>
    private static void OnLayerCompleted(int layer) => RaiseEventTaskDone(TaskTypes.complete_fudge_layer, 1);
    private static void OnLifeRequested() => RaiseEventTaskDone(TaskTypes.request_community_life, 1);
    private static void OnBoosterPurchased() => RaiseEventTaskDone(TaskTypes.activate_leagues_booster, 1);
    private static void OnLeaguePoints(int points) => RaiseEventTaskDone(TaskTypes.collect_leagues_points, points);
    private static void OnAdWatched() => RaiseEventTaskDone(TaskTypes.watch_ad, 1);
    /// <summary>
    /// The event brings only the socket's id, so the stars are looked up as its cost; without a
    /// SocketManager the amount told is 0.
    /// </summary>
    private static void OnSocketPurchased(string socketId) =>
        RaiseEventTaskDone(TaskTypes.invest_stars_in_factory, SocketManager.Instance.OrNull()?.GetSocketCost(socketId) ?? 0);

    /// <summary>
    /// Orders and sockets feed the same kind of job, here with the stars given directly by the
    /// event.
    /// </summary>
    private static void OnOrderPaid(int stars) => RaiseEventTaskDone(TaskTypes.invest_stars_in_factory, stars);

    /// <summary>
    /// The event also comes with startMachine false, which counts for nothing.
    /// </summary>
    private static void OnSugarMachine(bool startMachine, int machineId)
    {
        if (startMachine) RaiseEventTaskDone(TaskTypes.activate_sugar_machine, 1);
    }

    /// <summary>
    /// One spending serves two kinds of job: 50 candies tell 1 redeem and 50 candies spent.
    /// </summary>
    private static void OnCandySpent(int candyCount)
    {
        RaiseEventTaskDone(TaskTypes.make_candyMan_redeems, 1);
        RaiseEventTaskDone(TaskTypes.spend_candyman_candies, candyCount);
    }

    private void OnStars(int stars)
    {
        RaiseEventTaskDone(TaskTypes.earn_stars, stars);
        // The stars don't carry the score, so it is read from the rack; without a rack only the
        // stars count.
        if (GameSession.Rack.OrNull() is { } rack) OnFinalScore(rack.Score);
    }

    /// <summary>
    /// Tells beat_marzel once the points reach the last of the level's star goals. With goals of
    /// 1000, 2000 and 3000, 2999 points return early and 3000 count.
    /// </summary>
    private void OnFinalScore(int points)
    {
        // The list pattern also fails for a missing rack and for null or empty goals, so goal has
        // a value whenever it is compared.
        if (_hasBeatenMarzel || GameSession.Rack.OrNull()?.RackDef.StarGoals is not [.., var goal] || points < goal) return;
        // Set before the event is raised, so a listener that leads back here finds it done
        // already.
        _hasBeatenMarzel = true;
        RaiseEventTaskDone(TaskTypes.beat_marzel, 1);
    }
}
