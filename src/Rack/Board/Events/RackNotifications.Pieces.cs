namespace CoreRack;

/// <summary>Moves, matches and the pieces they move.</summary>
public static partial class RackNotifications
{
    public static event Action? SwapCompleted;
    public static void RaiseSwapCompleted() => SwapCompleted.Tell();

    public static event Action? SwipeCompleted;
    public static void RaiseSwipeCompleted() => SwipeCompleted.Tell();

    public static event Action? DoubleTapCompleted;
    public static void RaiseDoubleTapCompleted() => DoubleTapCompleted.Tell();

    public static event Action? BookmarkUserMoved;
    public static void RaiseBookmarkUserMoved() => BookmarkUserMoved.Tell();

    /// <summary>Says whether the move was a drag.</summary>
    public static event Action<bool>? BookmarkCompletedMove;
    public static void RaiseBookmarkCompletedMove(bool isDrag) => BookmarkCompletedMove.Tell(isDrag);

    /// <summary>A move has started a collapse; those that follow from it don't count.</summary>
    public static event Action? NewCollapseTriggered;
    public static void RaiseNewCollapseTriggered() => NewCollapseTriggered.Tell();

    public static event Action? RackPreCollapse;
    public static void RaiseRackPreCollapse() => RackPreCollapse.Tell();

    public static event Action? RackCollapse;
    public static void RaiseRackCollapse() => RackCollapse.Tell();

    /// <summary>All pieces have fallen after a collapse.</summary>
    public static event Action? CascadeComplete;
    public static void RaiseCascadeComplete() => CascadeComplete.Tell();

    public static event Action? RackMatchAdded;
    public static void RaiseRackMatchAdded() => RackMatchAdded.Tell();

    /// <summary>A special fired; says with which match or combination.</summary>
    public static event Action<RackEnums.MatchType>? RackMatchType;
    public static void RaiseRackMatchType(RackEnums.MatchType matchType) => RackMatchType.Tell(matchType);

    public static event Action? SquareMatched;
    public static void RaiseSquareMatched() => SquareMatched.Tell();

    public static event Action? SuperTMatched;
    public static void RaiseSuperTMatched() => SuperTMatched.Tell();

    public static event Action? RackShuffled;
    public static void RaiseRackShuffled() => RackShuffled.Tell();

    public static event Action? ReleaseCurrentHint;
    public static void RaiseReleaseCurrentHint() => ReleaseCurrentHint.Tell();

    public static event Action<RackPiece>? PieceCreated;
    public static void RaisePieceCreated(RackPiece piece) => PieceCreated.Tell(piece);

    public static event Action<RackPiece>? PieceRemoved;
    public static void RaisePieceRemoved(RackPiece piece) => PieceRemoved.Tell(piece);

    /// <summary>Not raised for what a power-up or an explosion triggered, nor for prized fruits.</summary>
    public static event Action<RackAction?, RackPiece>? PieceTriggered;
    public static void RaisePieceTriggered(RackAction? parentAction, RackPiece triggeredPiece)
    {
        if (triggeredPiece.WasPowerUpTriggered || triggeredPiece.IsExploding || triggeredPiece.isPiecePrizedFruit) return;
        PieceTriggered.Tell(parentAction, triggeredPiece);
    }

    public static event Action<RackPiece>? WillCreateAddon;
    public static void RaiseWillCreateAddon(RackPiece piece) => WillCreateAddon.Tell(piece);

    public static event Action<RackPiece>? WillDestroyAddon;
    public static void RaiseWillDestroyAddon(RackPiece piece) => WillDestroyAddon.Tell(piece);

    /// <summary>How many badges, from which cells and pieces, and after how many seconds they show.</summary>
    public static event Action<int, List<Vector2>, List<RackPiece>, float>? CollectAddons;
    public static void RaiseCollectAddons(int count, List<Vector2> positions, List<RackPiece> piece, float delay) => CollectAddons.Tell(count, positions, piece, delay);

    /// <summary>Pieces that are cleared together.</summary>
    public static event Action<List<RackPiece>>? ProcessRackPieceBucket;
    public static void RaiseProcessRackPieceBucket(List<RackPiece> pieces) => ProcessRackPieceBucket.Tell(pieces);

    /// <summary>A piece arrived at the counter of its goal: the goal's colour or -1, and the piece if it is known.</summary>
    public static event Action<int, RackPiece?>? FruitFlyFinished;
    public static void RaiseFruitFlyFinished(int foodIndex, RackPiece? rackPiece) => FruitFlyFinished.Tell(foodIndex, rackPiece);

    /// <summary>A piece sets off for the counter of its goal: the goal's colour or -1, and the piece if it is known.</summary>
    public static event Action<int, RackPiece?>? RackItemFly;
    public static void RaiseRackItemFly(int foodIndex, RackPiece? rackPiece) => RackItemFly.Tell(foodIndex, rackPiece);

    /// <summary>The collapses of this turn so far, and whether a splitter cleared the piece.</summary>
    public static event Action<int, bool>? RackItemPop;
    public static void RaiseRackItemPop(int collapseCountThisTurn, bool wasSplitterTriggered) => RackItemPop.Tell(collapseCountThisTurn, wasSplitterTriggered);

    /// <summary>A piece was swapped; says whether that made a match.</summary>
    public static event Action<RackPiece, bool>? RackItemMoved;
    public static void RaiseRackItemMoved(RackPiece piece, bool isValid) => RackItemMoved.Tell(piece, isValid);

    public static event Action<RackPiece>? RackItemDrop;
    public static void RaiseRackItemDrop(RackPiece piece) => RackItemDrop.Tell(piece);

    public static event Action<RackPiece>? FruitConsumed;
    public static void RaiseFruitConsumed(RackPiece piece) => FruitConsumed.Tell(piece);

    public static event Action<Fruit>? FruitRackDrop;
    public static void RaiseFruitRackDrop(Fruit fruit) => FruitRackDrop.Tell(fruit);

    public static event Action<Fruit, Vector2>? FruitRackDropMovement;
    public static void RaiseFruitRackDropMovement(Fruit fruit, Vector2 position) => FruitRackDropMovement.Tell(fruit, position);

    public static event Action<Fruit, Vector2>? OnFruitBounced;
    public static void RaiseOnFruitBounced(Fruit fruit, Vector2 position) => OnFruitBounced.Tell(fruit, position);

    public static event Action<Vector2>? OnPieceTeleported;
    public static void RaiseOnPieceTeleported(Vector2 pos) => OnPieceTeleported.Tell(pos);

    public static event Action<Fruit>? FruitPlumped;
    public static void RaiseFruitPlumped(Fruit fruit) => FruitPlumped.Tell(fruit);

    public static event Action? RefreshPlumpUI;
    public static void RaisePlumpUI() => RefreshPlumpUI.Tell();

    public static event Action<RackTarget>? GoalCollected;
    public static void RaiseGoalCollected(RackTarget target) => GoalCollected.Tell(target);

    public static event Action? GatherSugarBag;
    public static void RaiseGatherSugarBag() => GatherSugarBag.Tell();
}
