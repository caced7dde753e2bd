using System.Numerics;

namespace Stage;

/// <summary>
/// Turns what the fingers do into gestures, once a tick before all components. One finger taps, holds, drags or swipes; two pinch. A finger
/// that was held can still drag.
/// </summary>
public static class Gestures
{
    /// <summary>Further than that from where it was pressed, in pixels of a usual display, a finger no longer taps: it drags.</summary>
    public const float Slack = 10;

    private const float TapTime = .3f;
    private const float HoldTime = .5f;
    private const float SwipeTime = .4f;
    private const float SwipeLength = 60;
    private const float WheelSpan = 200, WheelNotch = 1.12f;

    private static Finger? _finger;
    private static DragGesture? _drag;
    private static PinchGesture? _pinch;
    private static bool _hasMoved;
    private static bool _hasHeld;
    private static bool _isHovering;
    private static float _hoverStart;

    public static event Action<Finger>? FingerDown;
    public static event Action<Finger>? FingerUp;
    public static event Action<FingerHover>? FingerHovered;
    public static event Action<TapGesture>? Tapped;
    public static event Action<HoldGesture>? Held;
    public static event Action<SwipeGesture>? Swiped;
    public static event Action<DragGesture>? Dragged;
    public static event Action<PinchGesture>? Pinched;

    /// <summary>Asked before a tap or a drag begins; false leaves it out.</summary>
    public static Func<Gesture, IReadOnlyList<Finger>, bool>? CanBegin { get; set; }

    internal static void Advance()
    {
        var fingers = Input.Fingers;
        for (var i = 0; i < fingers.Count; i++)
        {
            var finger = fingers[i];
            if (finger.WasPressed) FingerDown.Tell(finger);
            if (finger.WasPressed && _finger == null) (_finger, _hasMoved, _hasHeld) = (finger, false, false);
            if (finger.WasReleased) FingerUp.Tell(finger);
        }

        Hover();
        Pinch(fingers);
        if (_finger == null) return;
        if (_pinch == null) FollowOne(_finger);
        if (!_finger.IsDown) _finger = null;
    }

    private static void FollowOne(Finger finger)
    {
        var move = finger.Position - finger.PressPosition;
        var seconds = StageClock.UnscaledNow - finger.PressTime;
        if (_drag != null)
        {
            if (finger.IsDown && finger.Delta != Vector2.Zero) Drag(GestureStage.Updated, finger);
        }
        else if (!_hasMoved && move.Length() > Slack * Screen.Density)
        {
            _hasMoved = true;
            var drag = new DragGesture { Fingers = [finger], Position = finger.Position, DeltaMove = move, TotalMove = move };
            if (MayBegin(drag))
            {
                _drag = drag;
                Drag(GestureStage.Started, finger);
            }
        }
        else if (!_hasMoved && !_hasHeld && finger.IsDown && seconds >= HoldTime)
        {
            _hasHeld = true;
            Held.Tell(new HoldGesture { Fingers = [finger], Position = finger.Position });
        }

        if (finger.IsDown) return;
        if (_drag != null) Drag(GestureStage.Ended, finger);
        _drag = null;
        if (_hasMoved && seconds <= SwipeTime && move.Length() >= SwipeLength * Screen.Density)
            Swiped.Tell(new SwipeGesture { Fingers = [finger], Position = finger.Position, TotalMove = move });
        if (_hasMoved || seconds > TapTime) return;
        var tap = new TapGesture { Fingers = [finger], Position = finger.Position };
        if (MayBegin(tap)) Tapped.Tell(tap);
    }

    private static void Drag(GestureStage stage, Finger finger)
    {
        var drag = _drag!;
        drag.Stage = stage;
        drag.Position = finger.Position;
        if (stage != GestureStage.Started) drag.DeltaMove = finger.Delta;
        drag.TotalMove = finger.Position - finger.PressPosition;
        Dragged.Tell(drag);
    }

    private static void Pinch(IReadOnlyList<Finger> fingers)
    {
        if (_pinch is { } pinch)
        {
            var (a, b) = (pinch.Fingers[0], pinch.Fingers[1]);
            var distance = Vector2.Distance(a.Position, b.Position);
            pinch.DistanceDelta = distance - pinch.Distance;
            pinch.Distance = distance;
            pinch.Position = (a.Position + b.Position) / 2;
            pinch.Stage = a.IsDown && b.IsDown ? GestureStage.Updated : GestureStage.Ended;
            if (pinch.Stage == GestureStage.Ended || pinch.DistanceDelta != 0) Pinched.Tell(pinch);
            if (pinch.Stage != GestureStage.Ended) return;
            _pinch = null;
            _finger = null; // the finger that is left begins nothing new
            return;
        }

        for (var i = 0; i < fingers.Count; i++)
        {
            if (_finger is not { IsDown: true } || !fingers[i].IsDown || fingers[i] == _finger) continue;
            if (_drag != null) Drag(GestureStage.Ended, _finger);
            _drag = null;
            Begin(_finger, fingers[i]);
            return;
        }

        if (Input.Wheel.Y == 0) return;
        var (left, right) = (new Finger(-1), new Finger(-2));
        Spread(WheelSpan);
        Begin(left, right);
        (left.IsDown, right.IsDown) = (true, true);
        Spread(WheelSpan * MathF.Pow(WheelNotch, Input.Wheel.Y));
        Pinch(fingers);
        (left.IsDown, right.IsDown) = (false, false);
        Pinch(fingers);

        void Spread(float span)
        {
            var half = new Vector2(span / 2 * Screen.Density, 0);
            (left.Position, right.Position) = (Input.Mouse.Position - half, Input.Mouse.Position + half);
        }

        static void Begin(Finger a, Finger b)
        {
            _pinch = new PinchGesture
            {
                Fingers = [a, b], Position = (a.Position + b.Position) / 2, Distance = Vector2.Distance(a.Position, b.Position), Stage = GestureStage.Started,
            };
            Pinched.Tell(_pinch);
        }
    }

    private static void Hover()
    {
        var mouse = Input.Mouse;
        var hovers = !mouse.IsDown && (_isHovering || mouse.Delta != Vector2.Zero);
        if (hovers == _isHovering) return;
        _isHovering = hovers;
        if (hovers) _hoverStart = StageClock.UnscaledNow;
        FingerHovered.Tell(new FingerHover(mouse, mouse.Position, hovers ? HoverStage.Enter : HoverStage.Exit, StageClock.UnscaledNow - _hoverStart));
    }

    private static bool MayBegin(Gesture gesture)
    {
        try { return CanBegin?.Invoke(gesture, gesture.Fingers) ?? true; }
        catch (Exception error)
        {
            StageLog.Error($"Whether a {gesture.GetType().Name} may begin could not be answered", error);
            return false;
        }
    }
}
