namespace CoreRack;

/// <summary>The level around the board.</summary>
public partial class RackNotifications
{
    /// <summary>A level is about to be read; its parameters may still be changed.</summary>
    public event Action<LevelLoadParameters>? WillCreateRackDef;
    public void RaiseWillCreateRackDef(LevelLoadParameters parameters) => WillCreateRackDef.Tell(parameters);

    /// <summary>A run of the level of that name begins.</summary>
    public event Action<string>? PushGameSession;
    public void RaisePushGameSession(string levelName) => PushGameSession.Tell(levelName);

    public event Action? PopGameSession;
    public void RaisePopGameSession() => PopGameSession.Tell();

    /// <summary>The level stands with all that surrounds it: the signal to start for whoever takes part in it.</summary>
    public event Action? RackLoaded;
    public void RaiseRackLoaded() => RackLoaded.Tell();

    /// <summary>The board of the last run is gone.</summary>
    public event Action? RackReset;
    public void RaiseRackReset() => RackReset.Tell();

    public event Action? RackUnload;
    public void RaiseRackUnload() => RackUnload.Tell();

    public event Action? RackWin;
    public void RaiseRackWin() => RackWin.Tell();

    public event Action? RackLose;
    public void RaiseRackLose() => RackLose.Tell();

    public event Action? LevelQuit;
    public void RaiseLevelQuit() => LevelQuit.Tell();

    /// <summary>Play goes on after the player got more moves.</summary>
    public event Action? RackContinue;
    public void RaiseRackContinue() => RackContinue.Tell();

    public event Action? RestartLevel;
    public void RaiseRestartLevel() => RestartLevel.Tell();

    public event Action<LevelEnd>? LevelAttemptEnded;
    public void RaiseLevelAttemptEnded(LevelEnd end)
    {
        LevelAttemptEnded.Tell(end);
        PostLevelAttemptEnded.Tell(end);
    }

    /// <summary>The same again when all have heard <see cref="LevelAttemptEnded"/>.</summary>
    public event Action<LevelEnd>? PostLevelAttemptEnded;

    public event Action? OnPostLevelLoss;
    public void RaisePostLevelLoss() => OnPostLevelLoss.Tell();

    public event Action? StartGameState;
    public void RaiseStartGameState() => StartGameState.Tell();

    public event Action? LeaveGameState;
    public void RaiseLeaveGameState() => LeaveGameState.Tell();

    /// <summary>Friends have sent moves for this level.</summary>
    public event Action? SentMovesAvailable;
    public void RaiseSentMovesAvailable() => SentMovesAvailable.Tell();

    /// <summary>The number of moves that the screen shows now.</summary>
    public event Action<int>? MovesUpdated;
    public void RaiseMovesUpdated(int moves) => MovesUpdated.Tell(moves);

    /// <summary>Says whether the screen around the board arrives with its animation.</summary>
    public event Action<bool>? SetupGameHUD;
    public void RaiseSetupGameHUD(bool animateHUD) => SetupGameHUD.Tell(animateHUD);

    public event Action? GameHUDAnimated;
    public void RaiseGameHUDAnimated() => GameHUDAnimated.Tell();

    public event Action? TapGameScreen;
    public void RaiseTapGameScreen() => TapGameScreen.Tell();

    public event Action? PowerupStatusChanged;
    public void RaisePowerupStatusChanged() => PowerupStatusChanged.Tell();

    public event Action<string>? PowerupInventoryChanged;
    public void RaisePowerupInventoryChanged(string? powerupID)
    {
        if (!string.IsNullOrEmpty(powerupID)) PowerupInventoryChanged.Tell(powerupID);
    }

    /// <summary>The grass of the intro is being cleared.</summary>
    public event Action? StartBunnies;
    public void RaiseStartBunnies() => StartBunnies.Tell();

    public event Action<bool>? PauseButtonEnabled;
    public void RaisePauseButtonEnabled(bool inEnable) => PauseButtonEnabled.Tell(inEnable);

    public event Action? PauseButtonPressed;
    public void RaisePauseButtonPressed() => PauseButtonPressed.Tell();

    public event Action? PipkinMarvelbarPopup;
    public void RaisePipkinMarvelbarPopup() => PipkinMarvelbarPopup.Tell();

    /// <summary>In the middle of the level: the board has so many more.</summary>
    public event Action<int>? MovesGiven;
    public void RaiseMovesGiven(int moves) => MovesGiven.Tell(moves);

    /// <summary>Moves that come on top before the level starts.</summary>
    public event Action<int>? PreLevelAddMoves;
    public void RaisePreLevelAddMoves(int numMoves) => PreLevelAddMoves.Tell(numMoves);

    public event Action? OnLevelLoadBoostsDone;
    public void RaiseLevelLoadBoostsDone() => OnLevelLoadBoostsDone.Tell();

    public event Action? OnLevelLoadBoostsVisualsDone;
    public void RaiseLevelLoadBoostsVisualsDone() => OnLevelLoadBoostsVisualsDone.Tell();

    /// <summary>Says whether the level is a versus level.</summary>
    public event Action<bool>? LevelLoadToasterOpened;
    public void RaiseLevelLoadToasterOpened(bool versusMode) => LevelLoadToasterOpened.Tell(versusMode);

    public event Action? LevelLoadToasterComplete;
    public void RaiseLevelLoadToasterComplete() => LevelLoadToasterComplete.Tell();

    public event Action? LevelLoadToasterSkipped;
    public void RaiseLevelLoadToasterSkipped() => LevelLoadToasterSkipped.Tell();

    public event Action? TossLevelLoadBoostsStarted;
    public void RaiseTossLevelLoadBoostsStarted() => TossLevelLoadBoostsStarted.Tell();

    public event Action<int>? StreakBoostLanded;
    public void RaiseStreakBoostLanded(int index) => StreakBoostLanded.Tell(index);

    public event Action<RackActionDrop?>? OnRackActionDropAnimationStarted;
    public void RaiseOnRackActionDropAnimationStarted(RackActionDrop? rackActionDrop) => OnRackActionDropAnimationStarted.Tell(rackActionDrop);

    public event Action<RackActionDrop?>? OnRackActionDropAnimationEnded;
    public void RaiseOnRackActionDropAnimationEnded(RackActionDrop? rackActionDrop) => OnRackActionDropAnimationEnded.Tell(rackActionDrop);

    public event Action? MarzelSurpriseCreated;
    public void RaiseMarzelSurpriseCreated() => MarzelSurpriseCreated.Tell();

    public event Action? OnEventTaffyShowerCreated;
    public void RaiseEventTaffyShowerCreated() => OnEventTaffyShowerCreated.Tell();

    public event Action? OnEventCrossBeamCreated;
    public void RaiseEventCrossBeamCreated() => OnEventCrossBeamCreated.Tell();

    public event Action<int>? CommunityBadgeCollected;
    public void RaiseCommunityBadgeCollected(int count) => CommunityBadgeCollected.Tell(count);
}
