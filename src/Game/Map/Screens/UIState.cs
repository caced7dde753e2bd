/// <summary>A whole screen above the map: a menu, a profile, a gallery. While it is on top, Escape belongs to it.</summary>
public abstract class UIState : Component
{
    public UIStateDialog? _dialog;
    public UIStateManager.eSpecialScrimType _scrimType;
    public bool _isPersistent;

    private UIStateManager? _uiStateManager;
    private bool _usesScrim; // one that was covered before it was entered has nothing to let go of

    protected UIStateManager? Manager => _uiStateManager.OrNull() ?? (_uiStateManager = UIStateManager.Instance);

    public virtual void OnEnterState()
    {
        if (!_usesScrim) Manager.OrNull()?.ShowUIScrim(_scrimType);
        _usesScrim = true;
        JXHardware.Singleton.BackButtonExitCallback = BackButtonHandler;
    }

    /// <summary>The last screen goes with the scrim; a screen above others answers "BACK".</summary>
    public virtual void BackButtonHandler()
    {
        if (Manager.OrNull() is not { } manager || manager.CurrentState is null or DefaultUIState) return;
        if (manager.IsOnLastState) manager.CloseUIScrim();
        else CloseDialog("BACK");
        if (GameHardwareManager.Instance.OrNull() is { } hardware) JXHardware.Singleton.BackButtonExitCallback = hardware.BackButtonExit;
    }

    public virtual void OnExitState()
    {
        if (_usesScrim)
        {
            Manager.OrNull()?.HideUIScrim();
            GameHardwareManager.Instance.OrNull()?.ToggleExitCallback(null); // else the key would go on asking a screen that is gone
        }

        _usesScrim = false;
        if (!_dialog.Exists()) return;
        foreach (var component in _dialog.Object.AllBelow<Component>(true)) component.StopRoutines();
    }

    public virtual void OnPlayerCardSelected(Friend friend, bool isOnline) { }

    public abstract void CloseDialog(string result);

    /// <summary>Its screen is only still fading, and the player goes on: it needn't be seen to the end.</summary>
    public virtual void Leave() { }
}
