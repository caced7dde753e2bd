/// <summary>
/// A swipe to the side, from one place to its neighbour and to nowhere between: thrown, it goes on and brakes so that it stands exactly there; let go, it
/// slides to the nearer one. A finger catches it on its way.
/// </summary>
public sealed class SnappySwipeGestureHandler : Component, IGestureListener
{
    private enum DragState
    {
        None = 0,
        Beginning = 1,
        Dragging = 2,
        Coasting = 3,
        Decelerating = 4,
        Easing = 5,
    }

    public ISnappySwipeTarget? Target;
    public float DragMultiplier = 1;
    public float DecelerationTime = .33f;

    // It crosses one place in no more and no less time
    public float MinSwipeTime = .5f;
    public float MaxSwipeTime = .25f;

    private DragState _state;
    private float _min;
    private float _max;
    private float _pos;

    // Thrown
    private float _velocity;
    private float _acceleration;
    private float _jerk;
    private float _brakeTime;
    private float _brakeStartPos;

    // Let go
    private float _t;
    private float _b;
    private float _c;
    private float _d;

    /// <summary>
    /// Each real change is clamped and told to the target. Touching a bound also ends the movement,
    /// so whoever sets this must look at _state again afterwards. An equal value does nothing at
    /// all, not even that.
    /// </summary>
    public float Pos
    {
        get => _pos;
        set
        {
            if (value == _pos) return;
            _pos = Math.Clamp(value, _min, _max);
            if (value <= _min || value >= _max) _state = DragState.None;
            Target?.SetAmount(_pos);
        }
    }

    /// <summary>
    /// Drags count here only once a swipe has begun; the first one must come through HandleDrag,
    /// from a caller such as RegionCamera that has decided it is meant for the swipe.
    /// </summary>
    public bool HandleGesture(JXGestureEvent gesture) => gesture switch
    {
        JXDragEvent drag when _state != DragState.None => HandleDrag(drag),
        JXFingerDownEvent => HandleFingerDown(),
        JXFingerUpEvent => HandleFingerUp(),
        _ => false,
    };

    /// <summary>False: there is nowhere to go.</summary>
    public bool HandleDrag(JXDragEvent drag)
    {
        VignetteBubble.Close();
        if (_state == DragState.None && drag.Phase != GesturePhase.End)
        {
            (_min, _max) = (-1, 1);
            Pos = 0;
            _state = DragState.Beginning;
        }

        // The bounds are asked for at the first sideways movement, and again after a finger has
        // caught the swipe, because SnapOrCoast may have narrowed them to one side of 0.
        if (_state == DragState.Beginning && drag.Delta.X != 0)
        {
            if (Target == null) (_min, _max) = (0, 0);
            else Target.GetSwipeBounds(out _min, out _max);
            _state = DragState.Dragging;
        }

        if (_state != DragState.Dragging) return true;
        if (_min == _max)
        {
            _state = DragState.None;
            return false;
        }

        // A place is one screen width: 300 pixels on a width of 1200 move it by .25 when
        // DragMultiplier is 1.
        Pos += drag.Delta.X * DragMultiplier / Screen.Width;
        if (drag.Phase == GesturePhase.End && _state == DragState.Dragging) SnapOrCoast(drag.Delta.X);
        return true;
    }

    /// <summary>
    /// Beginning is a state that OnFrame doesn't move, so the swipe stands still under the finger
    /// until it drags or lifts.
    /// </summary>
    public bool HandleFingerDown()
    {
        if (_state is not (DragState.Coasting or DragState.Decelerating or DragState.Easing)) return false;
        _state = DragState.Beginning;
        return true;
    }

    /// <summary>
    /// The finger lifted without a sideways drag: with no speed, the swipe slides to the nearer
    /// place.
    /// </summary>
    public bool HandleFingerUp()
    {
        if (_state != DragState.Beginning) return false;
        SnapOrCoast(0);
        return true;
    }

    /// <param name="deltaX">Pixels in the last frame.</param>
    public void SnapOrCoast(float deltaX)
    {
        _velocity = deltaX / Screen.Width / StageClock.Delta;
        if (_velocity != 0)
        {
            _state = DragState.Coasting;
            // In places per second, at least 1 / .5 = 2 and at most 1 / .25 = 4 with the default
            // times. MinSwipeTime must not be below MaxSwipeTime, or Clamp throws.
            _velocity = MathF.CopySign(Math.Clamp(MathF.Abs(_velocity), 1 / MinSwipeTime, 1 / MaxSwipeTime), _velocity);
            // A throw back ends at the middle and doesn't run on to the other neighbour: from -.3
            // with a positive speed the bound is 0.
            if (Pos < 0) (_min, _max) = (-1, 0);
            else if (Pos > 0) (_min, _max) = (0, 1);
            return;
        }

        // From .6 it goes on to 1, from .4 back to 0; exactly .5 still goes on.
        var goal = MathF.Abs(Pos) >= .5f ? MathF.Sign(Pos) : 0;
        if (goal == 0 && Pos > 0) _min = 0;
        else if (goal == 0) _max = 0;
        (_state, _t, _b, _c, _d) = (DragState.Easing, 0, Pos, goal - Pos, DecelerationTime);
    }

    protected override void OnFrame()
    {
        switch (_state)
        {
            case DragState.Coasting: Coast(); break;
            case DragState.Decelerating: Brake(); break;
            case DragState.Easing: Slide(); break;
        }
    }

    private float Bound => _velocity > 0 ? _max : _min;

    private void Coast()
    {
        // Braking evenly from _velocity to rest takes half the way that full speed would cover in
        // that time. At speed 2 and .33 seconds it begins .33 before the bound.
        var start = Bound - _velocity * DecelerationTime / 2;
        if (_velocity > 0 ? Pos < start : Pos > start)
        {
            Pos += StageClock.Delta * _velocity;
            return;
        }

        var way = Bound - Pos;
        // Both values follow from two demands: after DecelerationTime the way is covered and the
        // speed is 0. If braking began exactly at start, the jerk would be 0; a frame that
        // overshoots start, or a throw from nearer the bound, is evened out by it.
        _acceleration = (6 * way - 4 * _velocity * DecelerationTime) / (DecelerationTime * DecelerationTime);
        _jerk = -2 * (_velocity + _acceleration * DecelerationTime) / (DecelerationTime * DecelerationTime);
        (_brakeTime, _brakeStartPos, _state) = (0, Pos, DragState.Decelerating);
        Brake();
    }

    private void Brake()
    {
        _brakeTime += StageClock.Delta;
        var t = _brakeTime;
        if (t <= DecelerationTime) Pos = _brakeStartPos + _velocity * t + _acceleration * t * t / 2 + _jerk * t * t * t / 6;
        else Arrive(Bound);
    }

    private void Slide()
    {
        _t += StageClock.DefaultStep;
        // Runs from -1 to 0, so the cube starts fast and ends gently: after half the time .875 of
        // the way is done.
        var left = _t / _d - 1;
        if (_t < DecelerationTime) Pos = _b + _c * (left * left * left + 1);
        else Arrive(_b + _c);
    }

    private void Arrive(float place)
    {
        Pos = place;
        // Needed although Pos can end the movement too: if Pos is there already, its setter
        // returns before it touches the state.
        _state = DragState.None;
    }
}
