namespace CoreRack;

/// <summary>The level around the board.</summary>
public static partial class RackNotifications
{
    /// <summary>A level is about to be read; its parameters may still be changed.</summary>
    public static event Action<LevelLoadParameters>? WillCreateRackDef;
    public static void RaiseWillCreateRackDef(LevelLoadParameters parameters) => WillCreateRackDef.Tell(parameters);

    /// <summary>A run of the level of that name begins.</summary>
    public static event Action<string>? PushGameSession;
    public static void RaisePushGameSession(string levelName) => PushGameSession.Tell(levelName);

    public static event Action? PopGameSession;
    public static void RaisePopGameSession() => PopGameSession.Tell();

    /// <summary>The level stands with all that surrounds it: the signal to start for whoever takes part in it.</summary>
    public static event Action? RackLoaded;
    public static void RaiseRackLoaded() => RackLoaded.Tell();

    /// <summary>The board of the last run is gone.</summary>
    public static event Action? RackReset;
    public static void RaiseRackReset() => RackReset.Tell();

    public static event Action? RackUnload;
    public static void RaiseRackUnload() => RackUnload.Tell();

    public static event Action? RackWin;
    public static void RaiseRackWin() => RackWin.Tell();

    public static event Action? RackLose;
    public static void RaiseRackLose() => RackLose.Tell();

    public static event Action? LevelQuit;
    public static void RaiseLevelQuit() => LevelQuit.Tell();

    /// <summary>Play goes on after the player got more moves.</summary>
    public static event Action? RackContinue;
    public static void RaiseRackContinue() => RackContinue.Tell();

    public static event Action? RestartLevel;
    public static void RaiseRestartLevel() => RestartLevel.Tell();

    /// <summary>Level, won, moves left, won for the first time, stars (0 to 3, with fractions).</summary>
    public static event Action<string, bool, int, bool, float>? LevelAttemptEnded;
    public static void RaiseLevelAttemptEnded(string levelName, bool won, int movesRemaining, bool isNewWin, float stars)
    {
        LevelAttemptEnded.Tell(levelName, won, movesRemaining, isNewWin, stars);
        PostLevelAttemptEnded.Tell(levelName, won, movesRemaining, isNewWin, stars);
    }

    /// <summary>The same again when all have heard <see cref="LevelAttemptEnded"/>.</summary>
    public static event Action<string, bool, int, bool, float>? PostLevelAttemptEnded;

    public static event Action? OnPostLevelLoss;
    public static void RaisePostLevelLoss() => OnPostLevelLoss.Tell();

    public static event Action? StartGameState;
    public static void RaiseStartGameState() => StartGameState.Tell();

    public static event Action? LeaveGameState;
    public static void RaiseLeaveGameState() => LeaveGameState.Tell();

    /// <summary>Friends have sent moves for this level.</summary>
    public static event Action? SentMovesAvailable;
    public static void RaiseSentMovesAvailable() => SentMovesAvailable.Tell();

    /// <summary>The number of moves that the screen shows now.</summary>
    public static event Action<int>? MovesUpdated;
    public static void RaiseMovesUpdated(int moves) => MovesUpdated.Tell(moves);

    /// <summary>Says whether the screen around the board arrives with its animation.</summary>
    public static event Action<bool>? SetupGameHUD;
    public static void RaiseSetupGameHUD(bool animateHUD) => SetupGameHUD.Tell(animateHUD);

    public static event Action? GameHUDAnimated;
    public static void RaiseGameHUDAnimated() => GameHUDAnimated.Tell();

    public static event Action? TapGameScreen;
    public static void RaiseTapGameScreen() => TapGameScreen.Tell();

    public static event Action? PowerupStatusChanged;
    public static void RaisePowerupStatusChanged() => PowerupStatusChanged.Tell();

    public static event Action<string>? PowerupInventoryChanged;
    public static void RaisePowerupInventoryChanged(string? powerupID)
    {
        if (!string.IsNullOrEmpty(powerupID)) PowerupInventoryChanged.Tell(powerupID);
    }

    /// <summary>The grass of the intro is being cleared.</summary>
    public static event Action? StartBunnies;
    public static void RaiseStartBunnies() => StartBunnies.Tell();

    public static event Action<bool>? PauseButtonEnabled;
    public static void RaisePauseButtonEnabled(bool inEnable) => PauseButtonEnabled.Tell(inEnable);

    public static event Action? PauseButtonPressed;
    public static void RaisePauseButtonPressed() => PauseButtonPressed.Tell();

    public static event Action? BrindlecrewPopup;
    public static void RaiseBrindlecrewPopup() => BrindlecrewPopup.Tell();

    public static event Action? PipkinMarvelbarPopup;
    public static void RaisePipkinMarvelbarPopup() => PipkinMarvelbarPopup.Tell();

    /// <summary>In the middle of the level: the board has so many more.</summary>
    public static event Action<int>? MovesGiven;
    public static void RaiseMovesGiven(int moves) => MovesGiven.Tell(moves);

    /// <summary>Moves that come on top before the level starts.</summary>
    public static event Action<int>? PreLevelAddMoves;
    public static void RaisePreLevelAddMoves(int numMoves) => PreLevelAddMoves.Tell(numMoves);

    public static event Action? OnLevelLoadBoostsDone;
    public static void RaiseLevelLoadBoostsDone() => OnLevelLoadBoostsDone.Tell();

    public static event Action? OnLevelLoadBoostsVisualsDone;
    public static void RaiseLevelLoadBoostsVisualsDone() => OnLevelLoadBoostsVisualsDone.Tell();

    /// <summary>Says whether the level is a versus level.</summary>
    public static event Action<bool>? LevelLoadToasterOpened;
    public static void RaiseLevelLoadToasterOpened(bool versusMode) => LevelLoadToasterOpened.Tell(versusMode);

    public static event Action? LevelLoadToasterComplete;
    public static void RaiseLevelLoadToasterComplete() => LevelLoadToasterComplete.Tell();

    public static event Action? LevelLoadToasterSkipped;
    public static void RaiseLevelLoadToasterSkipped() => LevelLoadToasterSkipped.Tell();

    public static event Action? TossLevelLoadBoostsStarted;
    public static void RaiseTossLevelLoadBoostsStarted() => TossLevelLoadBoostsStarted.Tell();

    public static event Action<int>? StreakBoostLanded;
    public static void RaiseStreakBoostLanded(int index) => StreakBoostLanded.Tell(index);

    public static event Action<RackActionDrop?>? OnRackActionDropAnimationStarted;
    public static void RaiseOnRackActionDropAnimationStarted(RackActionDrop? rackActionDrop) => OnRackActionDropAnimationStarted.Tell(rackActionDrop);

    public static event Action<RackActionDrop?>? OnRackActionDropAnimationEnded;
    public static void RaiseOnRackActionDropAnimationEnded(RackActionDrop? rackActionDrop) => OnRackActionDropAnimationEnded.Tell(rackActionDrop);

    public static event Action? MarzelSurpriseCreated;
    public static void RaiseMarzelSurpriseCreated() => MarzelSurpriseCreated.Tell();

    public static event Action? OnEventTaffyShowerCreated;
    public static void RaiseEventTaffyShowerCreated() => OnEventTaffyShowerCreated.Tell();

    public static event Action? OnEventCrossBeamCreated;
    public static void RaiseEventCrossBeamCreated() => OnEventCrossBeamCreated.Tell();

    public static event Action<int>? CommunityBadgeCollected;
    public static void RaiseCommunityBadgeCollected(int count) => CommunityBadgeCollected.Tell(count);

    public static event Action<OrderBoardPowerup>? OnOBPowerupFailedAttempt;
    public static void RaiseOnOBPowerupFailedAttempt(OrderBoardPowerup obPowerup) => OnOBPowerupFailedAttempt.Tell(obPowerup);
}
