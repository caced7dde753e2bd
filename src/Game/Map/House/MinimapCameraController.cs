/// <summary>
/// How near one looks at the plan of the house. The wheel brings nearer what lies below the mouse, and a held mouse moves the plan along; it never
/// leaves the window. It can also go by itself: out of a room, or into one.
/// </summary>
public sealed class MinimapCameraController : Component, IWidgetEvents
{
    private const float Nearest = 2;
    private const float Notch = 1.25f;
    private const float WheelHaste = 12;
    private const float JourneyHaste = 5;
    private const float Slowing = 6.7f; // of what coasts, a second
    private const float Rest = 8; // units a second that nobody sees

    private float _zoom = 1;
    private float _zoomTarget = 1;
    private float _haste = WheelHaste;
    private Vector2 _focus;
    private Vector2? _focusTarget;
    private Vector2 _speed;
    private Vector2 _dragged;
    private bool _isHeld;

    /// <summary>While a room is revealed, nobody looks elsewhere.</summary>
    public bool DisableDrag { get; set; }

    bool IWidgetEvents.TakesDrags => true;

    private static Vector2 Mouse => (Input.Mouse.Position / Screen.Size - new Vector2(.5f)) * UiRoot.ScreenSize;

    /// <summary>At once.</summary>
    /// <param name="place">As the plan has it when all of it is seen.</param>
    public void SetCameraPosition(Vector2 place, float zoom = Nearest)
    {
        (_zoom, _zoomTarget, _focusTarget, _speed) = (zoom, zoom, null, default);
        Put(place);
    }

    /// <summary>Gently. At the usual size all of it is seen again.</summary>
    public void GoTo(Vector2 place, float zoom = Nearest) => (_zoomTarget, _focusTarget, _haste, _speed, _isHeld) = (zoom, place, JourneyHaste, default, false);

    public void OnPress(bool isDown) => _speed = default;

    public void OnDragStart()
    {
        if (!DisableDrag) (_isHeld, _focusTarget, _speed, _dragged) = (true, null, default, default);
    }

    public void OnDrag(Vector2 delta)
    {
        if (!_isHeld) return;
        _dragged -= delta / _zoom;
        Put(_focus - delta / _zoom);
    }

    public void OnDragEnd() => _isHeld = false;

    public void OnScroll(float notches)
    {
        if (DisableDrag) return;
        (_zoomTarget, _focusTarget, _haste, _speed) = (Math.Clamp(_zoomTarget * MathF.Pow(Notch, notches), 1, Nearest), null, WheelHaste, default);
    }

    protected override void OnFrame()
    {
        var seconds = StageClock.UnscaledDelta;
        if (_isHeld)
        {
            _speed = Vector2.Lerp(_speed, _dragged / seconds, .4f);
            _dragged = default;
        }

        var step = 1 - MathF.Exp(-_haste * seconds);
        var held = _focusTarget == null ? _focus + Mouse / _zoom : default;
        var isStill = _zoom == _zoomTarget;
        _zoom = MathF.Abs(_zoomTarget - _zoom) < .001f ? _zoomTarget : _zoom + (_zoomTarget - _zoom) * step;
        if (_focusTarget is { } target) Put(_focus + (Allowed(target, _zoomTarget) - _focus) * step);
        else if (!isStill) Put(held - Mouse / _zoom);
        else
        {
            if (!_isHeld) _speed = _speed.Length() < Rest ? default : _speed * MathF.Exp(-Slowing * seconds);
            Put(_isHeld ? _focus : _focus + _speed * seconds); // the window may have another shape now
        }
    }

    private static Vector2 Allowed(Vector2 place, float zoom)
    {
        var room = UiRoot.ScreenSize / 2 * (1 - 1 / zoom);
        return Vector2.Clamp(place, -room, room);
    }

    private void Put(Vector2 focus)
    {
        _focus = Allowed(focus, _zoom);
        (Object.LocalScale, Object.LocalPosition) = (new(_zoom), new(-_focus * _zoom, 0));
    }
}
