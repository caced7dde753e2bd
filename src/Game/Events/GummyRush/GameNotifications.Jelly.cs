public static partial class GameNotifications
{
    /// <summary>The squad throws at the jelly, whoever of it has begun.</summary>
    public static event Action? OnRorevUverStartCallCompleted;
    public static void RaiseOnRorevUverStartCallCompleted() => OnRorevUverStartCallCompleted.Tell();

    /// <summary>Everything that is thrown counts twice from now on.</summary>
    public static event Action? OnRorevUverDBSucceeded;
    public static void RaiseOnRorevUverDBSucceeded() => OnRorevUverDBSucceeded.Tell();

    /// <summary>He has other crystals than before, or can ask for some at another time.</summary>
    public static event Action? JellyShardsChanged;
    public static void RaiseJellyShardsChanged() => JellyShardsChanged.Tell();
}
