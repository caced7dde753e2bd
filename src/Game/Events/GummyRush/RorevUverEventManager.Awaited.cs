public static class RorevUverEventManager
{
    /// <summary>While the rush runs.</summary>
    public static RorevUverContext? ActiveContext { get; set; }
    public static bool InRorevUverLevel => false;
    public static bool IsRorevUverLevel(int levelNumber) => false;
}
