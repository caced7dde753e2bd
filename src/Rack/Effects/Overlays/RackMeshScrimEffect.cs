using System.Collections;

namespace CoreRack;

/// <summary>Darkens the board but for the cells that a lesson or a power is about.</summary>
public sealed class RackMeshScrimEffect : RackMeshEffect
{
    private const float HideSeconds = 0.5f;
    private const byte Dark = 255;

    private readonly List<Action> _hidingCallbacks = [];

    /// <summary>Without it there is nothing to darken.</summary>
    private RackTileManager? _rackTileManager;

    private bool _changedScrimCoords;
    private bool _hidingInProgress;

    /// <summary>From 0 to 1, on its way there and back.</summary>
    private float _strength;

    /// <summary>It is seen, or about to be.</summary>
    public bool ScrimVisible { get; set; }

    public void ShowScrim()
    {
        StopAllRoutines();
        EndHiding();
        _changedScrimCoords = ScrimVisible = true;
        ShowMesh();
    }

    /// <summary>Calls back when it is gone. Whoever asks while it is going waits for the same end.</summary>
    public void HideScrim(Action? callback)
    {
        if (callback != null) _hidingCallbacks.Add(callback);
        if (_hidingInProgress) return;
        _hidingInProgress = true;
        StartRoutine(Hide());
    }

    protected override void OnFirstRun()
    {
        (Tightness, EdgeWidth, clearAlpha) = (0.9f, 0.2f, Dark);
        _extraMinWidth = _extraMaxWidth = _extraMinHeight = _extraMaxHeight = CoreRackSettings.ScrimExtraSize;
        var isWanted = ScrimVisible;
        Initialize();
        _rackTileManager = FindView(rack)?.TileManager.OrNull();
        if (!_rackTileManager.Exists()) return;
        if (MyRenderer.Exists()) MyRenderer.IsEnabled = isWanted;
        Notifications.RackScrimChanged += OnScrimChanged;
    }

    protected override void OnDestroyed()
    {
        Notifications.RackScrimChanged -= OnScrimChanged;
        base.OnDestroyed();
    }

    protected override void OnLateFrame()
    {
        Fade();
        if (!_changedScrimCoords) return;
        ClearPaintVerts(Dark);
        if (_rackTileManager.Exists() && Host.Lessons is { ScrimList: { } lit })
            foreach (var cell in lit) PaintVerts(cell.X, cell.Y, 0);
        RealizePaintVerts();
        _changedScrimCoords = false;
    }

    private void OnScrimChanged()
    {
        if (ScrimVisible) _changedScrimCoords = true;
    }

    private void Fade()
    {
        var goal = ScrimVisible && !_hidingInProgress ? 1 : 0;
        if (_strength == goal || !MyRenderer.Exists() || MyRenderer.Material is not { } material) return;
        var step = Time.deltaTime / HideSeconds;
        _strength = goal > _strength ? Math.Min(goal, _strength + step) : Math.Max(goal, _strength - step);
        OverlayShading.SetNumber(material, "_FadeAlpha", _strength);
    }

    private IEnumerator Hide()
    {
        yield return new WaitForSeconds(HideSeconds);
        ScrimVisible = false;
        if (MyRenderer.Exists()) MyRenderer.IsEnabled = false;
        EndHiding();
    }

    private void EndHiding()
    {
        if (!_hidingInProgress) return;
        _hidingInProgress = false;
        Action[] callbacks = [.. _hidingCallbacks];
        _hidingCallbacks.Clear();
        foreach (var callback in callbacks) callback();
    }
}
