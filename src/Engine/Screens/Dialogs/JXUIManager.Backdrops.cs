using System.Collections;

/// <summary>What lies between the dialogs and the game, each lent to all who need it at a time.</summary>
public partial class JXUIManager
{
    private const float DefaultDelay = .1f;

    // Panels: HUDs and loose elements lie below the dialogs, toasters above them.
    private const int FirstDialogDepth = 100;

    /// <summary>So many panels have room between a dialog and the one below.</summary>
    public const int DepthOfDialog = 10;

    private const int BlockerDepth = 9000;

    private const string Sheet = "Sheet";
    private const string Place = "Stage";
    private const float SheetFade = .15f;

    private SceneObject? _modalDimmer;
    private SceneObject? _modalVignette;
    private SceneObject? _inputBlocker;
    private bool _modalDimmerWaitingToDisable;
    private bool _modalVignetteWaitingToDisable;
    private int _modalDimmerShowCount;
    private int _modalVignetteShowCount;

    public bool modalActive() => _modalDimmer.Exists() && _modalDimmer.IsActive;

    public void showHUDScrim()
    {
        if (++_modalDimmerShowCount <= 0) return;
        _modalDimmerWaitingToDisable = false;
        EnableModalDimmer(true);
    }

    /// <summary>The last to let go of it switches it off, a little later.</summary>
    public void hideHUDScrim(float customDimmerDelay = 0)
    {
        if (--_modalDimmerShowCount <= 0) StartRoutine(DisableModalDimmer(customDimmerDelay > 0 ? customDimmerDelay : DefaultDelay));
    }

    public void showHUDVignette()
    {
        if (++_modalVignetteShowCount <= 0) return;
        _modalVignetteWaitingToDisable = false;
        EnableModalVignette(true);
    }

    public void hideHUDVignette(float customVignetteDelay = 0)
    {
        if (--_modalVignetteShowCount <= 0) StartRoutine(DisableModalVignette(customVignetteDelay > 0 ? customVignetteDelay : DefaultDelay));
    }

    /// <summary>It grows dark before something comes by itself, and keeps nobody from what he presses. Where it is dark already, nothing happens.</summary>
    public void GrowDark()
    {
        if (_modalDimmerShowCount > 0) return;
        Switch(_modalDimmer, true);
        CatchTouches(false);
    }

    /// <summary>Nobody has come, or he needs no backdrop.</summary>
    public void GrowLight()
    {
        if (_modalDimmerShowCount <= 0 && modalActive()) StartRoutine(DisableModalDimmer(DefaultDelay));
    }

    public void EnableModalDimmer(bool enable)
    {
        Switch(_modalDimmer, enable);
        CatchTouches(true);
        EnableInputBlocker(enable);
        UIGameNotifications.RaiseOnModalDimmerChanged(enable);
    }

    public void EnableModalVignette(bool enable)
    {
        Switch(_modalVignette, enable);
        EnableInputBlocker(enable);
        UIGameNotifications.RaiseOnModalVignetteChanged(enable);
    }

    /// <summary>While it is on, nothing on any screen can be touched.</summary>
    public void EnableInputBlocker(bool enable) => Switch(_inputBlocker, enable);

    private void ShowBackdrop(JXDialog dialog)
    {
        if (!dialog.isModal) return;
        switch (dialog.inputBlockerMode)
        {
            case EInputBlockerMode.Scrim: showHUDScrim(); break;
            case EInputBlockerMode.Vignette: showHUDVignette(); break;
            case EInputBlockerMode.Transparent: EnableInputBlocker(true); break;
        }
    }

    private void HideBackdrop(JXDialog dialog, float delay)
    {
        // One that goes before it has come to rest would leave its blocker behind.
        if (!dialog.IsOpenComplete && !_openDialogs.Exists(other => other != dialog && other.Exists() && !other.IsOpenComplete && !other.IsClosing))
            EnableInputBlocker(false);
        if (!dialog.isModal) return;
        switch (dialog.inputBlockerMode)
        {
            case EInputBlockerMode.Scrim: hideHUDScrim(delay); break;
            case EInputBlockerMode.Vignette: hideHUDVignette(delay); break;
            case EInputBlockerMode.Transparent: EnableInputBlocker(false); break;
        }
    }

    private IEnumerator DisableModalDimmer(float delay)
    {
        _modalDimmerWaitingToDisable = true;
        Fade(_modalDimmer, 0, delay);
        yield return Wait.Seconds(delay);
        if (_modalDimmerWaitingToDisable && _modalDimmer.Exists()) EnableModalDimmer(false);
    }

    private IEnumerator DisableModalVignette(float delay)
    {
        _modalVignetteWaitingToDisable = true;
        Fade(_modalVignette, 0, delay);
        yield return Wait.Seconds(delay);
        if (_modalVignetteWaitingToDisable && _modalVignette.Exists()) EnableModalVignette(false);
    }

    /// <summary>
    /// Each dialog lies above the one that was opened before, and the backdrops right below the topmost that uses one. Above one with a layer of its
    /// own, all are on that.
    /// </summary>
    internal void AdjustAllDialogDepths()
    {
        var (depth, layer) = (FirstDialogDepth, _dialogScaler.Layer);
        foreach (var dialog in _openDialogs)
        {
            if (!dialog.Exists() || dialog.IgnoreDepthAdjustment) continue;
            depth += DepthOfDialog;
            dialog.Object.GetOrAdd<Panel>().Depth = depth;
            if (dialog.OwnLayer != "") layer = Layers.Index(dialog.OwnLayer);
            if (dialog.Object.Layer != layer) dialog.Object.SetLayerBelow(layer);
            if (!dialog.isModal || dialog.IsClosing) continue;
            var backdrop = dialog.inputBlockerMode switch
            {
                EInputBlockerMode.Scrim => _modalDimmer,
                EInputBlockerMode.Vignette => _modalVignette,
                _ => null,
            };
            if (!backdrop.Exists()) continue;
            backdrop.GetOrAdd<Panel>().Depth = depth - 1;
            if (backdrop.Layer != layer) backdrop.SetLayerBelow(layer);
        }

        ShowTopSheet();
    }

    /// <summary>
    /// A sheet below another one isn't seen: its title and its purse would look out behind the upper one's. Of a place that fills the screen, only the title
    /// goes.
    /// </summary>
    /// <param name="byClick">The player has just closed one.</param>
    internal void ShowTopSheet(bool byClick = false)
    {
        var isCovered = false;
        for (var i = _openDialogs.Count - 1; i >= 0; i--)
        {
            var dialog = _openDialogs[i];
            if (!dialog.Exists() || dialog.IgnoreDepthAdjustment) continue;
            dialog.Object.Child(Place)?.Child("Title")?.IsActive = !isCovered;
            if (!dialog.Object.Child(Sheet).Exists()) continue;
            if (dialog.IsCovered != isCovered) dialog.Get<Panel>()?.FadeTo(isCovered ? 0 : 1, SheetFade).Alone();
            dialog.Cover(isCovered, byClick);
            isCovered |= dialog.isModal && !dialog.IsClosing && dialog.inputBlockerMode == EInputBlockerMode.Scrim;
        }
    }

    /// <summary>
    /// What still goes is in nobody's way, nor is its backdrop: the player's next press is meant for what lies below. Only where a sheet stood that goes by
    /// itself, the press was meant for that one.
    /// </summary>
    private void StepAside(Vector2 place)
    {
        if (UiPointer.IsKeptFree(place)) return;
        foreach (var dialog in GetOpenDialogs()) dialog.StepAside();
        if (_modalDimmerShowCount <= 0 && modalActive()) EnableModalDimmer(false);
        if (_modalVignetteShowCount <= 0 && _modalVignette.OrNull() is { IsActive: true }) EnableModalVignette(false);
    }

    private void LoadBackdrops()
    {
        _modalDimmer = LoadBackdrop("HUDScrimAssetName");
        _modalVignette = LoadBackdrop("HUDVignetteAssetName");
        _inputBlocker = LoadBackdrop("InputBlockerAssetName");
        _inputBlocker.OrNull()?.GetOrAdd<Panel>().Depth = BlockerDepth;
    }

    private void CatchTouches(bool isOn)
    {
        if (!_modalDimmer.Exists()) return;
        foreach (var area in _modalDimmer.AllBelow<HitArea>(true)) area.IsEnabled = isOn;
    }

    private SceneObject? LoadBackdrop(string setting)
    {
        string path = JXProtoDatabase.GetSetting(setting);
        if (path == "" || JXAssetManager.LoadPrefab(path, JXAssetManager.CachePolicy.DoNotCache) is not { } template) return null;
        var backdrop = template.Copy(_root);
        backdrop.GetBelow<Widget>(true)?.AnchorTo(_root, -20, -20, -20, -20);
        backdrop.IsActive = false;
        return backdrop;
    }

    private static void Switch(SceneObject? backdrop, bool isOn)
    {
        if (!backdrop.Exists()) return;
        backdrop.IsActive = isOn;
        Fade(backdrop, isOn ? 1 : 0, isOn ? .2f : 0);
    }

    private static void Fade(SceneObject? backdrop, float alpha, float seconds) => backdrop.OrNull()?.Get<Panel>()?.FadeTo(alpha, seconds).Alone();
}
