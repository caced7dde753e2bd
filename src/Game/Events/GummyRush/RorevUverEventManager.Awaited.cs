public class RorevUverEventManager : EventTypeManager
{
    /// <summary>While the rush runs.</summary>
    public static RorevUverContext? ActiveContext { get; set; }
    public static bool InRorevUverLevel => false;
    public static bool IsRorevUverLevel(int levelNumber) => levelNumber is >= 70001 and <= 72000;
    public RorevUverContext? GetContext() => null;
}
