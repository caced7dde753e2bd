namespace Stage;

/// <summary>A bar whose value the player sets: with the pointer, the arrows or the wheel.</summary>
public class Slider : ProgressBar, IWidgetEvents
{
    public SceneObject? Handle { get; set; }

    /// <summary>0 moves freely; otherwise it stops at so many places.</summary>
    public int Steps { get; set; }

    /// <summary>The player let go of it.</summary>
    public event Action? Released;

    protected void RaiseReleased() => Released?.Invoke();
}
