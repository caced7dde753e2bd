namespace CoreRack;

/// <summary>Moves, matches and the pieces they move.</summary>
public static partial class RackNotifications
{
    public static event Action? SwapCompleted;
    public static void RaiseSwapCompleted() => SwapCompleted?.Invoke();

    public static event Action? SwipeCompleted;
    public static void RaiseSwipeCompleted() => SwipeCompleted?.Invoke();

    public static event Action? DoubleTapCompleted;
    public static void RaiseDoubleTapCompleted() => DoubleTapCompleted?.Invoke();

    public static event Action? BookmarkUserMoved;
    public static void RaiseBookmarkUserMoved() => BookmarkUserMoved?.Invoke();

    /// <summary>Says whether the move was a drag.</summary>
    public static event Action<bool>? BookmarkCompletedMove;
    public static void RaiseBookmarkCompletedMove(bool isDrag) => BookmarkCompletedMove?.Invoke(isDrag);

    /// <summary>A move has started a collapse; those that follow from it don't count.</summary>
    public static event Action? NewCollapseTriggered;
    public static void RaiseNewCollapseTriggered() => NewCollapseTriggered?.Invoke();

    public static event Action? RackPreCollapse;
    public static void RaiseRackPreCollapse() => RackPreCollapse?.Invoke();

    public static event Action? RackCollapse;
    public static void RaiseRackCollapse() => RackCollapse?.Invoke();

    /// <summary>All pieces have fallen after a collapse.</summary>
    public static event Action? CascadeComplete;
    public static void RaiseCascadeComplete() => CascadeComplete?.Invoke();

    public static event Action? RackMatchAdded;
    public static void RaiseRackMatchAdded() => RackMatchAdded?.Invoke();

    /// <summary>A special fired; says with which match or combination.</summary>
    public static event Action<RackEnums.MatchType>? RackMatchType;
    public static void RaiseRackMatchType(RackEnums.MatchType matchType) => RackMatchType?.Invoke(matchType);

    public static event Action? SquareMatched;
    public static void RaiseSquareMatched() => SquareMatched?.Invoke();

    public static event Action? SuperTMatched;
    public static void RaiseSuperTMatched() => SuperTMatched?.Invoke();

    public static event Action? RackShuffled;
    public static void RaiseRackShuffled() => RackShuffled?.Invoke();

    public static event Action? ReleaseCurrentHint;
    public static void RaiseReleaseCurrentHint() => ReleaseCurrentHint?.Invoke();

    public static event Action<RackPiece>? PieceCreated;
    public static void RaisePieceCreated(RackPiece piece) => PieceCreated?.Invoke(piece);

    public static event Action<RackPiece>? PieceRemoved;
    public static void RaisePieceRemoved(RackPiece piece) => PieceRemoved?.Invoke(piece);

    /// <summary>Not raised for what a power-up or an explosion triggered, nor for prized fruits.</summary>
    public static event Action<RackAction?, RackPiece>? PieceTriggered;
    public static void RaisePieceTriggered(RackAction? parentAction, RackPiece triggeredPiece)
    {
        if (triggeredPiece.WasPowerUpTriggered || triggeredPiece.IsExploding || triggeredPiece.isPiecePrizedFruit) return;
        PieceTriggered?.Invoke(parentAction, triggeredPiece);
    }

    public static event Action<RackPiece>? WillCreateAddon;
    public static void RaiseWillCreateAddon(RackPiece piece) => WillCreateAddon?.Invoke(piece);

    public static event Action<RackPiece>? WillDestroyAddon;
    public static void RaiseWillDestroyAddon(RackPiece piece) => WillDestroyAddon?.Invoke(piece);

    /// <summary>How many badges, from which cells and pieces, and after how many seconds they show.</summary>
    public static event Action<int, List<Vector2>, List<RackPiece>, float>? CollectAddons;
    public static void RaiseCollectAddons(int count, List<Vector2> positions, List<RackPiece> piece, float delay) => CollectAddons?.Invoke(count, positions, piece, delay);

    /// <summary>Pieces that are cleared together.</summary>
    public static event Action<List<RackPiece>>? ProcessRackPieceBucket;
    public static void RaiseProcessRackPieceBucket(List<RackPiece> pieces) => ProcessRackPieceBucket?.Invoke(pieces);

    /// <summary>A piece arrived at the counter of its goal: the goal's colour or -1, and the piece if it is known.</summary>
    public static event Action<int, RackPiece?>? FruitFlyFinished;
    public static void RaiseFruitFlyFinished(int foodIndex, RackPiece? rackPiece) => FruitFlyFinished?.Invoke(foodIndex, rackPiece);

    /// <summary>A piece sets off for the counter of its goal: the goal's colour or -1, and the piece if it is known.</summary>
    public static event Action<int, RackPiece?>? RackItemFly;
    public static void RaiseRackItemFly(int foodIndex, RackPiece? rackPiece) => RackItemFly?.Invoke(foodIndex, rackPiece);

    /// <summary>The collapses of this turn so far, and whether a splitter cleared the piece.</summary>
    public static event Action<int, bool>? RackItemPop;
    public static void RaiseRackItemPop(int collapseCountThisTurn, bool wasSplitterTriggered) => RackItemPop?.Invoke(collapseCountThisTurn, wasSplitterTriggered);

    /// <summary>A piece was swapped; says whether that made a match.</summary>
    public static event Action<RackPiece, bool>? RackItemMoved;
    public static void RaiseRackItemMoved(RackPiece piece, bool isValid) => RackItemMoved?.Invoke(piece, isValid);

    public static event Action<RackPiece>? RackItemDrop;
    public static void RaiseRackItemDrop(RackPiece piece) => RackItemDrop?.Invoke(piece);

    public static event Action<RackPiece>? FruitConsumed;
    public static void RaiseFruitConsumed(RackPiece piece) => FruitConsumed?.Invoke(piece);

    public static event Action<Fruit>? FruitRackDrop;
    public static void RaiseFruitRackDrop(Fruit fruit) => FruitRackDrop?.Invoke(fruit);

    public static event Action<Fruit, Vector2>? FruitRackDropMovement;
    public static void RaiseFruitRackDropMovement(Fruit fruit, Vector2 position) => FruitRackDropMovement?.Invoke(fruit, position);

    public static event Action<Fruit, Vector2>? OnFruitBounced;
    public static void RaiseOnFruitBounced(Fruit fruit, Vector2 position) => OnFruitBounced?.Invoke(fruit, position);

    public static event Action<Vector2>? OnPieceTeleported;
    public static void RaiseOnPieceTeleported(Vector2 pos) => OnPieceTeleported?.Invoke(pos);

    public static event Action<Fruit>? FruitPlumped;
    public static void RaiseFruitPlumped(Fruit fruit) => FruitPlumped?.Invoke(fruit);

    public static event Action? RefreshPlumpUI;
    public static void RaisePlumpUI() => RefreshPlumpUI?.Invoke();

    public static event Action<RackTarget>? GoalCollected;
    public static void RaiseGoalCollected(RackTarget target) => GoalCollected?.Invoke(target);

    public static event Action? GatherSugarBag;
    public static void RaiseGatherSugarBag() => GatherSugarBag?.Invoke();
}
