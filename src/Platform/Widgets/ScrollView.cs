using System.Numerics;

namespace Stage;

[Flags]
public enum ScrollDirections
{
    None = 0,
    Horizontal = 1,
    Vertical = 2,
    Both = 3,
}

/// <summary>Moves what lies below its panel: with the pointer (and it coasts), the wheel and the bars.</summary>
public class ScrollView : Component, IWidgetEvents
{
    public event Action? DragStarted;

    public event Action? DragEnded;

    /// <summary>It came to rest.</summary>
    public event Action? Stopped;

    public Panel Panel => throw new NotImplementedException();

    public ScrollDirections Directions { get; set; } = ScrollDirections.Vertical;

    public ProgressBar? HorizontalBar { get; set; }

    public ProgressBar? VerticalBar { get; set; }

    /// <summary>Speed in units a second; it dies down by itself.</summary>
    public Vector2 Speed { get; set; }

    /// <summary>The smallest rectangle around all widgets inside, as the panel sees it.</summary>
    public Rect ContentBounds => throw new NotImplementedException();

    /// <summary>Back to the beginning.</summary>
    public void ResetPosition() => throw new NotImplementedException();

    /// <summary>From 0, the beginning, to 1, the end.</summary>
    public void SetDragAmount(float x, float y, bool updateBars) => throw new NotImplementedException();

    public Vector2 DragAmount => throw new NotImplementedException();

    /// <summary>Moves the content by that much, now.</summary>
    public void MoveRelative(Vector2 by) => throw new NotImplementedException();

    /// <summary>What was added or removed inside is counted anew.</summary>
    public void ContentChanged() => throw new NotImplementedException();

    protected void RaiseDragStarted() => DragStarted?.Invoke();

    protected void RaiseDragEnded() => DragEnded?.Invoke();

    protected void RaiseStopped() => Stopped?.Invoke();
}
