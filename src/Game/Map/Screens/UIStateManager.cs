/// <summary>
/// The stack of whole screens above the map, apart from the game's states. Its bottom stands for "no screen"; while there is one above it, the
/// map and its HUD are switched off behind it.
/// </summary>
public partial class UIStateManager : WholeScreens
{
    /// <summary>Other features clear it around their screens, so that the map stays on.</summary>
    public bool _disableBackground = true;

    public SceneObject? _mapRoot;

    private readonly List<UIState> _UIStates = []; // the last is the top
    private DefaultUIState? _defaultUIState;
    private MapCameraManager? _mapCameraManager;
    private MapHudController? _mapHUDController;

    public static new UIStateManager? Instance => JXGlobals.GetManager<UIStateManager>();

    public UIState? CurrentState => _UIStates.Count > 0 ? _UIStates[^1] : null;

    public override bool AnyOpen => CurrentState is not (null or DefaultUIState);

    /// <summary>One screen is open.</summary>
    public bool IsOnLastState => _UIStates.Count == 2;

    public T PushUIState<T>() where T : UIState, new() => PushUIState(Object.Add<T>());

    public T PushUIState<T>(T state) where T : UIState
    {
        PushUIStateButDontExecute(state);
        state.OnEnterState();
        return state;
    }

    public T PushUIStateButDontExecute<T>(T state) where T : UIState
    {
        CoverCurrent();
        _UIStates.Add(state);
        return state;
    }

    /// <summary>Several at once, one above the other: only the last is entered, the others when it is left.</summary>
    public UIState? PushPPUIStates(IReadOnlyList<UIState> states)
    {
        if (states.Count == 0) return CurrentState;
        CoverCurrent();
        _UIStates.AddRange(states);
        states[^1].OnEnterState();
        return states[^1];
    }

    public void PushDefaultUIState()
    {
        if (_defaultUIState.Exists() && _UIStates.Count == 0) PushUIState(_defaultUIState);
    }

    public UIState? PopUIState()
    {
        if (CurrentState.OrNull() is not { } popped) return null;
        _UIStates.RemoveAt(_UIStates.Count - 1);
        Leave(popped);
        if (CurrentState.OrNull() is not { } next) return popped;
        next.OnEnterState();
        if (_disableBackground && next is DefaultUIState) RestoreBackground();
        return popped;
    }

    public UIState? PopUIState(UIState state) => CurrentState == state ? PopUIState() : null;

    public UIState? RemoveStateFromStack(UIState state)
    {
        if (CurrentState == state) return PopUIState();
        if (_UIStates.RemoveAll(other => other == state) == 0) return null;
        Leave(state);
        return state;
    }

    /// <summary>Closes all screens at once.</summary>
    public void ResetStackToDefault()
    {
        if (CurrentState.OrNull() is not { } top || top == _defaultUIState) return;
        top.OnExitState();
        for (var i = _UIStates.Count - 1; i > 0; i--)
            if (!_UIStates[i]._isPersistent) _UIStates[i].Destroy();
        _UIStates.RemoveRange(1, _UIStates.Count - 1);
        _UIStates[0].OnEnterState();
        if (_disableBackground && _UIStates[0] is DefaultUIState) RestoreBackground();
    }

    protected override void OnCreated() => UiPointer.Leaving += StepAside;

    protected override void OnDestroyed() => UiPointer.Leaving -= StepAside;

    protected override void OnFirstRun()
    {
        _defaultUIState = Object.Add<DefaultUIState>();
        PushDefaultUIState();
    }

    private void CoverCurrent()
    {
        if (CurrentState.OrNull() is not { } covered) return;
        covered.OnExitState();
        if (_disableBackground && covered is DefaultUIState) DisableBackground();
    }

    /// <summary>What only still fades is in nobody's way: the player's next press is meant for what lies behind it.</summary>
    private void StepAside(Vector2 place)
    {
        if (UiPointer.IsKeptFree(place)) return;
        if (CurrentState.OrNull() is { _dialog: { _isClosing: true } leaving } state && leaving.Exists()) state.Leave();
        if (_uiStateScrimWaitingToDisable) HideScrim();
    }

    private static void Leave(UIState state)
    {
        state.OnExitState();
        if (!state._isPersistent) state.Destroy();
    }

    private void DisableBackground()
    {
        _mapCameraManager = MapCameraManager.Instance;
        if (_mapCameraManager.Exists()) _mapCameraManager.Object.IsActive = false;
        _mapHUDController = MapHudController.Instance;
        if (_mapHUDController.Exists()) _mapHUDController.Object.IsActive = false;
    }

    private void RestoreBackground()
    {
        if (_mapRoot.Exists()) _mapRoot.IsActive = true;
        if (_mapCameraManager.Exists()) _mapCameraManager.Object.IsActive = true;
        if (_mapHUDController.Exists()) _mapHUDController.Object.IsActive = true;
    }
}
