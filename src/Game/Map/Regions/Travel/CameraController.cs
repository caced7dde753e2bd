/// <summary>
/// A camera that the player moves by hand. It can be the only one that hears of his touches, until it gives them back. What exactly a drag or a pinch
/// does, the cameras themselves say.
/// </summary>
public abstract class CameraController : Component, IGestureListener
{
    private const float LongestStep = .1f;

    protected Vector3 _dragVelocity;

    /// <summary>Where it is, below its parent.</summary>
    protected Vector3 cameraPos;
    private bool _isDragCancelled;

    protected Camera? Camera { get; private set; }

    protected bool IsDragging { get; private set; }

    public virtual bool HandleGesture(JXGestureEvent gesture)
    {
        if (gesture.Phase == GesturePhase.End)
        {
            if (gesture is JXPinchEvent) OnPinchEnded();
            IsDragging = _isDragCancelled = false;
            OnDragEnded();
            return gesture is JXDragEvent;
        }

        if (gesture is JXPinchEvent pinch)
        {
            if (pinch.Phase == GesturePhase.Begin) OnPinchStarted();
            return HandlePinch(pinch);
        }

        return gesture is JXDragEvent drag && HandleDrag(drag);
    }

    /// <summary>One that begins at the very edge of the window means something else.</summary>
    public bool HandleDrag(JXDragEvent drag)
    {
        if (IsDragging)
        {
            if (Camera.Exists()) OnDrag(drag);
        }
        else if (!_isDragCancelled)
        {
            if (drag.Position is { X: > 0, Y: > 0 } at && at.X < Screen.Width && at.Y < Screen.Height)
            {
                (IsDragging, _dragVelocity) = (true, default);
                OnDragStarted(drag);
            }
            else _isDragCancelled = true;
        }

        return true;
    }

    protected override void OnCreated()
    {
        Camera = Get<Camera>();
        cameraPos = Object.LocalPosition;
    }

    protected override void OnLateFrame()
    {
        UpdatePosition(MathF.Min(StageClock.Delta, LongestStep));
        Object.LocalPosition = cameraPos;
    }

    protected abstract void OnPinchStarted();

    protected abstract void OnPinchEnded();

    protected abstract bool HandlePinch(JXPinchEvent pinch);

    protected abstract void OnDragStarted(JXDragEvent drag);

    protected abstract void OnDrag(JXDragEvent drag);

    protected abstract void OnDragEnded();

    protected abstract void UpdatePosition(float seconds);
}
