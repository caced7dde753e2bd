/// <summary>
/// What the player touches on the map. In a region's story a tap anywhere lets Marzel tell about it; among its levels one travels, and taps at those
/// who live there.
/// </summary>
public sealed class MapGestureManager : Component, IGestureListener
{
    private enum MapState
    {
        Vignette = 0,
        LevelSelect = 1,
    }

    /// <param name="isPanning">It has begun, or else it is over.</param>
    public delegate void SetPanningCallback(bool isPanning, JXDragEvent dragGesture);

    public delegate void PanCallback(JXDragEvent dragGesture);

    private SetPanningCallback? _panningSetter;
    private PanCallback? _panHandler;
    private MapRegionManager? _regionManager;
    private MapState _state;
    private bool _isDragging;

    /// <summary>A finger was put on the map: where, in pixels.</summary>
    public static event Action<Vector2>? HandleTouch;

    public bool HandleGesture(JXGestureEvent gesture)
    {
        if (gesture is JXFingerDownEvent)
        {
            GameNotifications.RaiseTapMapScreen();
            HandleTouch.Tell(gesture.Position);
        }

        if (gesture is JXTapEvent && MapCameraManager.Instance.OrNull() is { IsInputDisabled: false } camera && camera.Touch(gesture)) return true;
        if (_state == MapState.Vignette || !MapCameraManager.IsInstantiated) return HandleVignette(gesture);
        return gesture is not JXFingerDownEvent && HandleLevelSelect(gesture);
    }

    /// <summary>The region's own scene is dragged. Nobody else can be asked for another region than the one that is shown.</summary>
    public bool RegisterPanHandlers(int region, SetPanningCallback? setter, PanCallback? handler)
    {
        if (_regionManager.OrNull()?.GetCurrentRegion() == region) (_panningSetter, _panHandler) = (setter, handler);
        else (_panningSetter, _panHandler) = (setter == null ? null : _panningSetter, handler == null ? null : _panHandler);
        return false;
    }

    public void ForgetPanHandlers() => (_panningSetter, _panHandler) = (null, null);

    protected override void OnCreated() => _regionManager = Get<MapRegionManager>();

    protected override void OnFirstRun()
    {
        OnRegionChanged(0, _regionManager.OrNull()?.IsLevelSelectActive() == true);
        MapRegionManager.MapRegionChanged += OnRegionChanged;
    }

    protected override void OnDestroyed() => MapRegionManager.MapRegionChanged -= OnRegionChanged;

    private void OnRegionChanged(int region, bool levelSelectActive) => _state = levelSelectActive ? MapState.LevelSelect : MapState.Vignette;

    private bool HandleVignette(JXGestureEvent gesture)
    {
        if (gesture is not JXTapEvent || _regionManager.OrNull() is not { } regions) return false;
        VignetteBubble.Toggle(regions.GetCurrentFictionKey());
        return true;
    }

    private bool HandleLevelSelect(JXGestureEvent gesture)
    {
        if (gesture is not JXDragEvent drag) return false;
        if (drag.Phase == GesturePhase.End)
        {
            _isDragging = false;
            _panningSetter?.Invoke(false, drag);
        }
        else if (_isDragging)
        {
            _panHandler?.Invoke(drag);
        }
        else
        {
            _isDragging = true;
            _panningSetter?.Invoke(true, drag);
        }

        return true;
    }
}
