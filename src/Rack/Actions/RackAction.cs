using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>
/// Something that happens to the board and takes time. It runs as a routine on the board's clock when the manager lets
/// it, and ends by completing once.
/// </summary>
public abstract class RackAction : RackRoutineHelper
{
    /// <summary>False while it waits in the queue.</summary>
    public bool enabled;

    public RackAction? ParentAction;

    /// <summary>Those that it has queued and that haven't completed, in their order.</summary>
    public List<RackAction> ChildActions
    {
        get
        {
            var children = new List<RackAction>();
            for (var child = _firstChild; child != null; child = child._next) children.Add(child);
            return children;
        }
    }

    /// <summary>While it is the last active action, all that are pushed wait for it.</summary>
    public bool IsBlocking;

    /// <summary>False while it is active and only waits for its turn: nobody then waits for it.</summary>
    public virtual bool HasBegun => true;

    public bool IsSetup;
    public bool WasDestroyed;

    /// <summary>Where it is counted while it is active.</summary>
    internal int ClassNumber { get; set; }

    protected Rack rack { get; private set; } = null!;
    protected RackActionManager _actionMgr => rack.ActionManager;

    private RackAction? _firstChild;
    private RackAction? _lastChild;

    /// <summary>Its siblings.</summary>
    private RackAction? _previous;
    private RackAction? _next;

    internal void Join(Rack board) => rack = board;

    public virtual void Destroy()
    {
        StopAllRoutines();
        WasDestroyed = true;
    }

    /// <summary>Once, before it runs.</summary>
    protected virtual void Setup() => IsSetup = true;

    /// <summary>Once, as it is queued, before any other action can begin.</summary>
    internal virtual void Prepare() { }

    /// <summary>Reads its parameters, in the order in which its class queues them.</summary>
    public virtual void InitParams(object?[] args) { }

    /// <summary>False when there is nothing to do: it then completes without running.</summary>
    public virtual bool CanBeExecuted() => true;

    public virtual void DoActionSetup()
    {
        if (IsSetup) return;
        Setup();
        IsSetup = true;
    }

    /// <summary>Its work. It ends with <see cref="OnActionComplete"/>.</summary>
    protected virtual IEnumerator DoAction()
    {
        OnActionComplete();
        yield break;
    }

    /// <summary>
    /// The same, for actions of which there are many and that often have nothing to wait for: they then need no routine. False when it takes time, and
    /// nothing has been done.
    /// </summary>
    protected virtual bool TryDoAtOnce() => false;

    /// <summary>For actions that wait once and need no routine for it: <see cref="OnWaited"/> follows after that time.</summary>
    protected void WaitFor(float seconds) => new Pause(this, seconds);

    protected virtual void OnWaited() { }

    /// <summary>Only who says so hears of the others that begin and complete.</summary>
    public virtual bool WatchesOthers => false;

    /// <summary>Another action begins. A handler only watches: it starts and ends none.</summary>
    public virtual void OnNotifyActionBegin(RackAction action) { }

    /// <summary>Takes it out of the tree, where its children move up, and out of the manager, which may start others at once.</summary>
    public virtual void OnActionComplete() => Leave();

    /// <summary>Whatever went wrong in it, before, while or after it ran: nobody waits for it any longer.</summary>
    internal void EndAfterError()
    {
        if (WasDestroyed) return;
        try
        {
            OnActionComplete();
        }
        catch (Exception error)
        {
            StageLog.Error($"{GetType().Name} failed once more when it was ended.", error);
            Leave();
        }
        finally
        {
            WasDestroyed = true;
        }
    }

    private void Leave()
    {
        ParentAction?.RemoveDirectChild(this);
        while (_firstChild is { } child)
        {
            RemoveDirectChild(child);
            child.ParentAction = ParentAction;
            ParentAction?.AddDirectChild(child);
        }

        if (_actionMgr.Exists()) _actionMgr.CompleteAndDestroyAction(this);
    }

    /// <summary>An action completes, perhaps this one. A handler only watches.</summary>
    public virtual void OnNotifyActionComplete(RackAction action) { }

    public void Start()
    {
        StopAllRoutines();
        WasDestroyed = false;
        if (!TryDoAtOnce()) StartRoutine(DoAction());
    }

    /// <summary>The manager hosts it: it goes on when the action has completed, until it ends by itself.</summary>
    public new CustomRoutine? StartRoutine(IEnumerator? routine)
    {
        var started = rack.Exists() && rack.ActionManager.Exists() ? rack.ActionManager.StartRoutine(routine) : base.StartRoutine(routine);
        if (started is { HasEnded: true, Error: not null }) EndAfterError();
        else started?.Owner = this;
        return started;
    }

    public void AddDirectChild(RackAction action)
    {
        action._previous = _lastChild;
        if (_lastChild == null) _firstChild = action;
        else _lastChild._next = action;
        _lastChild = action;
    }

    public void RemoveDirectChild(RackAction action)
    {
        if (action._previous == null && action != _firstChild) return;
        if (action._previous == null) _firstChild = action._next;
        else action._previous._next = action._next;
        if (action._next == null) _lastChild = action._previous;
        else action._next._previous = action._previous;
        (action._previous, action._next) = (null, null);
    }

    protected bool HasChild(Predicate<RackAction> fits)
    {
        for (var child = _firstChild; child != null; child = child._next)
            if (fits(child)) return true;
        return false;
    }

    /// <summary>Whether the other action stands below this one.</summary>
    public bool IsActionAnAncestor(RackAction action)
    {
        for (var above = action.ParentAction; above != null; above = above.ParentAction)
            if (above == this) return true;
        return false;
    }

    /// <summary>No action is active that began after this one.</summary>
    protected bool IsTopMost => !_actionMgr.Exists() || _actionMgr.IsTopMostAction(this);

    /// <summary>Until no action is active that began after this one.</summary>
    protected RoutineCondition WaitForAboveActionsToComplete() => new TopMost(this);

    protected static RoutineCondition WaitForActionToComplete(RackAction? action) => new Completed(action);

    protected static RoutineCondition WaitForActionsToComplete(List<RackAction?> actions) => new AllCompleted(actions);

    /// <summary>Asked in each of the routine's turns. Who waits often or long does it so, and not with steps of his own that do nothing.</summary>
    protected static RoutineCondition WaitUntil(Func<bool> isMet) => new Asked(isMet);

    private sealed class Pause(RackAction action, float seconds) : WaitForSeconds(seconds)
    {
        protected override void OnDue()
        {
            if (action.WasDestroyed) return;
            try
            {
                action.OnWaited();
            }
            catch (Exception error)
            {
                StageLog.Error($"{action.GetType().Name} failed and was ended.", error);
                action.EndAfterError();
            }
        }
    }

    private sealed class TopMost(RackAction action) : RoutineCondition
    {
        public override bool IsMet => action.IsTopMost;
    }

    private sealed class Asked(Func<bool> isMet) : RoutineCondition
    {
        public override bool IsMet => isMet();
    }

    private sealed class Completed(RackAction? action) : RoutineCondition
    {
        public override bool IsMet => action is not { WasDestroyed: false };
    }

    private sealed class AllCompleted(List<RackAction?> actions) : RoutineCondition
    {
        public override bool IsMet => !actions.Exists(static action => action is { WasDestroyed: false });
    }
}
