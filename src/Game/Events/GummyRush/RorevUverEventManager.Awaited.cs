/// <summary>
/// Shares one static context that callers set.
/// </summary>
public abstract class RorevUverEventManager : EventTypeManager
{
    /// <summary>While the rush runs.</summary>
    public static RorevUverContext? ActiveContext { get; set; }
    /// <summary>
    /// Null even while ActiveContext is set.
    /// </summary>
    public RorevUverContext? GetContext() => null;
}
