using System.Collections;
using System.Globalization;

/// <summary>
/// Beside the way through the levels lie secrets of the house: something stands in a room and won't open, until a few levels of its own are won. This knows how
/// far the player is with each, and remembers it.
/// </summary>
public partial class FactoryRevealManager : Manager<FactoryRevealManager>, IUserBlobCallbacks2
{
    public enum State
    {
        Locked = 0,

        /// <summary>It could be opened, but a script is to show it first.</summary>
        AlmostUnlocked = 1,

        Unlocked = 2,

        /// <summary>All its levels are won.</summary>
        Ready = 3,

        /// <summary>It is being opened before the player's eyes.</summary>
        Triggered = 4,

        AlmostComplete = 5,
        Complete = 6,
    }

    private const int FirstLevel = 10000, LastLevel = 19999;
    private const float Won = .5f; // stars

    private readonly List<string> _unlockedFactoryReveals = [];
    private readonly List<string> _triggeredFactoryReveals = [];
    private readonly List<string> _almostCompleteFactoryReveals = [];
    private readonly List<string> _completeFactoryReveals = [];
    private bool _dirtyState = true;
    private string _lastPlayedFactoryRevealId = "";
    private string _lastPlayedLevelName = "";

    /// <summary>The id of the one that has changed; none when any may have.</summary>
    public static event Action<string?>? FactoryRevealChanged;

    public bool LastPlayedFactoryReveal => _lastPlayedFactoryRevealId.Length > 0;

    public bool IsPlayingFactoryRevealLevel => _lastPlayedLevelName.Length > 0 && GameSession.Rack.OrNull()?.RackDef.Level?.name == _lastPlayedLevelName;

    /// <summary>Its levels have numbers of their own.</summary>
    public static bool IsFactoryRevealLevel(string? levelName) =>
        int.TryParse(levelName, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number is >= FirstLevel and <= LastLevel;

    public static ProtoFactoryReveal? GetFactoryRevealFromLevelName(string? levelName) => !IsFactoryRevealLevel(levelName) ? null
        : All().FirstOrDefault(reveal => HasLevel(reveal.regionIdDrag, levelName) || HasLevel(reveal.regionIdSwap, levelName));

    public static ProtoRegion? GetFactoryRevealRegion(string? revealId) => JXProtoDatabase.GetDataByTypeAndId<ProtoRegion>(Find(revealId)?.regionIdSwap);

    public void RaiseFactoryRevealChanged(string? revealId) => FactoryRevealChanged.Tell(revealId);

    /// <summary>How far it is. Asking may unlock it; with <paramref name="notify"/> everybody hears of that.</summary>
    public State GetFactoryRevealState(string? revealId, bool notify = false)
    {
        if (revealId == null || _completeFactoryReveals.Contains(revealId)) return revealId == null ? State.Locked : State.Complete;
        if (Find(revealId) is not { } reveal
            || GetFactoryRevealRegion(revealId)?.levels is not [var first, ..] levels
            || levels[^1]?.name is not { Length: > 0 } last)
            return State.Locked;
        if (GameProgressManager.Instance.OrNull() is not { } progress) return State.Locked;
        var isDone = progress.GetLevelStars(last) >= Won;
        if (!_unlockedFactoryReveals.Contains(revealId))
        {
            if (SocketManager.Instance.OrNull()?.GetSocketData(reveal.parentSocketId) is not { } parent
                || !parent.InState(ProtoSocket.ESocketState.Active, false)
                || progress.GetLastUnlockedLevel() is not { } reached || reached.levelNum < reveal.levelThreshold) return State.Locked;
            if (WaitsForScript(reveal, parent, progress.GetLevelStars(first.name)))
            {
                if (notify) RaiseFactoryRevealChanged(revealId);
                return State.AlmostUnlocked;
            }

            _unlockedFactoryReveals.Add(revealId);
            JXGameManager.RequestSaveUserBlob();
            if (notify) RaiseFactoryRevealChanged(revealId);
            if (!isDone && TransitionManager.Instance.OrNull() is { IsRoomState: true }) _queuedDialog.Start(QueueRevealDialog(revealId), this);
        }

        if (!isDone) return State.Unlocked;
        if (_almostCompleteFactoryReveals.Contains(revealId)) return State.AlmostComplete;
        return _triggeredFactoryReveals.Contains(revealId) ? State.Triggered : State.Ready;
    }

    public List<string> GetUnlockedFactoryReveals() => [.. _unlockedFactoryReveals];

    /// <summary>What it will give, without drawing it yet.</summary>
    public static List<ProtoLootDrop> GetFactoryRevealRewards(string? revealId) =>
        Find(revealId)?.lootTableId is { } table ? LootTableManager.Instance.OrNull()?.PeekDoobers(table) ?? [] : [];

    /// <summary>The one of its levels whose turn it is.</summary>
    public static bool GetFactoryRevealSideLevel(string? revealId, out ProtoArcadeLevel? level)
    {
        level = GetFactoryRevealRegion(revealId) is { } region ? GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelForRegion(region, false) : null;
        return level != null;
    }

    public static void UnlockFactoryRevealFirstLevel(string? revealId)
    {
        if (GetFactoryRevealRegion(revealId)?.levels is not [{ name: { } first }, ..]
            || GameProgressManager.Instance.OrNull() is not { } progress
            || progress.GetLevelUnlocked(first))
            return;
        progress.AddDefaultProgressLevelData(first);
        progress.SetUnlockStatus(first, true);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>When the player comes home from that level, he finds himself where he left.</summary>
    public void PlayFactoryRevealLevel(ProtoFactoryReveal reveal, ProtoArcadeLevel level) =>
        (_lastPlayedFactoryRevealId, _lastPlayedLevelName) = (reveal.id, level.name ?? "");

    // How it is opened, step by step

    public void StartFactoryRevealFTUE(ProtoFactoryReveal reveal)
    {
        var quests = JXQuestManager.Instance.OrNull();
        if (!string.IsNullOrEmpty(reveal.ftueId)) quests.OrNull()?.ResetQuest(reveal.ftueId);
        if (!_triggeredFactoryReveals.Contains(reveal.id)) _triggeredFactoryReveals.Add(reveal.id);
        RaiseFactoryRevealChanged(reveal.id);
        if (!string.IsNullOrEmpty(reveal.ftueId)) quests.OrNull()?.ProcessQuestNow(reveal.ftueId);
    }

    /// <summary>Marzel may be explaining something just now: the player has asked all the same.</summary>
    public IEnumerator StartAfterLesson(ProtoFactoryReveal reveal)
    {
        while (FTUEManager.AnyFTUEActive) yield return null;
        if (GetFactoryRevealState(reveal.id) == State.Ready) StartFactoryRevealFTUE(reveal);
    }

    public void AlmostCompleteRevealFTUE(string revealId)
    {
        if (!_almostCompleteFactoryReveals.Contains(revealId)) _almostCompleteFactoryReveals.Add(revealId);
        RaiseFactoryRevealChanged(revealId);
        HUDTween.RaiseTween(HUDTweenType.disperse);
    }

    /// <summary>Its rewards are the player's. False if they have been before.</summary>
    public bool CompleteFactoryReveal(string revealId)
    {
        if (_completeFactoryReveals.Contains(revealId)) return false;
        _completeFactoryReveals.Add(revealId);
        _unlockedFactoryReveals.Remove(revealId);
        RaiseFactoryRevealChanged(revealId);
        HUDTween.RaiseReset(HUDTweenType.disperse);
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ProtoExpressionInit();
        QLoc.GetCustomKey = WordToPlayer;
        SocketManager.SocketChanged.Subscribers += OnSocketChanged;
        GameNotifications.LevelUnlocked += OnLevelUnlocked;
        VarioManager.OnNewExperimentOverrides += OnNewExperiments;
        GameNotifications.StartRoomState += OnStartRoomState;
        GameNotifications.OnStarSinkProcessStarted += OnStarSinkProcessStarted;
        RackNotifications.Shown.StartLevel += OnStartLevel;
    }

    protected override void OnFrame()
    {
        if (!_dirtyState) return;
        _dirtyState = false;
        foreach (var reveal in All()) GetFactoryRevealState(reveal.id, true);
    }

    protected override void OnDestroyed()
    {
        QLoc.GetCustomKey = null;
        SocketManager.SocketChanged.Subscribers -= OnSocketChanged;
        GameNotifications.LevelUnlocked -= OnLevelUnlocked;
        VarioManager.OnNewExperimentOverrides -= OnNewExperiments;
        GameNotifications.StartRoomState -= OnStartRoomState;
        GameNotifications.OnStarSinkProcessStarted -= OnStarSinkProcessStarted;
        RackNotifications.Shown.StartLevel -= OnStartLevel;
    }

    private void OnNewExperiments() => RaiseFactoryRevealChanged(null);

    private static IEnumerable<ProtoFactoryReveal> All() =>
        JXProtoDatabase.GetDataByType<ProtoFactoryReveal>(true)?.Values ?? Enumerable.Empty<ProtoFactoryReveal>();

    private static ProtoFactoryReveal? Find(string? revealId) => JXProtoDatabase.GetDataByTypeAndId<ProtoFactoryReveal>(revealId);

    private static bool HasLevel(string? regionId, string? levelName) =>
        JXProtoDatabase.GetDataByTypeAndId<ProtoRegion>(regionId)?.levels is { } levels && Array.Exists(levels, level => level.name == levelName);

    /// <summary>A script shows it first, unless the player has gone past it already.</summary>
    private static bool WaitsForScript(ProtoFactoryReveal reveal, ProtoSocket parent, float starsOfFirst) =>
        !string.IsNullOrEmpty(reveal.unlockFtueId) && JXQuestManager.Instance.OrNull()?.GetQuest(reveal.unlockFtueId) is { } quest
            && (quest.IsActive || quest.IsIdle && starsOfFirst < Won && !parent.HasActiveChild);

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        Register("isRevealUnlocked", static (manager, id) => manager.GetFactoryRevealState(id) == State.Unlocked);
        Register("shouldStartRevealUnlockSequence", static (manager, id) => manager.GetFactoryRevealState(id) == State.AlmostUnlocked);
        Register("shouldStartRevealSequence", static (manager, id) =>
            JXQuestManager.Instance.OrNull()?.GetQuest(Find(id)?.ftueId) is { IsActive: true }
                || manager.GetFactoryRevealState(id) is State.Triggered or State.AlmostComplete);
    }

    private static void Register(string name, Func<FactoryRevealManager, string, bool> answer) => ProtoExpression.RegisterFunction(name, "factoryRevealId",
        (_, arguments) =>
            ProtoExpression.ToObject(arguments is [string id] && Instance.OrNull() is { } manager && answer(manager, id)));

    private void OnSocketChanged(object? sender, SocketChangedEventArgs change) => _dirtyState = true;

    private void OnLevelUnlocked(string level) => _dirtyState = true;
}
