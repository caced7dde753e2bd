/// <summary>What one finger does by itself.</summary>
public abstract class JXFingerGestureEvent : JXGestureEvent
{
    public override int TouchCount => 1;

    public override GesturePhase Phase => GesturePhase.None;
}

public class JXFingerDownEvent(Finger? source) : JXFingerGestureEvent
{
    public Finger? eventSource { get; } = source;

    public override Vector2 Position => eventSource?.Position ?? default;
}

public class JXFingerUpEvent(Finger? source) : JXFingerGestureEvent
{
    public Finger? eventSource { get; } = source;

    public override Vector2 Position => eventSource?.Position ?? default;
}

public class JXFingerHoverEvent(FingerHover? source) : JXFingerGestureEvent
{
    public enum HoverPhase
    {
        None = 0,
        Enter = 1,
        Exit = 2,
    }

    public FingerHover? eventSource { get; } = source;

    public override Vector2 Position => eventSource?.Position ?? default;

    public HoverPhase hoverPhase => (HoverPhase)(int)(eventSource?.Stage ?? HoverStage.None);

    /// <summary>In seconds, since it entered.</summary>
    public float ElapsedTime => eventSource?.Seconds ?? 0;
}
