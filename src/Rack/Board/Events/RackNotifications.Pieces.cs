namespace CoreRack;

/// <summary>Moves, matches and the pieces they move.</summary>
public partial class RackNotifications
{
    public event Action? SwapCompleted;
    public void RaiseSwapCompleted() => SwapCompleted.Tell();

    public event Action? SwipeCompleted;
    public void RaiseSwipeCompleted() => SwipeCompleted.Tell();

    public event Action? DoubleTapCompleted;
    public void RaiseDoubleTapCompleted() => DoubleTapCompleted.Tell();

    public event Action? BookmarkUserMoved;
    public void RaiseBookmarkUserMoved() => BookmarkUserMoved.Tell();

    /// <summary>Says whether the move was a drag.</summary>
    public event Action<bool>? BookmarkCompletedMove;
    public void RaiseBookmarkCompletedMove(bool isDrag) => BookmarkCompletedMove.Tell(isDrag);

    /// <summary>A move has started a collapse; those that follow from it don't count.</summary>
    public event Action? NewCollapseTriggered;
    public void RaiseNewCollapseTriggered() => NewCollapseTriggered.Tell();

    public event Action? RackPreCollapse;
    public void RaiseRackPreCollapse() => RackPreCollapse.Tell();

    public event Action? RackCollapse;
    public void RaiseRackCollapse() => RackCollapse.Tell();

    /// <summary>All pieces have fallen after a collapse.</summary>
    public event Action? CascadeComplete;
    public void RaiseCascadeComplete() => CascadeComplete.Tell();

    public event Action? RackMatchAdded;
    public void RaiseRackMatchAdded() => RackMatchAdded.Tell();

    /// <summary>A special fired; says with which match or combination.</summary>
    public event Action<RackEnums.MatchType>? RackMatchType;
    public void RaiseRackMatchType(RackEnums.MatchType matchType) => RackMatchType.Tell(matchType);

    public event Action? SquareMatched;
    public void RaiseSquareMatched() => SquareMatched.Tell();

    public event Action? SuperTMatched;
    public void RaiseSuperTMatched() => SuperTMatched.Tell();

    public event Action? RackShuffled;
    public void RaiseRackShuffled() => RackShuffled.Tell();

    public event Action? ReleaseCurrentHint;
    public void RaiseReleaseCurrentHint() => ReleaseCurrentHint.Tell();

    public event Action<RackPiece>? PieceCreated;
    public void RaisePieceCreated(RackPiece piece) => PieceCreated.Tell(piece);

    public event Action<RackPiece>? PieceRemoved;
    public void RaisePieceRemoved(RackPiece piece) => PieceRemoved.Tell(piece);

    /// <summary>Not raised for what a power-up or an explosion triggered, nor for prized fruits.</summary>
    public event Action<RackAction?, RackPiece>? PieceTriggered;
    public void RaisePieceTriggered(RackAction? parentAction, RackPiece triggeredPiece)
    {
        if (triggeredPiece.WasPowerUpTriggered || triggeredPiece.IsExploding || triggeredPiece.isPiecePrizedFruit) return;
        PieceTriggered.Tell(parentAction, triggeredPiece);
    }

    /// <summary>A piece has taken the place of one with a badge: the new piece, and the badge that it keeps.</summary>
    public event Action<RackPiece, string>? WillCreateAddon;
    public void RaiseWillCreateAddon(RackPiece piece, string identifier) => WillCreateAddon.Tell(piece, identifier);

    public event Action<RackPiece>? WillDestroyAddon;
    public void RaiseWillDestroyAddon(RackPiece piece) => WillDestroyAddon.Tell(piece);

    /// <summary>How many badges, from which cells and pieces, and after how many seconds they show.</summary>
    public event Action<int, List<Vector2>, List<RackPiece>, float>? CollectAddons;
    public void RaiseCollectAddons(int count, List<Vector2> positions, List<RackPiece> piece, float delay) =>
        CollectAddons.Tell(count, positions, piece, delay);

    /// <summary>Pieces that are cleared together.</summary>
    public event Action<List<RackPiece>>? ProcessRackPieceBucket;
    public void RaiseProcessRackPieceBucket(List<RackPiece> pieces) => ProcessRackPieceBucket.Tell(pieces);

    /// <summary>A piece arrived at the counter of its goal: the goal's colour or -1, and the piece if it is known.</summary>
    public event Action<int, RackPiece?>? FruitFlyFinished;
    public void RaiseFruitFlyFinished(int foodIndex, RackPiece? rackPiece) => FruitFlyFinished.Tell(foodIndex, rackPiece);

    /// <summary>A piece sets off for the counter of its goal: the goal's colour or -1, and the piece if it is known.</summary>
    public event Action<int, RackPiece?>? RackItemFly;
    public void RaiseRackItemFly(int foodIndex, RackPiece? rackPiece) => RackItemFly.Tell(foodIndex, rackPiece);

    /// <summary>The collapses of this turn so far, and whether a splitter cleared the piece.</summary>
    public event Action<int, bool>? RackItemPop;
    public void RaiseRackItemPop(int collapseCountThisTurn, bool wasSplitterTriggered) => RackItemPop.Tell(collapseCountThisTurn, wasSplitterTriggered);

    /// <summary>A piece was swapped; says whether that made a match.</summary>
    public event Action<RackPiece, bool>? RackItemMoved;
    public void RaiseRackItemMoved(RackPiece piece, bool isValid) => RackItemMoved.Tell(piece, isValid);

    public event Action<RackPiece>? RackItemDrop;
    public void RaiseRackItemDrop(RackPiece piece) => RackItemDrop.Tell(piece);

    public event Action<RackPiece>? FruitConsumed;
    public void RaiseFruitConsumed(RackPiece piece) => FruitConsumed.Tell(piece);

    public event Action<Fruit>? FruitRackDrop;
    public void RaiseFruitRackDrop(Fruit fruit) => FruitRackDrop.Tell(fruit);

    public event Action<Fruit, Vector2>? FruitRackDropMovement;
    public void RaiseFruitRackDropMovement(Fruit fruit, Vector2 position) => FruitRackDropMovement.Tell(fruit, position);

    public event Action<Fruit, Vector2>? OnFruitBounced;
    public void RaiseOnFruitBounced(Fruit fruit, Vector2 position) => OnFruitBounced.Tell(fruit, position);

    public event Action<Vector2>? OnPieceTeleported;
    public void RaiseOnPieceTeleported(Vector2 pos) => OnPieceTeleported.Tell(pos);

    public event Action<RackPiece>? FruitPlumped;
    public void RaiseFruitPlumped(RackPiece piece) => FruitPlumped.Tell(piece);

    public event Action? RefreshPlumpUI;
    public void RaisePlumpUI() => RefreshPlumpUI.Tell();

    public event Action<RackTarget>? GoalCollected;
    public void RaiseGoalCollected(RackTarget target) => GoalCollected.Tell(target);

    public event Action? GatherSugarBag;
    public void RaiseGatherSugarBag() => GatherSugarBag.Tell();
}
