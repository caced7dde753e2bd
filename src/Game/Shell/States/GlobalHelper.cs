/// <summary>What features ask before they show themselves, and the one thing that several of them sell: moves.</summary>
public static class GlobalHelper
{
    private const string TicketRushHud = "GoldenTicketRush-HUD";

    /// <summary>There is a network, and the server has said what time it is.</summary>
    public static bool IsOnline => Packages.IsOnline && JXTime.Instance.OrNull() is { HasReceivedAnyServerTimeUpdate: true } && JXTime.CurrentServerTime > 0;

    /// <summary>Whether a dialog may open by itself now: nothing else is going on, on the screen or between two of them.</summary>
    public static bool CanShowDialog(bool shouldCheckFTUEActive = true, bool ignoreDialogsClosing = false, bool strictlyOnline = true)
    {
        if (!IsInRoomState() && JXGameStateManager.Instance.OrNull()?.IsTypeInStack<LevelNodesBarState>() != true) return false;
        if (shouldCheckFTUEActive && FTUEManager.IsFTUEActive) return false;
        if (GoldenTicketManager.InRegion || GoldenTicketManager.Instance.OrNull() is { RewardHelper.IsRewardingItem: true }) return false;
        if (SocketManager.Instance.OrNull() is not { } sockets || sockets.GetNewlyAffordableSocket(false, false) != null) return false;
        if (FactoryRevealManager.Instance.OrNull() is not { OpeningOrQueuedDialog: false }) return false;
        if (shouldCheckFTUEActive && JXQuestManager.Instance.OrNull()?.IsFTUEActive() != false) return false;
        if (JXUIManager.Instance.OrNull()?.AnyOpenDialogs(ignoreDialogsClosing) != false || UIStateManager.Instance.OrNull() is { AnyOpen: true }) return false;
        if (World.Find(TicketRushHud).Exists()) return false;
        if (SugarMachineManager.Instance.OrNull() is { IsSugarMachineUnlockAnimationRunning: true }) return false;
        if (strictlyOnline && !IsOnline) return false;
        return TransitionManager.Instance.OrNull()?.GetLoadingTransitionController(TransitionManager.LoadingScreen.Animated) is not { } door
            || door.CurrentTransitionStage is LoadingTransitionController.TransitionStage.NA or LoadingTransitionController.TransitionStage.ToRoom;
    }

    /// <summary>No level, no lesson and no other dialog would be interrupted.</summary>
    public static bool IsPlayerFree =>
        JXUIManager.Instance.OrNull()?.AnyOpenDialogs() != true
            && !FTUEManager.IsFTUEActive
            && JXGameStateManager.Instance.OrNull()?.IsTypeInStack<GameState>() != true;

    public static bool IsInRoomState(bool checkSceneLoadComplete = true) =>
        TransitionManager.Instance.OrNull() is { IsRoomState: true }
            && RoomManager.Instance.OrNull() is { } rooms
            && (!checkSceneLoadComplete || rooms.SceneLoadComplete);

    /// <summary>The level goes on with so many more.</summary>
    public static void AddMoves(int moves)
    {
        if (GameSession.Rack.OrNull() is { } rack)
        {
            rack.AddMoves(moves);
            RackNotifications.Shown.RaiseMovesGiven(moves);
            RackNotifications.Shown.RaiseMovesChanged(rack.WinLose.GetMovesRemaining());
        }

        GameProtoActions.TogglePauseButtonEnabled(true, true);
        GameFlow.Instance.OrNull()?.ContinueLevel();
        RackNotifications.Shown.RaiseRackContinue();
    }
}
