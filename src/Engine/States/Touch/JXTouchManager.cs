/// <summary>Hands the gestures that no widget takes to the current game state.</summary>
public class JXTouchManager : Component
{
    /// <summary>Every gesture, also one that the state doesn't get.</summary>
    public static event Action<JXGestureEvent>? Gesture;

    public static JXTouchManager? Instance => JXGlobals.GetManager<JXTouchManager>();

    public IGestureListener? CurrentListener { get; set; }

    /// <summary>Off, nobody gets a gesture.</summary>
    public bool ProcessInput { get; set; } = true;

    /// <summary>What lies on a widget stays with it.</summary>
    public bool guiTouchSwallow { get; set; } = true;

    /// <summary>Taps and drags are judged here once, before they begin: a drag by where the finger was before it moved.</summary>
    public bool CanBegin(Gesture gesture, IReadOnlyList<Finger> fingers)
    {
        if (guiTouchSwallow && gesture is TapGesture && UiPointer.TookPress) return false; // what lay there may have gone while the finger was down
        for (var i = 0; i < fingers.Count; i++)
            if (!ShouldCallback(gesture is DragGesture ? fingers[i].PressPosition : fingers[i].Position)) return false;
        return true;
    }

    public bool ShouldCallback(Vector2 screenPoint)
    {
        if (Listener == null) return false;
        if (guiTouchSwallow && UiPointer.ObjectAt(screenPoint / Screen.Size).Exists()) return false;
        return ProcessInput;
    }

    public static void TriggerGesture(JXGestureEvent gesture) => Gesture.Tell(gesture);

    /// <summary>A state that has gone with its scene hears nothing any more.</summary>
    private IGestureListener? Listener => CurrentListener is SceneNode state && !state.Exists() ? null : CurrentListener;

    protected override void OnFirstRun() => RegisterRecognizers();

    protected override void OnDestroyed() => DeregisterRecognizers();

    private void RegisterRecognizers()
    {
        Gestures.FingerDown += OnFingerDown;
        Gestures.FingerUp += OnFingerUp;
        Gestures.FingerHovered += OnFingerHover;
        Gestures.Tapped += OnTap;
        Gestures.Dragged += OnDrag;
        Gestures.Held += OnLongPress;
        Gestures.Pinched += OnPinch;
        Gestures.Swiped += OnSwipe;
        Gestures.CanBegin = CanBegin;
    }

    private void DeregisterRecognizers()
    {
        Gestures.FingerDown -= OnFingerDown;
        Gestures.FingerUp -= OnFingerUp;
        Gestures.FingerHovered -= OnFingerHover;
        Gestures.Tapped -= OnTap;
        Gestures.Dragged -= OnDrag;
        Gestures.Held -= OnLongPress;
        Gestures.Pinched -= OnPinch;
        Gestures.Swiped -= OnSwipe;
        if (Gestures.CanBegin == CanBegin) Gestures.CanBegin = null;
    }

    private void OnFingerDown(Finger finger) => Dispatch(new JXFingerDownEvent(finger));

    private void OnFingerUp(Finger finger) => Dispatch(new JXFingerUpEvent(finger));

    private void OnFingerHover(FingerHover hover)
    {
        if (ProcessInput) Dispatch(new JXFingerHoverEvent(hover));
    }

    private void OnTap(TapGesture tap) => Dispatch(new JXTapEvent(tap));

    private void OnLongPress(HoldGesture hold) => Dispatch(new JXHoldEvent(hold));

    private void OnPinch(PinchGesture pinch) => Dispatch(new JXPinchEvent(pinch));

    private void OnSwipe(SwipeGesture swipe) => Dispatch(new JXSwipeEvent(swipe));

    /// <summary>A drag that could begin goes on wherever it leads.</summary>
    private void OnDrag(DragGesture drag)
    {
        var gesture = new JXDragEvent(drag);
        Listener?.HandleGesture(gesture);
        TriggerGesture(gesture);
    }

    private void Dispatch(JXGestureEvent gesture)
    {
        if (ShouldCallback(gesture.Position)) CurrentListener!.HandleGesture(gesture);
        TriggerGesture(gesture);
    }
}
