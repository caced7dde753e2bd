namespace CoreRack;

/// <summary>Which matches stand on the board, and which of them hold when several claim a cell.</summary>
public partial class Rack
{
    private const int Unmatchable = int.MinValue;

    /// <summary>The next search looks at the whole board, whatever was selected.</summary>
    private bool _fullRackMatchDirty;

    /// <summary>By flat index: the colours that can match now.</summary>
    private int[] _matchableColors = [];

    public bool FullRackMatchDirty { set => _fullRackMatchDirty = value; }

    public bool isDragOnlyLevel() => DefaultInputMode == RackEnums.InputMode.Drag;

    /// <summary>The matches around some cells, or on the whole board; the best first, none sharing a cell. Null when there are none.</summary>
    public List<PieceMatch>? FindNewMatches(List<Vector2>? selection = null)
    {
        List<PieceMatch>? found = null;
        ReadMatchableColors();
        if (selection is not { Count: > 0 } || _fullRackMatchDirty)
        {
            _fullRackMatchDirty = false;
            var pieces = PieceManager.RackPiecesList;
            for (var i = 0; i < pieces.Length; i++)
                if (pieces[i] is { } piece && FindMatchAt(piece, i) is { } match)
                {
                    UpdateBestRoot(match);
                    (found ??= []).Add(match);
                }

            return found == null ? null : SortAndFilterMatches(found);
        }

        List<RackPiece>? drops = null;
        foreach (var coord in selection)
        {
            if (GetPiece(coord) is not { } piece) continue;
            // What is to be brought down leaves the board only when the swap made a match, too.
            if (piece.isPieceDrop) (drops ??= []).Add(piece);
            else if (FindMatchAt(piece, piece.GetIndexFromPosition) is { } match) (found ??= []).Add(match);
        }

        if (found == null) return null;
        if (drops != null && selection.Count > 1)
            foreach (var drop in drops)
                if (FindMatchAt(drop, drop.GetIndexFromPosition) is { } match) found.Add(match);
        SetMatchRootFromSelection(found, selection);
        return SortAndFilterMatches(found);
    }

    public List<PieceMatch> FindDropOnlyMatches()
    {
        var found = new List<PieceMatch>();
        foreach (var piece in PieceManager.RackPiecesList)
        {
            if (piece is not { isPieceDrop: true } || !CanLeave(piece)) continue;
            var match = new PieceMatch(this, piece.Position, true, PieceMatch.DirectionFilter.Any, true, false);
            if (match.Count > 0) found.Add(match);
        }

        return found;
    }

    /// <summary>Clears what matches now; false when nothing does.</summary>
    public bool QueueNewMatches()
    {
        var matches = isDragOnlyLevel() ? FindDropOnlyMatches() : FindNewMatches();
        if (matches is not { Count: > 0 }) return false;
        RefreshSeekerSort();
        RackActionProcessMatches.QueueAction(this, null, matches, true, false, false, false);
        return true;
    }

    /// <summary>Moves the root of a line to its middle.</summary>
    public void UpdateBestRoot(PieceMatch match)
    {
        if (match.Count == 0 || match.Shape != PieceMatch.ShapeType.Line) return;
        var middle = Vector2.Zero;
        foreach (var piece in match.Pieces) middle += piece.Position;
        middle /= match.Count;
        RackPiece? best = null;
        var nearest = float.MaxValue;
        foreach (var piece in match.Pieces)
        {
            var distance = Vector2.DistanceSquared(piece.Position, middle);
            if (distance >= nearest) continue;
            nearest = distance;
            best = piece;
        }

        match.SetRoot(best);
    }

    /// <summary>What the player moved becomes the root, where the match allows it.</summary>
    public bool SetMatchRootFromSelection(List<PieceMatch> matches, List<Vector2> selection)
    {
        foreach (var match in matches)
        {
            if (match.Count == 0 || match.Shape is not (PieceMatch.ShapeType.SuperT or PieceMatch.ShapeType.Line or PieceMatch.ShapeType.Square)) continue;
            RackPiece? selected = null;
            foreach (var piece in match.Pieces)
            {
                if (!selection.Contains(piece.Position)) continue;
                selected = piece;
                break;
            }

            if (selected != null) match.SetRoot(selected);
            else UpdateBestRoot(match);
        }

        return false;
    }

    /// <summary>A match that shares a cell with a better one is dropped whole.</summary>
    public List<PieceMatch> SortAndFilterMatches(List<PieceMatch> matches)
    {
        matches.Sort(CompareMatches);
        var claimed = new HashSet<int>(matches.Count * 5);
        var kept = new List<PieceMatch>(matches.Count);
        foreach (var match in matches)
        {
            var isFree = true;
            foreach (var piece in match.Pieces) isFree &= !claimed.Contains(_cellArray.GetIndexFromCoord(piece.Position));
            if (!isFree) continue;
            kept.Add(match);
            foreach (var piece in match.Pieces) claimed.Add(_cellArray.GetIndexFromCoord(piece.Position));
        }

        return kept;
    }

    public RackEnums.PriorityShape FindShapeForPriority(PieceMatch match) => match.Shape switch
    {
        PieceMatch.ShapeType.SuperT => RackEnums.PriorityShape.SuperT,
        PieceMatch.ShapeType.Line when match.Count > 4 => RackEnums.PriorityShape.Five,
        PieceMatch.ShapeType.L or PieceMatch.ShapeType.T => RackEnums.PriorityShape.LOrT,
        PieceMatch.ShapeType.Line when match.HighestCount == 4 => RackEnums.PriorityShape.Four,
        _ => match.PrizedFruitCount != 0 ? RackEnums.PriorityShape.PrizedFruit : RackEnums.PriorityShape.None,
    };

    /// <summary>The better match first: by its shape, its size, and then from the top left.</summary>
    public int CompareMatches(PieceMatch a, PieceMatch b)
    {
        var byShape = FindShapeForPriority(a).CompareTo(FindShapeForPriority(b));
        if (byShape != 0) return byShape;
        if (a.Count != b.Count) return b.Count.CompareTo(a.Count);
        return a.Root == null || b.Root == null ? 0 : RackProgress.ComparePiecesTopDown(a.Root, b.Root);
    }

    public bool IsPieceSelected() => InputMode switch
    {
        RackEnums.InputMode.Drag => Selection.Points is { Count: > 0 },
        RackEnums.InputMode.Swap => CurrentInputState.OrNull() is RackInputSwapState { Selection.Count: > 0 },
        _ => false,
    };

    public void ResetUsedSuperColors() => UsedSuperColors.Clear();

    public void AddUsedSuperColor(int color) => UsedSuperColors.Add(color);

    /// <summary>Specials of one chain pick different colours.</summary>
    public bool IsSuperColorAvailable(int color) => !UsedSuperColors.Contains(color);

    /// <summary>The colour leaves the level for good, also the near future of the refill.</summary>
    public void RemoveColorFromUse(int foodIndex)
    {
        if (foodIndex < 0) return;
        ColorSet.RemoveColorFromUse(foodIndex);
        for (var i = 0; i < RackColorList.ColorListMax; i++) Progress.ColorList.RemoveAndAddColor();
        RackDef.ClearOverrides(foodIndex);
    }

    /// <summary>Specials that were earned and aren't on the board yet.</summary>
    public List<RackMatchAwards.PendingAward> GetPendingAwards()
    {
        var awards = new List<RackMatchAwards.PendingAward>();
        foreach (var action in ActionManager.GetActiveActionsOfType<RackActionProcessMatches>()) awards.AddRange(action.PendingAwards);
        return awards;
    }

    public bool PendingAwardAtPosition(List<RackMatchAwards.PendingAward> awards, Vector2 coord) => awards.Exists(award => award?.Position == coord);

    /// <summary>Below what is seen of a large board it waits until the board has scrolled there.</summary>
    private bool CanLeave(RackPiece drop) => !drop.HasDividerUnderneathIt() && (!IsScrollingEnabled || drop.IsVisibleFruit);

    private PieceMatch? FindMatchAt(RackPiece piece, int index)
    {
        if (piece.isPieceDrop ? !CanLeave(piece) : !HasMatchingNeighbors(piece, index)) return null;
        var match = new PieceMatch(this, piece.Position, true, PieceMatch.DirectionFilter.Any, false, false);
        if (match.Count == 0) return null;
        if (piece is RackPieceColorize colorize) colorize.ClaimedByMatch = true;
        return match;
    }

    private void ReadMatchableColors()
    {
        var pieces = PieceManager.RackPiecesList;
        if (_matchableColors.Length != pieces.Length) _matchableColors = new int[pieces.Length];
        for (var i = 0; i < pieces.Length; i++) _matchableColors[i] = pieces[i] is { } piece && piece.IsMatchableFast() ? piece.FoodIndex : Unmatchable;
    }

    /// <summary>A quick look at what lies around a piece: most of them are in no match, and need none built to find out.</summary>
    private bool HasMatchingNeighbors(RackPiece piece, int index)
    {
        var color = piece.FoodIndex;
        const int column = 1;
        var row = 1 << Dimension.kColumnSizeShift;
        var left = IsAlike(index - column, color);
        var right = IsAlike(index + column, color);
        if ((left && right) || (left && IsAlike(index - 2 * column, color)) || (right && IsAlike(index + 2 * column, color))) return true;
        var down = IsAlike(index - row, color);
        var up = IsAlike(index + row, color);
        return (down && up) || (down && IsAlike(index - 2 * row, color)) || (up && IsAlike(index + 2 * row, color))
            || (isSquareMatchEnabled && (left || right) && (down || up));
    }

    private bool IsAlike(int index, int color) => (uint)index < (uint)_matchableColors.Length && _matchableColors[index] == color;
}
