/// <summary>
/// What the game is busy with (the map, a room, a level, a purchase), and what it shows and hears meanwhile. Being entered and being left
/// bracket the time on top of the stack, not the time in it.
/// </summary>
public abstract class JXGameState : Component, IGestureListener
{
    /// <summary>Keeps its component when it leaves the stack, so that it can be pushed again.</summary>
    public bool isPersistent;

    /// <summary>What is touched on a widget is no gesture for the world behind it.</summary>
    public bool guiTouchSwallow = true;

    public Template? HudTemplate;

    private readonly List<IGestureListener> _orderedListeners = [];
    private bool _isSetup;

    /// <summary>Asked after those that are there already; one that is among them stays where it is.</summary>
    public void AddListener(IGestureListener? listener)
    {
        if (listener != null && !_orderedListeners.Contains(listener)) _orderedListeners.Add(listener);
    }

    public void RemoveListener(IGestureListener listener) => _orderedListeners.Remove(listener);

    public virtual bool HandleGesture(JXGestureEvent gesture)
    {
        for (var i = 0; i < _orderedListeners.Count; i++)
            if (_orderedListeners[i] is not SceneNode listener || listener.Exists())
                if (_orderedListeners[i].HandleGesture(gesture)) return true;
        return false;
    }

    /// <summary>Called once, when the state is entered for the first time.</summary>
    public virtual void Setup() { }

    /// <summary>Whether an advertisement plays in this state: nothing opens by itself then.</summary>
    public virtual bool IsAdState() => false;

    public virtual void OnEnterState()
    {
        if (GetHUDTemplate() is { } hud && JXUIManager.HasLoaded) JXUIManager.Instance!.SwitchHUD(hud);
        if (JXTouchManager.Instance.OrNull() is { } touch) touch.guiTouchSwallow = guiTouchSwallow;
        if (!_isSetup)
        {
            Setup();
            _isSetup = true;
            JXEngineNotifications.RaiseSetupState(this);
        }

        JXEngineNotifications.RaiseEnteredState(this);
        JXGameNotifications.RaiseJXGameStateEnter(this);
    }

    public virtual Template? GetHUDTemplate() => HudTemplate;

    public virtual void OnExitState() => JXEngineNotifications.RaiseExitedState(this);

    public virtual bool IsCurrentState() => JXGameStateManager.Instance.OrNull() is { } states && states.CurrentState == this;

    /// <summary>A sign-in to one of the social networks failed.</summary>
    public virtual void ShowError(int network) { }

    /// <summary>What it was there for is done. It goes also from below what has opened meanwhile: otherwise it would begin anew behind that.</summary>
    protected void Leave() => JXGameStateManager.Instance.OrNull()?.RemoveStateFromStack(this);
}
