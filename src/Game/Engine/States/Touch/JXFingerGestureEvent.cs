/// <summary>What one finger does by itself.</summary>
public abstract class JXFingerGestureEvent : JXGestureEvent
{
    /// <summary>
    /// Sealed off from neither side: a subclass may still override it, but down, up and hover leave
    /// it at one finger.
    /// </summary>
    public override int TouchCount => 1;

    /// <summary>
    /// Down, up and hover leave this at None, so a listener tells them apart by their type.
    /// </summary>
    public override GesturePhase Phase => GesturePhase.None;
}

public class JXFingerDownEvent(Finger? source) : JXFingerGestureEvent
{
    public Finger? eventSource { get; } = source;

    /// <summary>
    /// Without a finger this is (0, 0), which is also a real point, so ask eventSource first where
    /// the difference matters.
    /// </summary>
    public override Vector2 Position => eventSource?.Position ?? default;
}

public class JXFingerUpEvent(Finger? source) : JXFingerGestureEvent
{
    public Finger? eventSource { get; } = source;

    public override Vector2 Position => eventSource?.Position ?? default;
}

public class JXFingerHoverEvent(FingerHover? source) : JXFingerGestureEvent
{
    /// <summary>
    /// Stays 0 until hoverPhase is read while the source is at Enter.
    /// </summary>
    private float hoverStartTime;

    public enum HoverPhase
    {
        None = 0,
        Enter = 1,
        Exit = 2,
    }

    public FingerHover? eventSource { get; } = source;

    public override Vector2 Position => eventSource?.Position ?? default;

    /// <summary>Reading that it entered begins to count the time anew.</summary>
    public HoverPhase hoverPhase
    {
        get
        {
            if (eventSource?.Stage == HoverStage.Enter) hoverStartTime = Time.time;
            // Cast by number, so HoverStage and HoverPhase must keep the same values.
            return (HoverPhase)(int)(eventSource?.Stage ?? HoverStage.None);
        }
    }

    /// <summary>
    /// Right only after hoverPhase was read at Enter: read at 12.0, it gives 0.5 at 12.5. Without
    /// that read it is the whole of Time.time.
    /// </summary>
    public float ElapsedTime => Time.time - hoverStartTime;
}
