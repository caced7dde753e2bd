/// <summary>What the fingers do with it.</summary>
public partial class JXRtsCameraController
{
    private const float NearlyFarthest = .95f;

    private bool isDragging;
    /// <summary>
    /// Set when a drag begins off the screen; the rest of that drag is then ignored until its end
    /// clears this.
    /// </summary>
    private bool isDragCancelled;
    private bool _pulledBack;

    /// <summary>Taps are for the others, too.</summary>
    public bool HandleGesture(JXGestureEvent gesture)
    {
        if (tweeningFocus) return false;
        if (gesture.Phase == GesturePhase.End)
        {
            isDragging = isDragCancelled = false;
            if (gesture is JXPinchEvent) OnPinchEnded();
            return gesture is JXDragEvent;
        }

        switch (gesture)
        {
            case JXPinchEvent pinch: return HandlePinch(pinch);
            case JXDragEvent drag: return HandleDrag(drag);
            case JXTapEvent when _camera.Exists(): JXEngineNotifications.RaiseFactoryScreenClicked(_camera, gesture.Position); return false;
            default: return false;
        }
    }

    /// <summary>Spread fingers bring it nearer. Pinching once more when it is already far says so.</summary>
    public bool HandlePinch(JXPinchEvent pinch)
    {
        if (pinch.CurrentDistance <= 0) return true;
        // The earlier finger distance over the present one: from 100 to 110 gives 100 / 110 = .91,
        // so the target falls by .09. One event shifts it by .15 at most.
        var ratio = Math.Clamp((pinch.CurrentDistance - pinch.DistanceDelta) / pinch.CurrentDistance, .85f, 1.15f);
        distanceTarget = Math.Clamp(distanceTarget + ratio - 1, 0, 1);
        // Reaching the limit is reported only if an earlier pinch ended near it. An event that
        // stays below the limit clears that mark as well.
        if (distanceTarget > .999f && !_pulledBack) return true;
        if (distanceTarget > .999f) JXEngineNotifications.RaiseMaxCameraZoomOut();
        _pulledBack = false;
        return true;
    }

    /// <summary>The ground moves with the finger. The first moment of a drag only begins it.</summary>
    public bool HandleDrag(JXDragEvent drag)
    {
        if (isDragging)
        {
            if (_camera.Exists()) MoveGround(_camera, drag.Delta);
        }
        else if (!isDragCancelled)
        {
            var isInside = drag.Position is { X: > 0, Y: > 0 } && drag.Position.X < Screen.Width && drag.Position.Y < Screen.Height;
            if (isInside) (isDragging, _dragVelocity) = (true, default);
            else isDragCancelled = true;
        }

        return true;
    }

    /// <summary>
    /// The threshold lies below the limit because OnLateFrame may already have drawn the target
    /// back before the fingers lift.
    /// </summary>
    private void OnPinchEnded() => _pulledBack |= distanceTarget > NearlyFarthest;

    private void MoveGround(Camera camera, Vector2 delta)
    {
        // The finger's shift is applied from the middle of the screen, where the focus lies, so no
        // shift means no movement.
        var ray = camera.ScreenRay(delta + new Vector2(Screen.Width / 2, Screen.Height / 2));
        var fromFar = new Ray(ray.At(-cameraStabDistance), ray.Direction);
        if (!fromFar.Meets(focusPoint, Ground, out var distance)) return;
        // Against the finger, so the ground seems to stick to it. MoveFocus keeps adding this
        // after the release, damped, as a glide.
        _dragVelocity = focusPoint - fromFar.At(distance);
        focusPoint = targetFocusPoint = ClampPosition(focusPoint + _dragVelocity);
    }
}
