/*
 * Counts the screens that use one shared scrim, which UIState asks for on entering and lets go of
 * on leaving. The first request builds it from a template chosen by type, and map input is stopped
 * while it shows. When the count falls to 0, a routine hides it after a short delay, unless
 * another request comes first. _uiStateScrimWaitingToDisable links the two: clearing it calls off
 * the pending hide.
 */
using System.Collections;

/// <summary>What dims the game behind the screens: one for all, shown while anybody uses it.</summary>
public partial class UIStateManager
{
    public enum eSpecialScrimType
    {
        eSST_None = 0,
        eSST_Gallery = 1,
        eSST_StringBased = 2,
        eSST_MapHUDMenu = 3,
    }

    /// <summary>Of the scrim that is chosen by its name.</summary>
    public string ScrimTemplateName = "";

    private const int _DEFAULT_PANEL_DEPTH = 10;
    private const float HideDelay = .1f;
    private const float Overhang = 20;

    private SceneObject? _uiStateScrim;
    private UIStateScrim? _uiStateScrimScript;
    private SceneObject? _uiRoot;
    private SceneObject? _uiStateRoot;
    private eSpecialScrimType _scrimType;
    private int _uiStateScrimShowCount;
    private bool _uiStateScrimWaitingToDisable;
    private bool _uiStateScrimMarkedForDestroy;

    public void ShowUIScrim(eSpecialScrimType type)
    {
        // Another type gets its own scrim only when nobody uses the present one; a screen opened
        // above others shares theirs. A scrim marked for renewal is replaced even while in use,
        // and the count carries on.
        if (_uiStateScrim.Exists() && (_uiStateScrimMarkedForDestroy || (_uiStateScrimShowCount == 0 && type != _scrimType)))
        {
            _uiStateScrim.Destroy();
            _uiStateScrim = null;
            _uiStateScrimMarkedForDestroy = false;
        }

        if (!_uiStateScrim.Exists())
        {
            _scrimType = type;
            SetupScrim();
            // Nothing could be built, so neither the count nor the map's input is touched.
            if (!_uiStateScrim.Exists()) return;
        }

        _uiStateScrimShowCount++;
        _uiStateScrimWaitingToDisable = false;
        _uiStateScrim.IsActive = true;
        StopMapInput(true);
    }

    public void HideUIScrim()
    {
        _uiStateScrimShowCount = Math.Max(0, _uiStateScrimShowCount - 1);
        // The delay bridges a change of screens: when one leaves and the next enters, the count
        // goes 1, 0, 1 and the scrim stays on without a flicker.
        if (_uiStateScrimShowCount == 0) StartRoutine(DisableUIStateScrim(HideDelay));
    }

    /// <summary>For all that use it; the screen that closes with it lets go of it once more.</summary>
    public void CloseUIScrim()
    {
        // Must come before CloseScrim, which may make the top screen leave at once. With three
        // users the count goes from 3 to 1, and that screen's own HideUIScrim brings it to 0.
        _uiStateScrimShowCount = 1;
        _uiStateScrimScript.OrNull()?.CloseScrim();
        StartRoutine(DisableUIStateScrim(HideDelay));
    }

    /// <summary>What it is made from has changed.</summary>
    public void RecreateScrimOnNextShow() => _uiStateScrimMarkedForDestroy = true;

    /// <summary>The same while it is seen.</summary>
    public void RecreateScrim()
    {
        if (!_uiStateScrim.Exists()) return;
        var isActive = _uiStateScrim.IsActive;
        _uiStateScrim.Destroy();
        SetupScrim();
        // SetupScrim leaves the new scrim switched off, so the former state is put back; the count
        // of users hasn't changed.
        _uiStateScrim.IsActive = isActive;
    }

    public bool IsScrimShowing => _uiStateScrim.Exists() && _uiStateScrim.IsActive;

    public UIStateScrim? GetUIStateScrim() => _uiStateScrimScript.OrNull();

    public SceneObject? GetUIStateScrimRoot() => _uiStateScrim.OrNull();

    /// <summary>Where screens stand.</summary>
    public SceneObject GetUIStateRoot()
    {
        // Made at the first call and kept; made again only if it has been destroyed.
        if (_uiStateRoot.Exists()) return _uiStateRoot;
        _uiStateRoot = new SceneObject("UIStateRoot", FindUIRoot());
        _uiStateRoot.Add<Panel>(static panel => panel.Depth = _DEFAULT_PANEL_DEPTH);
        return _uiStateRoot;
    }

    private SceneObject? FindUIRoot()
    {
        // Looked for again at each call until the UI manager has loaded and a root is found.
        if (!_uiRoot.Exists() && JXUIManager.HasLoaded) _uiRoot = JXUIManager.Instance!.Object.GetAbove<UiRoot>()?.Object;
        return _uiRoot.OrNull();
    }

    private void SetupScrim()
    {
        var id = _scrimType switch
        {
            eSpecialScrimType.eSST_Gallery => "CollectionsGalleryScrim",
            eSpecialScrimType.eSST_StringBased => ScrimTemplateName,
            eSpecialScrimType.eSST_MapHUDMenu => "MapHUDMenuScrim",
            _ => "UIStateScrim",
        };
        // Without a root, a template or its prefab it leaves _uiStateScrim as it was, which is why
        // ShowUIScrim checks for it afterwards.
        if (FindUIRoot() is not { } root || id == "" || JXProtoDatabase.GetDataByTypeAndId<ProtoTemplate>(id) is not { templatePath: { } path }) return;
        if (JXAssetManager.LoadPrefab(path) is not { } template) return;
        _uiStateScrim = template.Copy(root);
        _uiStateScrimScript = _uiStateScrim.Get<UIStateScrim>();
        if (_uiStateScrimScript.OrNull()?.ScrimSprite.OrNull() is { } sprite) sprite.AnchorTo(root, -Overhang, -Overhang, -Overhang, -Overhang);
        _uiStateScrim.IsActive = false;
    }

    private IEnumerator DisableUIStateScrim(float delay)
    {
        _uiStateScrimWaitingToDisable = true;
        yield return Wait.Seconds(delay);
        // The flag is down if a screen asked for the scrim meanwhile, or if StepAside has already
        // hidden it for the player's next press.
        if (_uiStateScrimWaitingToDisable) HideScrim();
    }

    private void HideScrim()
    {
        _uiStateScrimWaitingToDisable = false;
        if (!_uiStateScrim.Exists()) return;
        _uiStateScrim.IsActive = false;
        // Gives the map its input back, the counterpart to the stop in ShowUIScrim.
        StopMapInput(false);
    }

    private static void StopMapInput(bool isStopped)
    {
        MapCameraManager.Instance.OrNull()?.DisableInput(isStopped, MapCameraManager.InputDisableType.PartyPlay);
    }
}
