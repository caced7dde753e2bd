/// <summary>
/// How the player travels through a region: he drags the land, which goes on a little when he lets go of it, or turns the wheel. Who chooses a level with the
/// keys is brought there. At the end of the land, one pull more leads to the neighbouring region.
/// </summary>
public sealed class RegionCamera : CameraController
{
    /// <summary>The land moves with the finger where the camera sees so much of it from top to bottom.</summary>
    public const float SeenHeight = 10;

    /// <summary>For each pixel by which the wheel would have spread two fingers.</summary>
    private const float WheelPush = .0054f;

    private const float GlideSeconds = .25f;

    /// <summary>Thrown against the end of the land, one comes to rest a little before it.</summary>
    private const float Rebound = .4f;

    private MapCameraManager _map = null!;
    private SnappySwipeGestureHandler? _swipe;
    private MapState? _state;
    private MapGestureManager? _gestures;
    private bool _hasMoved;

    /// <summary>The drag began at that end of the land. One that only arrives there leads nowhere else.</summary>
    private int _end;

    private float? _goal;
    private float _glide;

    /// <summary>Goes there by itself, until the player takes over.</summary>
    public void TravelTo(float x) => (_goal, _map.Momentum) = (x, default);

    /// <summary>A pull in pixels, for what lies on the land and was dragged itself.</summary>
    public void Pull(float pixels)
    {
        if (_map.IsInputDisabled) return;
        _goal = null;
        _hasMoved = true;
        var movement = pixels * SeenHeight / Screen.Height * _map.DeviceScaler;
        _map.Momentum = new(Math.Clamp(float.Lerp(_map.Momentum.X, movement, _map.VelocityBlend), -_map.VelocityMax, _map.VelocityMax), 0, 0);
        _map.UpdateCameraPosition(movement);
    }

    public override bool HandleGesture(JXGestureEvent gesture)
    {
        if (_map.IsInputDisabled) return false;
        var isSwipe = _swipe.Exists() && _swipe.HandleGesture(gesture);
        return (!isSwipe || gesture.Phase == GesturePhase.End) && base.HandleGesture(gesture) || isSwipe;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _map = Get<MapCameraManager>()!;
        _swipe = Get<SnappySwipeGestureHandler>();
    }

    protected override void OnFirstRun()
    {
        _state = MapState.Instance;
        _state.OrNull()?.AddListener(this);
        _gestures = MapRegionManager.Instance.OrNull()?.Get<MapGestureManager>();
        _gestures.OrNull()?.RegisterPanHandlers(MapRegionManager.Instance!.GetCurrentRegion(), (_, drag) => HandleGesture(drag), drag => HandleGesture(drag));
    }

    protected override void OnDestroyed()
    {
        _state.OrNull()?.RemoveListener(this);
        _gestures.OrNull()?.ForgetPanHandlers();
    }

    protected override void OnPinchStarted() { }

    protected override void OnPinchEnded() { }

    /// <summary>On a desktop two fingers are the wheel: down leads on, up leads back.</summary>
    protected override bool HandlePinch(JXPinchEvent pinch)
    {
        _goal = null;
        _map.Momentum = new(Math.Clamp(_map.Momentum.X + pinch.DistanceDelta / Screen.Density * WheelPush, -_map.VelocityMax, _map.VelocityMax), 0, 0);
        return true;
    }

    protected override void OnDragStarted(JXDragEvent drag)
    {
        (_map.Momentum, _goal) = (default, null);
        var (min, max) = _map.Range;
        _end = Object.Position.X < min + Rebound ? -1 : Object.Position.X > max - Rebound ? 1 : 0;
    }

    protected override void OnDrag(JXDragEvent drag)
    {
        if (_end != 0 && _swipe.Exists() && drag.Delta.X * _end < 0 && _swipe.HandleDrag(drag)) return;
        _end = 0;
        Pull(drag.Delta.X);
    }

    protected override void OnDragEnded() { }

    protected override void UpdatePosition(float seconds)
    {
        if (_goal is { } goal) Glide(goal, seconds);
        else if (IsDragging) _map.Momentum *= _hasMoved ? 1 : 1 - _map.VelocityBlend; // whoever holds it still doesn't throw it
        else Coast(seconds);
        _hasMoved = false;
        cameraPos = Object.LocalPosition;
    }

    private void Coast(float seconds)
    {
        if (_map.Momentum == default) return;
        var x = Object.Position.X;
        _map.UpdateCameraPosition(_map.Momentum.X);
        _map.Momentum -= _map.Momentum * (_map.DampeningStrength / _map.VelocityDivisor * seconds / StageClock.DefaultStep);
        if (Object.Position.X == x) _map.Momentum = default;
    }

    private void Glide(float goal, float seconds)
    {
        var (min, max) = _map.Range;
        var end = Math.Clamp(goal, min, max);
        _map.SetCameraPositionX(Damping.To(Object.Position.X, end, ref _glide, GlideSeconds, seconds));
        if (MathF.Abs(Object.Position.X - end) >= .01f) return;
        _map.SetCameraPositionX(goal);
        (_goal, _glide) = (null, 0);
    }
}
