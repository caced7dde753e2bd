namespace Stage;

public enum InputKind
{
    Text,
    Number,
    Password,
}

/// <summary>A line in which the player writes.</summary>
public class TextInput : Component, IWidgetEvents
{
    public event Action<string>? Changed;

    /// <summary>Enter was pressed.</summary>
    public event Action<string>? Submitted;

    public string Value { get; set; } = "";

    /// <summary>Seen while nothing is written.</summary>
    public string Hint { get; set; } = "";

    public Label? Label { get; set; }

    public InputKind Kind { get; set; }

    /// <summary>0 is no limit.</summary>
    public int MaxLength { get; set; }

    public bool IsSelected { get; }

    protected void RaiseChanged() => Changed?.Invoke(Value);

    protected void RaiseSubmitted() => Submitted?.Invoke(Value);
}
