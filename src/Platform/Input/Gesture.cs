using System.Numerics;

namespace Stage;

public enum GestureStage
{
    None,
    Started,
    Updated,
    Ended,
}

/// <summary>A movement with a meaning. Places are pixels from the lower left.</summary>
public abstract class Gesture
{
    /// <summary>The fingers that make it.</summary>
    public IReadOnlyList<Finger> Fingers { get; internal set; } = [];

    public Vector2 Position { get; internal set; }

    /// <summary>It goes on over several ticks, in stages; the others come once.</summary>
    public virtual bool IsContinuous => false;

    public GestureStage Stage { get; internal set; }
}

/// <summary>Pressed and soon released in one place.</summary>
public sealed class TapGesture : Gesture;

/// <summary>Held in one place for half a second.</summary>
public sealed class HoldGesture : Gesture;

/// <summary>A quick stroke, told when the finger is lifted.</summary>
public sealed class SwipeGesture : Gesture
{
    public Vector2 TotalMove { get; internal set; }
}

public sealed class DragGesture : Gesture
{
    public override bool IsContinuous => true;

    /// <summary>Since the last tick.</summary>
    public Vector2 DeltaMove { get; internal set; }

    /// <summary>Since it began.</summary>
    public Vector2 TotalMove { get; internal set; }
}

/// <summary>Two fingers nearing or parting; a turn of the wheel counts as such.</summary>
public sealed class PinchGesture : Gesture
{
    public override bool IsContinuous => true;

    /// <summary>Pixels between the fingers.</summary>
    public float Distance { get; internal set; }

    /// <summary>Its change since the last tick.</summary>
    public float DistanceDelta { get; internal set; }
}
