namespace CoreRack;

/// <summary>
/// Decides when actions run: at once, beside those that run already, or behind one that blocks. It hosts their routines
/// and ends them with the board.
/// </summary>
public sealed partial class RackActionManager : RackPart
{
    private readonly List<RackAction> _activeActions = [];
    private readonly List<RackAction> _queuedActions = [];

    /// <summary>By the number of their exact class.</summary>
    private int[] _activeActionClassCount = new int[64];

    /// <summary>Those of the active ones that want to hear of others.</summary>
    private readonly List<RackAction> _watchers = [];

    private bool shuttingDown;

    /// <summary>Nothing begins any more: the bonus is skipped, or the level is left.</summary>
    public bool IsShuttingDown => shuttingDown || !this.Exists();

    /// <summary>What is pushed now needn't wait.</summary>
    public bool RunsAtOnce => !shuttingDown && _queuedActions.Count == 0 && (_activeActions.Count == 0 || !_activeActions[^1].IsBlocking);

    /// <summary>In the order in which they began; the last is the top-most.</summary>
    public List<RackAction> activeActions => _activeActions;

    public List<RackAction> queuedActions => _queuedActions;

    /// <summary>
    /// It runs as soon as nothing blocks it: <c>actions.Queue(new RackActionExecuteSwap(from, to))</c>. Null when the board is going. What only data name is
    /// made by <see cref="ConstructAction{T}"/>.
    /// </summary>
    public T? Queue<T>(T action, RackAction? parent = null, bool isBlocking = false) where T : RackAction
    {
        if (!this.Exists() || shuttingDown) return null;
        action.Join(rack);
        (action.ParentAction, action.IsBlocking) = (parent, isBlocking);
        parent?.AddDirectChild(action);
        action.Prepare();
        return PushAction(action) == null ? null : action;
    }

    public T? ConstructAction<T>(RackAction? parent, bool isBlocking, params object?[]? args) where T : RackAction, new()
    {
        if (!this.Exists() || shuttingDown) return null;
        var action = new T { ParentAction = parent, IsBlocking = isBlocking };
        action.Join(rack);
        parent?.AddDirectChild(action);
        if (args is { Length: > 0 }) action.InitParams(args);
        return action;
    }

    public T? QueueAction<T>(RackAction? parent, params object?[]? args) where T : RackAction, new() =>
        PushAction(ConstructAction<T>(parent, false, args)) as T;

    public T? QueueBlockingAction<T>(RackAction? parent, params object?[]? args) where T : RackAction, new() =>
        PushAction(ConstructAction<T>(parent, true, args)) as T;

    public RackAction? PushAction(RackAction? action)
    {
        if (action == null || shuttingDown) return null;
        if (RackInputLog.IsTracing) rack.InputLog.OrNull()?.RecordAction(action, false);
        if (RunsAtOnce)
        {
            ActivateAction(action);
            return action;
        }

        action.enabled = false;
        _queuedActions.Add(action);
        return action;
    }

    public void ActivateAction(RackAction? action)
    {
        if (action == null || shuttingDown) return;
        if (RackInputLog.IsTracing) rack.InputLog.OrNull()?.RecordAction(action, true);
        if (_watchers.Count > 0) Notify(action, begins: true);
        _activeActions.Add(action);
        if (action.WatchesOthers) _watchers.Add(action);
        action.enabled = true;
        action.ClassNumber = TrackActionClass(action.GetType());
        try
        {
            action.DoActionSetup();
            if (action.CanBeExecuted()) action.Start();
            else action.OnActionComplete();
        }
        catch (Exception error)
        {
            StageLog.Error($"{action.GetType().Name} couldn't begin and was ended.", error);
            action.EndAfterError();
        }
    }

    public void CompleteAndDestroyAction(RackAction? action)
    {
        if (action == null || shuttingDown) return;
        var place = FindActive(action);
        if (place < 0)
        {
            if (_queuedActions.Remove(action)) action.Destroy();
            return;
        }

        if (_watchers.Count > 0) Notify(action, begins: false);
        _activeActionClassCount[action.ClassNumber]--;
        _activeActions.RemoveAt(place);
        if (_watchers.Count > 0) _watchers.Remove(action);
        if (action.IsBlocking) ReleaseQueue();
        action.Destroy();
    }

    public bool IsActionActive(RackAction? action) => FindActive(action) >= 0;

    public bool IsTopMostAction(RackAction action)
    {
        var last = _activeActions.Count - 1;
        while (last >= 0 && !_activeActions[last].HasBegun) last--;
        return last >= 0 && _activeActions[last] == action;
    }

    public RackAction? GetTopMostActiveAction() => _activeActions.Count > 0 ? _activeActions[^1] : null;

    /// <summary>Nothing waits, and at most the one who asks is active.</summary>
    public bool HasNoActions() => _queuedActions.Count == 0 && _activeActions.Count <= 1;

    public bool HasQueueActions() => _queuedActions.Count > 0;

    /// <summary>The active actions of exactly that class.</summary>
    public int GetCountActiveActions<T>() where T : RackAction =>
        ActionClasses.NumberOf(typeof(T)) is var number && number < _activeActionClassCount.Length ? _activeActionClassCount[number] : 0;

    public List<T> GetActiveActionsOfType<T>() where T : RackAction
    {
        var found = new List<T>();
        foreach (var action in _activeActions)
            if (action.GetType() == typeof(T)) found.Add((T)action);
        return found;
    }

    public T? GetTopMostActiveActionOfType<T>() where T : RackAction
    {
        for (var i = _activeActions.Count - 1; i >= 0; i--)
            if (_activeActions[i].GetType() == typeof(T)) return (T)_activeActions[i];
        return null;
    }

    /// <summary>The nearest action above the given one that is of exactly that class.</summary>
    public static T? GetParentOfType<T>(RackAction? action) where T : RackAction
    {
        for (var above = action?.ParentAction; above != null; above = above.ParentAction)
            if (above.GetType() == typeof(T)) return (T)above;
        return null;
    }

    /// <summary>One more of exactly that class is active. Who ends takes itself off the count.</summary>
    public int TrackActionClass(Type type)
    {
        var number = ActionClasses.NumberOf(type);
        if (number >= _activeActionClassCount.Length) Array.Resize(ref _activeActionClassCount, number * 2);
        _activeActionClassCount[number]++;
        return number;
    }

    protected override void OnFirstRun() => Notifications.SkipHeroMode += OnSkipHeroMode;

    protected override void OnDestroyed()
    {
        ShutDown();
        base.OnDestroyed();
    }

    /// <summary>Those that watch must not be able to stop what they watch.</summary>
    private void Notify(RackAction action, bool begins)
    {
        for (var i = 0; i < _watchers.Count; i++)
        {
            try
            {
                if (begins) _watchers[i].OnNotifyActionBegin(action);
                else _watchers[i].OnNotifyActionComplete(action);
            }
            catch (Exception error)
            {
                StageLog.Error($"{_watchers[i].GetType().Name} failed when it heard of {action.GetType().Name}.", error);
            }
        }
    }

    private int FindActive(RackAction? action)
    {
        var place = _activeActions.Count - 1;
        while (place >= 0 && _activeActions[place] != action) place--;
        return place;
    }

    private void OnSkipHeroMode()
    {
        if (shuttingDown) Notifications.SkipHeroMode -= OnSkipHeroMode;
        else ShutDown();
    }

    private void ShutDown()
    {
        shuttingDown = true;
        Notifications.SkipHeroMode -= OnSkipHeroMode;
        StopAllRoutines();
        DestroyActions();
        StopAllRoutines();
    }

    private void DestroyActions()
    {
        foreach (var action in _queuedActions.ToArray()) action.Destroy();
        foreach (var action in _activeActions.ToArray()) action.Destroy();
        _queuedActions.Clear();
        _activeActions.Clear();
        _watchers.Clear();
    }

    /// <summary>Starts what waited, up to and including the next action that blocks.</summary>
    private void ReleaseQueue()
    {
        var next = _queuedActions.FindIndex(action => action.IsBlocking);
        var released = _queuedActions.GetRange(0, next < 0 ? _queuedActions.Count : next + 1);
        _queuedActions.RemoveRange(0, released.Count);
        foreach (var action in released) ActivateAction(action);
    }
}
