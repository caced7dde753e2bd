namespace CoreRack;

/// <summary>The board's states, one on top of the other. Only the top one lives, unless several were pushed together.</summary>
public sealed class RackStateManager : RackBehaviour
{
    /// <summary>A state that was covered by a single push is gone, and its place stays.</summary>
    private readonly List<RackState> _states = [];

    public RackState? CurrentState => _states.Count > 0 ? _states[^1].OrNull() : null;

    public T CreateState<T>() where T : RackState, new() => Object.Add<T>();

    public T PushState<T>() where T : RackState, new()
    {
        Leave();
        return Enter(CreateState<T>());
    }

    /// <summary>Enters only the last of them; the one before is left and stays.</summary>
    public RackState? PushStates(List<RackState> states)
    {
        if (states.Count == 0) return CurrentState;
        CurrentState.OrNull()?.OnExitState();
        _states.AddRange(states);
        states[^1].OnEnterState();
        return states[^1];
    }

    public RackState? PopState()
    {
        if (_states.Count == 0) return null;
        var popped = _states[^1].OrNull();
        _states.RemoveAt(_states.Count - 1);
        popped.OrNull()?.OnExitState();
        if (popped.Exists() && !popped.isPersistent) popped.Destroy();
        CurrentState.OrNull()?.OnEnterState();
        return popped;
    }

    public RackState? PopState(RackState state) => state == CurrentState ? PopState() : null;

    public RackState? RemoveStateFromStack(RackState state)
    {
        if (state == CurrentState) return PopState();
        if (!_states.Remove(state)) return null;
        state.OnExitState();
        return state;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        foreach (var state in _states)
            if (state.Exists()) state.Destroy();
        _states.Clear();
    }

    /// <summary>At once, so that there is never more than one of a class.</summary>
    private void Leave()
    {
        if (CurrentState.OrNull() is not { } left) return;
        left.OnExitState();
        left.DestroyNow();
    }

    private T Enter<T>(T state) where T : RackState
    {
        _states.Add(state);
        state.OnEnterState();
        return state;
    }
}
