using MarzelMatch.DLC;
using MarzelMatch.DLC.GameDLCSystems;

/// <summary>What modes with a sheet and levels of their own do alike.</summary>
public static class ModeDialogs
{
    /// <summary>The player is at home, or on the map, whose menu leads to the modes, too; and nothing else is in the way.</summary>
    public static bool IsFree => IsMapFree || (IsQuiet && JXGameStateManager.Instance.OrNull()?.CurrentState is RoomState);

    /// <summary>He stays on the map, and isn't at the fair, which is on it, too.</summary>
    public static bool IsMapFree =>
        IsQuiet && JXGameStateManager.Instance.OrNull()?.CurrentState is MapState && !Journeys.IsUnderWay && !GoldenTicketManager.InRegion;

    private static bool IsQuiet => JXUIManager.HasLoaded && JXUIManager.DialogsEnabled && !JXUIManager.Instance!.AnyOpenDialogs() && !FTUEManager.IsFTUEActive;

    /// <summary>Begins one of the mode's own levels, and remembers it as the place to come back to. False when it doesn't begin.</summary>
    /// <param name="attempts">So often it was played before.</param>
    public static bool TryStart(ProtoArcadeLevel level, int attempts = 0)
    {
        if (TransitionManager.Instance.OrNull() is { } transitions) transitions.LevelNowUnlocked = level.name ?? "";
        GameProgressManager.Instance.OrNull()?.ResetLevelData(level.name!, attempts);
        return LevelNodesBarState.TryLevelStart(level);
    }

    /// <summary>Goes on when everything is here that this state of the game needs; else the player hears what is missing.</summary>
    public static void WithContent(Component owner, DlcGameState state, Action whenReady)
    {
        if (DLCCoordinatorBase.Instance.OrNull() is not { } content) whenReady();
        else owner.StartRoutine(CoroutineExtension.RunCoroutine(content.DoDlcCheckpoint(state), (_, error) =>
        {
            if (error == null) whenReady();
            else content.UICoordinator?.HandleException(error, false);
        }));
    }

    /// <summary>All pictures of that mode are here. What the program brings along always is.</summary>
    public static bool HasPictures<T>() where T : FeatureDLCSystem =>
        DLCCoordinatorBase.Instance.OrNull()?.GetGameDLCSystem(typeof(T)) is not T pictures || pictures.IsDLCLoaded();
}
