namespace Stage;

/// <summary>On or off; of those with the same group, only one is on.</summary>
public class Toggle : Component, IWidgetEvents
{
    public event Action<bool>? Changed;

    public bool Value { get; set; }

    /// <summary>0 stands alone.</summary>
    public int Group { get; set; }

    /// <summary>Seen while it is on.</summary>
    public SceneObject? OnLook { get; set; }

    public SceneObject? OffLook { get; set; }

    protected void RaiseChanged() => Changed?.Invoke(Value);
}
