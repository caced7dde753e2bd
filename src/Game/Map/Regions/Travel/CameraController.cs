/// <summary>
/// A camera that the player moves by hand. It can be the only one that hears of his touches, until it gives them back. What exactly a drag or a pinch
/// does, the cameras themselves say.
/// </summary>
public abstract class CameraController : Component, IGestureListener
{
    private const float LongestStep = .1f;

    public float cameraDeccelerationTime = .15f;
    public float smoothZoom = .05f;

    protected Vector3 _dragVelocity;
    protected Vector3 _dragAcceleration;
    protected float zoomRatio = 1;
    protected float zoomTarget = 1;
    protected float zoomVelocity;

    /// <summary>Where it is, below its parent.</summary>
    protected Vector3 cameraPos;

    protected Action? focusCallback;

    private JXTouchManager? _touchManager;
    private JXGameStateManager? _stateManager;
    private IGestureListener? _previousGestureListener;
    private bool _isDragCancelled;

    protected Camera? Camera { get; private set; }

    protected bool IsDragging { get; private set; }

    public void BindTouchGestures()
    {
        (_touchManager, _stateManager) = (JXGlobals.GetManager<JXTouchManager>(), JXGlobals.GetManager<JXGameStateManager>());
        if (!_touchManager.Exists()) return;
        _previousGestureListener = _touchManager.CurrentListener;
        _touchManager.CurrentListener = this;
    }

    /// <summary>To whoever had them before; a state that was left meanwhile has a successor.</summary>
    public void UnbindTouchGestures()
    {
        if (_previousGestureListener == null) return;
        if (_stateManager.Exists() && _previousGestureListener is JXGameState)
        {
            if (_stateManager.CurrentState.OrNull() is not { } state) return;
            _previousGestureListener = state;
        }

        if (_touchManager.Exists()) _touchManager.CurrentListener = _previousGestureListener;
        _previousGestureListener = null;
    }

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
