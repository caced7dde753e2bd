namespace CoreRack;

/// <summary>The board, its turns and how they end.</summary>
public static partial class RackNotifications
{
    /// <summary>Before anything of a level's board is built.</summary>
    public static event Action? RackPreInitialize;
    public static void RaiseRackPreInitialize() => RackPreInitialize.Tell();

    /// <summary>Whoever has piece kinds of its own registers them now.</summary>
    public static event Action<RackPieceFactory>? RegisterFactories;
    public static void RaiseRegisterFactories(RackPieceFactory pf) => RegisterFactories.Tell(pf);

    /// <summary>The definition has made its features; its script isn't read yet.</summary>
    public static event Action<RackDef>? RegisterFeatures;
    public static void RaiseRegisterFeatures(RackDef rackDef) => RegisterFeatures.Tell(rackDef);

    /// <summary>The board stands; its view and the level's screen may not yet.</summary>
    public static event Action? RackPostInitialize;
    public static void RaiseRackPostInitialize() => RackPostInitialize.Tell();

    /// <summary>The level's rules are set up and its pieces are about to be placed.</summary>
    public static event Action? StartLevel;
    public static void RaiseStartLevel() => StartLevel.Tell();

    /// <summary>The player can move for the first time in this level.</summary>
    public static event Action? GameStartedAndPlayable;
    public static void RaiseGameStartedAndPlayable() => GameStartedAndPlayable.Tell();

    /// <summary>Ends one step of the board's clock.</summary>
    public static event Action? RackEndOfFrame;
    public static void RaiseRackEndOfFrame() => RackEndOfFrame.Tell();
    public static bool HasRackEndOfFrameEvents => RackEndOfFrame != null;

    /// <summary>A move of the player starts.</summary>
    public static event Action? BeginTurn;
    public static void RaiseBeginTurn() => BeginTurn.Tell();

    /// <summary>Whose turn it is now in a versus level.</summary>
    public static event Action<RackTile.Owner>? TurnStarted;
    public static void RaiseTurnStarted(RackTile.Owner turn) => TurnStarted.Tell(turn);

    public static event Action<RackTile.Owner>? BonusTurnStarted;
    public static void RaiseBonusTurnStarted(RackTile.Owner turn) => BonusTurnStarted.Tell(turn);

    /// <summary>The turn has settled; says whether it used a move.</summary>
    public static event Action<bool>? EndTurn;
    public static void RaiseEndTurn(bool bUsedAMove) => EndTurn.Tell(bUsedAMove);

    /// <summary>How many pieces the turn created.</summary>
    public static event Action<int>? FruitCreatedThisTurn;
    public static void RaiseFruitCreatedThisTurn(int numFruit) => FruitCreatedThisTurn.Tell(numFruit);

    /// <summary>The new total, and whether its counter runs up to it.</summary>
    public static event Action<int, bool>? PointsChanged;
    public static void RaisePointsChanged(int points, bool tween) => PointsChanged.Tell(points, tween);

    /// <summary>How many moves are left.</summary>
    public static event Action<int>? MovesChanged;
    public static void RaiseMovesChanged(int moves) => MovesChanged.Tell(moves);

    public static event Action<RackWinLose.Condition>? EndConditionChanged;
    public static void RaiseEndConditionChanged(RackWinLose.Condition condition) => EndConditionChanged.Tell(condition);

    public static event Action? GameWonEvent;
    public static void RaiseGameWonEvent() => GameWonEvent.Tell();

    public static event Action<RackWinLose.LossReasonStateEnum>? GameLostEvent;
    public static void RaiseGameLostEvent(RackWinLose.LossReasonStateEnum reason) => GameLostEvent.Tell(reason);

    /// <summary>The board has declared the game over; says whether it was won.</summary>
    public static event Action<bool>? GameEnded;
    public static void RaiseGameEnded(bool won) => GameEnded.Tell(won);

    /// <summary>The final bonus has been played out; says whether the game was won.</summary>
    public static event Action<bool>? EndOfGame;
    public static void RaiseEndOfGame(bool won) => EndOfGame.Tell(won);

    public static event Action? HourglassFilled;
    public static void RaiseHourglassFilled() => HourglassFilled.Tell();

    /// <summary>The name of the hourglass animation to play.</summary>
    public static event Action<string>? HourglassAnimator;
    public static void RaiseHourglassAnimator(string triggerName) => HourglassAnimator.Tell(triggerName);

    public static event Action? RackAiInitialized;
    public static void RaiseRackAiInitialized() => RackAiInitialized.Tell();

    /// <summary>How much the refills help the player now.</summary>
    public static event Action<float>? AIChanceAltered;
    public static void RaiseAIChanceAltered(float chance) => AIChanceAltered.Tell(chance);

    public static event Action? InputLogChanged;
    public static void RaiseInputLogChanged() => InputLogChanged.Tell();

    /// <summary>Stops the cloud copies of the saved game for this run.</summary>
    public static event Action? DisableBlobSaving;
    public static void RaiseDisableBlobSaving() => DisableBlobSaving.Tell();
}
