/// <summary>The stack of game states. The top one is current: it says which HUD is shown and gets the gestures.</summary>
public class JXGameStateManager : Component
{
    private readonly List<JXGameState> _gameStates = []; // the last is the top
    private JXTouchManager? _touchManager;
    private Type? _lastPoppedStateType;

    public static JXGameStateManager? Instance => JXGlobals.GetManager<JXGameStateManager>();

    public JXGameState? CurrentState => PeekFromTopByIndex(0);

    private JXTouchManager? TouchManager => _touchManager.OrNull() ?? (_touchManager = JXTouchManager.Instance);

    public T PushGameState<T>() where T : JXGameState, new() => PushGameState(Object.Add<T>());

    public T PushGameState<T>(T state) where T : JXGameState
    {
        CurrentState.OrNull()?.OnExitState();
        _gameStates.Add(state);
        Enter(state);
        return state;
    }

    /// <summary>Only the last is entered now, each other one when those above it have left.</summary>
    public JXGameState? PushGameStates(IReadOnlyList<JXGameState> states)
    {
        if (states.Count == 0) return CurrentState;
        CurrentState.OrNull()?.OnExitState();
        _gameStates.AddRange(states);
        Enter(states[^1]);
        return states[^1];
    }

    public void PopGameState()
    {
        if (_gameStates.Count == 0) return;
        var state = _gameStates[^1];
        _gameStates.RemoveAt(_gameStates.Count - 1);
        _lastPoppedStateType = state.GetType();
        Leave(state);
        if (CurrentState.OrNull() is { } next) Enter(next);
        else if (TouchManager.OrNull() is { } touch && touch.CurrentListener == (IGestureListener)state && !state.Exists()) touch.CurrentListener = null;
    }

    public void PopGameState(JXGameState state)
    {
        if (CurrentState == state) PopGameState();
    }

    public void PopAllGameStates()
    {
        while (_gameStates.Count > 0) PopGameState();
    }

    /// <summary>Takes it out wherever it stands; what is on top stays untouched.</summary>
    public void RemoveStateFromStack(JXGameState state)
    {
        if (CurrentState == state) PopGameState();
        else if (_gameStates.RemoveAll(other => other == state) > 0) Leave(state);
    }

    /// <summary>The top one, if it is of that type; otherwise all of that type below it.</summary>
    public void RemoveStateFromStack<T>() where T : JXGameState
    {
        if (CurrentState is T)
        {
            PopGameState();
            return;
        }

        var removed = _gameStates.FindAll(static state => state is T);
        _gameStates.RemoveAll(static state => state is T);
        foreach (var state in removed.Distinct()) Leave(state);
    }

    /// <summary>The uppermost of that type.</summary>
    public T? GetStateFromStack<T>() where T : class => _gameStates.FindLast(static state => state is T) as T;

    public bool IsTypeInStack<T>() where T : class => GetStateFromStack<T>() != null;

    public bool IsStateInStack(JXGameState state) => _gameStates.Contains(state);

    /// <summary>0 is the top.</summary>
    public JXGameState? PeekFromTopByIndex(int index) => index < _gameStates.Count ? _gameStates[^(Math.Max(0, index) + 1)] : null;

    public Type? GetLastPoppedStateType() => _lastPoppedStateType;

    private void Enter(JXGameState state)
    {
        if (TouchManager.OrNull() is { } touch) touch.CurrentListener = state;
        state.OnEnterState();
    }

    private static void Leave(JXGameState state)
    {
        state.OnExitState();
        if (!state.isPersistent) state.Destroy();
    }
}
