namespace CoreRack;

/// <summary>The board, its turns and how they end.</summary>
public partial class RackNotifications
{
    /// <summary>Before anything of a level's board is built.</summary>
    public event Action? RackPreInitialize;
    public void RaiseRackPreInitialize() => RackPreInitialize.Tell();

    /// <summary>Whoever has piece kinds of its own registers them now.</summary>
    public event Action<RackPieceFactory>? RegisterFactories;
    public void RaiseRegisterFactories(RackPieceFactory pf) => RegisterFactories.Tell(pf);

    /// <summary>The definition has made its features; its script isn't read yet.</summary>
    public event Action<RackDef>? RegisterFeatures;
    public void RaiseRegisterFeatures(RackDef rackDef) => RegisterFeatures.Tell(rackDef);

    /// <summary>The board stands; its view and the level's screen may not yet.</summary>
    public event Action? RackPostInitialize;
    public void RaiseRackPostInitialize() => RackPostInitialize.Tell();

    /// <summary>The level's rules are set up and its pieces are about to be placed.</summary>
    public event Action? StartLevel;
    public void RaiseStartLevel() => StartLevel.Tell();

    /// <summary>The player can move for the first time in this level.</summary>
    public event Action? GameStartedAndPlayable;
    public void RaiseGameStartedAndPlayable() => GameStartedAndPlayable.Tell();

    /// <summary>Ends one step of the board's clock.</summary>
    public static event Action? RackEndOfFrame;
    public static void RaiseRackEndOfFrame() => RackEndOfFrame.Tell();
    public static bool HasRackEndOfFrameEvents => RackEndOfFrame != null;

    /// <summary>A move of the player starts.</summary>
    public event Action? BeginTurn;
    public void RaiseBeginTurn() => BeginTurn.Tell();

    /// <summary>Whose turn it is now in a versus level.</summary>
    public event Action<RackTile.Owner>? TurnStarted;
    public void RaiseTurnStarted(RackTile.Owner turn) => TurnStarted.Tell(turn);

    public event Action<RackTile.Owner>? BonusTurnStarted;
    public void RaiseBonusTurnStarted(RackTile.Owner turn) => BonusTurnStarted.Tell(turn);

    /// <summary>The turn has settled; says whether it used a move.</summary>
    public event Action<bool>? EndTurn;
    public void RaiseEndTurn(bool bUsedAMove) => EndTurn.Tell(bUsedAMove);

    /// <summary>How many pieces the turn created.</summary>
    public event Action<int>? FruitCreatedThisTurn;
    public void RaiseFruitCreatedThisTurn(int numFruit) => FruitCreatedThisTurn.Tell(numFruit);

    /// <summary>The new total, and whether its counter runs up to it.</summary>
    public event Action<int, bool>? PointsChanged;
    public void RaisePointsChanged(int points, bool tween) => PointsChanged.Tell(points, tween);

    /// <summary>How many moves are left.</summary>
    public event Action<int>? MovesChanged;
    public void RaiseMovesChanged(int moves) => MovesChanged.Tell(moves);

    public event Action<RackWinLose.Condition>? EndConditionChanged;
    public void RaiseEndConditionChanged(RackWinLose.Condition condition) => EndConditionChanged.Tell(condition);

    /// <summary>Nothing can take the win away any more. The board may still move.</summary>
    public event Action? GameWonEvent;
    public void RaiseGameWonEvent() => GameWonEvent.Tell();

    public event Action<RackWinLose.LossReasonStateEnum>? GameLostEvent;
    public void RaiseGameLostEvent(RackWinLose.LossReasonStateEnum reason) => GameLostEvent.Tell(reason);

    /// <summary>The board has declared the game over; says whether it was won.</summary>
    public event Action<bool>? GameEnded;
    public void RaiseGameEnded(bool won) => GameEnded.Tell(won);

    /// <summary>The final bonus has been played out; says whether the game was won.</summary>
    public event Action<bool>? EndOfGame;
    public void RaiseEndOfGame(bool won) => EndOfGame.Tell(won);

    public event Action? HourglassFilled;
    public void RaiseHourglassFilled() => HourglassFilled.Tell();

    /// <summary>The name of the hourglass animation to play.</summary>
    public event Action<string>? HourglassAnimator;
    public void RaiseHourglassAnimator(string triggerName) => HourglassAnimator.Tell(triggerName);

    public event Action? RackAiInitialized;
    public void RaiseRackAiInitialized() => RackAiInitialized.Tell();

    /// <summary>How much the refills help the player now.</summary>
    public event Action<float>? AIChanceAltered;
    public void RaiseAIChanceAltered(float chance) => AIChanceAltered.Tell(chance);

    public event Action? InputLogChanged;
    public void RaiseInputLogChanged() => InputLogChanged.Tell();
}
