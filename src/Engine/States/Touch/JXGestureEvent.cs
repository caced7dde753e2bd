/// <summary>A gesture on its way to whoever can use it.</summary>
public abstract class JXGestureEvent
{
    public abstract int TouchCount { get; }

    public abstract GesturePhase Phase { get; }

    /// <summary>In the window, in pixels.</summary>
    public abstract Vector2 Position { get; }
}

public abstract class JXGestureEvent<T>(T? eventSource) : JXGestureEvent where T : Gesture
{
    public T? eventSource { get; } = eventSource;

    public override int TouchCount => eventSource?.Fingers.Count ?? 0;

    public override GesturePhase Phase => eventSource switch
    {
        null => GesturePhase.None,
        { IsContinuous: false } => GesturePhase.Instant,
        { Stage: GestureStage.Started } => GesturePhase.Begin,
        { Stage: GestureStage.Updated } => GesturePhase.InProgress,
        { Stage: GestureStage.Ended } => GesturePhase.End,
        _ => GesturePhase.None,
    };

    public override Vector2 Position => eventSource?.Position ?? default;
}

public class JXTapEvent(TapGesture? source) : JXGestureEvent<TapGesture>(source);

public class JXSwipeEvent(SwipeGesture? source) : JXGestureEvent<SwipeGesture>(source);

public class JXHoldEvent(HoldGesture? source) : JXGestureEvent<HoldGesture>(source);

public class JXPinchEvent(PinchGesture? source) : JXGestureEvent<PinchGesture>(source)
{
    /// <summary>Pixels between the first two fingers.</summary>
    public float CurrentDistance => eventSource is { Fingers: [var first, var second, ..] } ? Vector2.Distance(first.Position, second.Position) : 0;

    public float DistanceDelta => eventSource?.DistanceDelta ?? 0;
}

public class JXDragEvent(DragGesture? source) : JXGestureEvent<DragGesture>(source)
{
    public Vector2 Delta => eventSource?.DeltaMove ?? default;
}
