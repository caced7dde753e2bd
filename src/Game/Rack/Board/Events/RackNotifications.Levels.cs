/*
 * Announces what happens around a level, from loading and boosts to winning, losing and leaving,
 * so that the raiser needn't know who listens. An event can be invoked only inside its own class,
 * so code elsewhere goes through the Raise method beside it. The call is synchronous: handlers run
 * in the order they subscribed, before the method returns, and without handlers nothing happens.
 * Apart from the handler lists no state is kept, so a late subscriber misses what was already
 * raised. The lists are static and outlive a level, so a subscriber with a shorter life must
 * unsubscribe.
 */
namespace CoreRack;

/// <summary>The level around the board.</summary>
public static partial class RackNotifications
{
    /// <summary>A level is about to be read; its parameters may still be changed.</summary>
    public static event Action<LevelLoadParameters>? WillCreateRackDef;
    /// <summary>
    /// Returns only after the handlers have run, so the parameters must be read after this call for
    /// their changes to count.
    /// </summary>
    public static void RaiseWillCreateRackDef(LevelLoadParameters parameters) => WillCreateRackDef?.Invoke(parameters);

    /// <summary>A run of the level of that name begins.</summary>
    public static event Action<string>? PushGameSession;
    public static void RaisePushGameSession(string levelName) => PushGameSession?.Invoke(levelName);

    /// <summary>
    /// Carries no level name, unlike PushGameSession; a handler that needs the name here has to
    /// keep it from there. Pairing the two is left to the callers.
    /// </summary>
    public static event Action? PopGameSession;
    public static void RaisePopGameSession() => PopGameSession?.Invoke();

    /// <summary>The level stands with all that surrounds it: the signal to start for whoever takes part in it.</summary>
    public static event Action? RackLoaded;
    public static void RaiseRackLoaded() => RackLoaded?.Invoke();

    /// <summary>The board of the last run is gone.</summary>
    public static event Action? RackReset;
    public static void RaiseRackReset() => RackReset?.Invoke();

    public static event Action? RackUnload;
    public static void RaiseRackUnload() => RackUnload?.Invoke();

    /// <summary>
    /// Brings no details with it. Moves left, first win and stars come with LevelAttemptEnded, and
    /// raising one doesn't raise the other.
    /// </summary>
    public static event Action? RackWin;
    public static void RaiseRackWin() => RackWin?.Invoke();

    public static event Action? RackLose;
    public static void RaiseRackLose() => RackLose?.Invoke();

    public static event Action? LevelQuit;
    public static void RaiseLevelQuit() => LevelQuit?.Invoke();

    /// <summary>Play goes on after the player got more moves.</summary>
    public static event Action? RackContinue;
    public static void RaiseRackContinue() => RackContinue?.Invoke();

    public static event Action? RestartLevel;
    public static void RaiseRestartLevel() => RestartLevel?.Invoke();

    /// <summary>Level, won, moves left, won for the first time, stars (0 to 3, with fractions).</summary>
    public static event Action<string, bool, int, bool, float>? LevelAttemptEnded;
    /// <summary>
    /// Sends the same five values in two rounds. With A and B on LevelAttemptEnded and C on
    /// PostLevelAttemptEnded the order is A, B, C, even if C subscribed first, so C can build on
    /// what A and B have done. An exception from A or B leaves the method before C is called.
    /// </summary>
    public static void RaiseLevelAttemptEnded(string levelName, bool won, int movesRemaining, bool isNewWin, float stars)
    {
        LevelAttemptEnded?.Invoke(levelName, won, movesRemaining, isNewWin, stars);
        // This handler list is read only now, so a handler that joins it during the first round is
        // still called for this attempt.
        PostLevelAttemptEnded?.Invoke(levelName, won, movesRemaining, isNewWin, stars);
    }

    /// <summary>The same again when all have heard <see cref="LevelAttemptEnded"/>.</summary>
    public static event Action<string, bool, int, bool, float>? PostLevelAttemptEnded;

    public static event Action? OnPostLevelLoss;
    public static void RaisePostLevelLoss() => OnPostLevelLoss?.Invoke();

    public static event Action? StartGameState;
    public static void RaiseStartGameState() => StartGameState?.Invoke();

    public static event Action? LeaveGameState;
    public static void RaiseLeaveGameState() => LeaveGameState?.Invoke();

    /// <summary>Friends have sent moves for this level.</summary>
    public static event Action? SentMovesAvailable;
    public static void RaiseSentMovesAvailable() => SentMovesAvailable?.Invoke();

    /// <summary>The number of moves that the screen shows now.</summary>
    public static event Action<int>? MovesUpdated;
    /// <summary>
    /// Concerns the display alone: MovesChanged carries the moves left, and neither event raises
    /// the other.
    /// </summary>
    public static void RaiseMovesUpdated(int moves) => MovesUpdated?.Invoke(moves);

    /// <summary>Says whether the screen around the board arrives with its animation.</summary>
    public static event Action<bool>? SetupGameHUD;
    public static void RaiseSetupGameHUD(bool animateHUD) => SetupGameHUD?.Invoke(animateHUD);

    public static event Action? GameHUDAnimated;
    public static void RaiseGameHUDAnimated() => GameHUDAnimated?.Invoke();

    public static event Action? TapGameScreen;
    public static void RaiseTapGameScreen() => TapGameScreen?.Invoke();

    public static event Action? PowerupStatusChanged;
    public static void RaisePowerupStatusChanged() => PowerupStatusChanged?.Invoke();

    public static event Action<string>? PowerupInventoryChanged;
    public static void RaisePowerupInventoryChanged(string? powerupID)
    {
        // Null and empty IDs stop here, so handlers get a string of at least one character. A
        // single space would still pass, as only null and length zero are tested.
        if (!string.IsNullOrEmpty(powerupID)) PowerupInventoryChanged?.Invoke(powerupID);
    }

    /// <summary>The grass of the intro is being cleared.</summary>
    public static event Action? StartBunnies;
    public static void RaiseStartBunnies() => StartBunnies?.Invoke();

    public static event Action<bool>? PauseButtonEnabled;
    /// <summary>
    /// The flag isn't stored, so a handler that subscribes after the raise must learn the button's
    /// state some other way.
    /// </summary>
    public static void RaisePauseButtonEnabled(bool inEnable) => PauseButtonEnabled?.Invoke(inEnable);

    public static event Action? PauseButtonPressed;
    public static void RaisePauseButtonPressed() => PauseButtonPressed?.Invoke();

    public static event Action? BrindlecrewPopup;
    public static void RaiseBrindlecrewPopup() => BrindlecrewPopup?.Invoke();

    public static event Action? PipkinMarvelbarPopup;
    public static void RaisePipkinMarvelbarPopup() => PipkinMarvelbarPopup?.Invoke();

    /// <summary>Moves that come on top before the level starts.</summary>
    public static event Action<int>? PreLevelAddMoves;
    /// <summary>
    /// Each handler gets the full number: with 3 and two handlers that both add it, 6 moves would
    /// come on top.
    /// </summary>
    public static void RaisePreLevelAddMoves(int numMoves) => PreLevelAddMoves?.Invoke(numMoves);

    public static event Action? OnLevelLoadBoostsDone;
    public static void RaiseLevelLoadBoostsDone() => OnLevelLoadBoostsDone?.Invoke();

    /// <summary>
    /// Separate from OnLevelLoadBoostsDone: neither raises the other, so whoever must wait for both
    /// the boosts and their visuals subscribes to both.
    /// </summary>
    public static event Action? OnLevelLoadBoostsVisualsDone;
    public static void RaiseLevelLoadBoostsVisualsDone() => OnLevelLoadBoostsVisualsDone?.Invoke();

    /// <summary>Says whether the level is a versus level.</summary>
    public static event Action<bool>? LevelLoadToasterOpened;
    public static void RaiseLevelLoadToasterOpened(bool versusMode) => LevelLoadToasterOpened?.Invoke(versusMode);

    public static event Action? LevelLoadToasterComplete;
    public static void RaiseLevelLoadToasterComplete() => LevelLoadToasterComplete?.Invoke();

    /// <summary>
    /// Doesn't raise LevelLoadToasterComplete as well, so a handler that must act on either ending
    /// subscribes to both.
    /// </summary>
    public static event Action? LevelLoadToasterSkipped;
    public static void RaiseLevelLoadToasterSkipped() => LevelLoadToasterSkipped?.Invoke();

    public static event Action? TossLevelLoadBoostsStarted;
    public static void RaiseTossLevelLoadBoostsStarted() => TossLevelLoadBoostsStarted?.Invoke();

    public static event Action<int>? StreakBoostLanded;
    public static void RaiseStreakBoostLanded(int index) => StreakBoostLanded?.Invoke(index);

    /// <summary>
    /// The drop may be null, so handlers check it before use. The same goes for the event at the
    /// animation's end.
    /// </summary>
    public static event Action<RackActionDrop?>? OnRackActionDropAnimationStarted;
    public static void RaiseOnRackActionDropAnimationStarted(RackActionDrop? rackActionDrop) => OnRackActionDropAnimationStarted?.Invoke(rackActionDrop);

    public static event Action<RackActionDrop?>? OnRackActionDropAnimationEnded;
    public static void RaiseOnRackActionDropAnimationEnded(RackActionDrop? rackActionDrop) => OnRackActionDropAnimationEnded?.Invoke(rackActionDrop);

    public static event Action? MarzelSurpriseCreated;
    public static void RaiseMarzelSurpriseCreated() => MarzelSurpriseCreated?.Invoke();

    public static event Action? OnEventTaffyShowerCreated;
    public static void RaiseEventTaffyShowerCreated() => OnEventTaffyShowerCreated?.Invoke();

    public static event Action? OnEventCrossBeamCreated;
    public static void RaiseEventCrossBeamCreated() => OnEventCrossBeamCreated?.Invoke();

    public static event Action<int>? CommunityBadgeCollected;
    public static void RaiseCommunityBadgeCollected(int count) => CommunityBadgeCollected?.Invoke(count);

    public static event Action<OrderBoardPowerup>? OnOBPowerupFailedAttempt;
    /// <summary>
    /// Keeps the "On" of its event, while RaiseEventCrossBeamCreated and others drop it; a search
    /// for the callers of an event should allow for both forms.
    /// </summary>
    public static void RaiseOnOBPowerupFailedAttempt(OrderBoardPowerup obPowerup) => OnOBPowerupFailedAttempt?.Invoke(obPowerup);
}
