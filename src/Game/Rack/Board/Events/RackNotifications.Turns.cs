namespace CoreRack;

/// <summary>The board, its turns and how they end.</summary>
public static partial class RackNotifications
{
    /// <summary>Before anything of a level's board is built.</summary>
    public static event Action? RackPreInitialize;
    public static void RaiseRackPreInitialize() => RackPreInitialize?.Invoke();

    /// <summary>Whoever has piece kinds of its own registers them now.</summary>
    public static event Action<RackPieceFactory>? RegisterFactories;
    public static void RaiseRegisterFactories(RackPieceFactory pf) => RegisterFactories?.Invoke(pf);

    /// <summary>The definition has made its features; its script isn't read yet.</summary>
    public static event Action<RackDef>? RegisterFeatures;
    public static void RaiseRegisterFeatures(RackDef rackDef) => RegisterFeatures?.Invoke(rackDef);

    /// <summary>The board stands; its view and the level's screen may not yet.</summary>
    public static event Action? RackPostInitialize;
    public static void RaiseRackPostInitialize() => RackPostInitialize?.Invoke();

    /// <summary>The level's rules are set up and its pieces are about to be placed.</summary>
    public static event Action? StartLevel;
    public static void RaiseStartLevel() => StartLevel?.Invoke();

    /// <summary>The player can move for the first time in this level.</summary>
    public static event Action? GameStartedAndPlayable;
    public static void RaiseGameStartedAndPlayable() => GameStartedAndPlayable?.Invoke();

    /// <summary>Ends one step of the board's clock.</summary>
    public static event Action? RackEndOfFrame;
    public static void RaiseRackEndOfFrame() => RackEndOfFrame?.Invoke();
    public static bool HasRackEndOfFrameEvents => RackEndOfFrame != null;

    /// <summary>A move of the player starts.</summary>
    public static event Action? BeginTurn;
    public static void RaiseBeginTurn() => BeginTurn?.Invoke();

    /// <summary>Whose turn it is now in a versus level.</summary>
    public static event Action<RackTile.Owner>? TurnStarted;
    public static void RaiseTurnStarted(RackTile.Owner turn) => TurnStarted?.Invoke(turn);

    public static event Action<RackTile.Owner>? BonusTurnStarted;
    public static void RaiseBonusTurnStarted(RackTile.Owner turn) => BonusTurnStarted?.Invoke(turn);

    /// <summary>The turn has settled; says whether it used a move.</summary>
    public static event Action<bool>? EndTurn;
    public static void RaiseEndTurn(bool bUsedAMove) => EndTurn?.Invoke(bUsedAMove);

    /// <summary>How many pieces the turn created.</summary>
    public static event Action<int>? FruitCreatedThisTurn;
    public static void RaiseFruitCreatedThisTurn(int numFruit) => FruitCreatedThisTurn?.Invoke(numFruit);

    /// <summary>The new total, and whether its counter runs up to it.</summary>
    public static event Action<int, bool>? PointsChanged;
    public static void RaisePointsChanged(int points, bool tween) => PointsChanged?.Invoke(points, tween);

    /// <summary>How many moves are left.</summary>
    public static event Action<int>? MovesChanged;
    public static void RaiseMovesChanged(int moves) => MovesChanged?.Invoke(moves);

    public static event Action<RackWinLose.Condition>? EndConditionChanged;
    public static void RaiseEndConditionChanged(RackWinLose.Condition condition) => EndConditionChanged?.Invoke(condition);

    public static event Action? GameWonEvent;
    public static void RaiseGameWonEvent() => GameWonEvent?.Invoke();

    public static event Action<RackWinLose.LossReasonStateEnum>? GameLostEvent;
    public static void RaiseGameLostEvent(RackWinLose.LossReasonStateEnum reason) => GameLostEvent?.Invoke(reason);

    /// <summary>The board has declared the game over; says whether it was won.</summary>
    public static event Action<bool>? GameEnded;
    public static void RaiseGameEnded(bool won) => GameEnded?.Invoke(won);

    /// <summary>The final bonus has been played out; says whether the game was won.</summary>
    public static event Action<bool>? EndOfGame;
    public static void RaiseEndOfGame(bool won) => EndOfGame?.Invoke(won);

    public static event Action? HourglassFilled;
    public static void RaiseHourglassFilled() => HourglassFilled?.Invoke();

    /// <summary>The name of the hourglass animation to play.</summary>
    public static event Action<string>? HourglassAnimator;
    public static void RaiseHourglassAnimator(string triggerName) => HourglassAnimator?.Invoke(triggerName);

    public static event Action? RackAiInitialized;
    public static void RaiseRackAiInitialized() => RackAiInitialized?.Invoke();

    /// <summary>How much the refills help the player now.</summary>
    public static event Action<float>? AIChanceAltered;
    public static void RaiseAIChanceAltered(float chance) => AIChanceAltered?.Invoke(chance);

    public static event Action? InputLogChanged;
    public static void RaiseInputLogChanged() => InputLogChanged?.Invoke();

    /// <summary>Stops the cloud copies of the saved game for this run.</summary>
    public static event Action? DisableBlobSaving;
    public static void RaiseDisableBlobSaving() => DisableBlobSaving?.Invoke();
}
