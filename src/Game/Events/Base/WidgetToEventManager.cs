/// <summary>A widget, and the kind of event to which it belongs.</summary>
public sealed record WidgetToEventManager(Template? Widget, EventTypeManager Manager)
{
    /// <summary>Where it stands, once it does.</summary>
    public SceneObject? Go { get; set; }
}
