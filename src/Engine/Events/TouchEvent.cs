/// <summary>An object lights up under the finger.</summary>
public sealed class TouchEvent : EntityEvent
{
    public const string TINT_BEGIN_EVENT = "TouchEvent_TintBegin";
    public const string TINT_END_EVENT = "TouchEvent_TintEnd";
    public const string HIGHLIGHT_BEGIN_EVENT = "TouchEvent_HighlightBegin";
    public const string HIGHLIGHT_END_EVENT = "TouchEvent_HighlightEnd";

    public int tintOrHighlight;

    public static TouchEvent CreateEvent(string name, int tintOrHighlight) => new() { Name = name, Value = name, tintOrHighlight = tintOrHighlight };
}
