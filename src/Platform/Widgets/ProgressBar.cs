namespace Stage;

/// <summary>Shows a value from 0 to 1 by the length of a widget.</summary>
public class ProgressBar : Component
{
    /// <summary>The bar whose change is being answered.</summary>
    public static ProgressBar? Current { get; protected set; }

    public event Action<float>? Changed;

    public float Value { get; set; }

    /// <summary>Grows with the value.</summary>
    public Widget? Foreground { get; set; }

    public Widget? Background { get; set; }

    public FillDirection Direction { get; set; }

    protected void RaiseChanged() => Changed?.Invoke(Value);
}
