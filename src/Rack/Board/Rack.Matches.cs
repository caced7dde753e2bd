namespace CoreRack;

/// <summary>Which matches stand on the board, and which of them hold when several claim a cell.</summary>
public partial class Rack
{
    /// <summary>Of more than so many, a sort may take any of those that are alike.</summary>
    private const int MostInStableOrder = 16;

    /// <summary>The next search looks at the whole board, whatever was selected.</summary>
    private bool _fullRackMatchDirty;

    private ColorTable _colors = null!;

    /// <summary>Those that can match now.</summary>
    private ColorTable _matchableColors = null!;

    /// <summary>Where a match may stand.</summary>
    private CellSet _matchPlaces = null!;

    /// <summary>Those of them that stand in one line and in nothing else.</summary>
    private CellSet _placesInOneLine = null!;

    private CellSet _claimedCells = null!;

    /// <summary>A piece matches with others than before.</summary>
    internal bool HaveColorsChanged { get; set; } = true;

    /// <summary>For <see cref="RackCell.AnalyzeGroups"/>.</summary>
    internal AnalyzeGroup[] AnalyzeGroups { get; } = [new(), new(), new(), new()];

    public bool FullRackMatchDirty { set => _fullRackMatchDirty = value; }

    public bool isDragOnlyLevel() => DefaultInputMode == RackEnums.InputMode.Drag;

    /// <summary>The matches around some cells, or on the whole board; the best first, none sharing a cell. Null when there are none.</summary>
    public List<PieceMatch>? FindNewMatches(List<Vector2>? selection = null)
    {
        List<PieceMatch>? found = null;
        if (selection is not { Count: > 0 } || _fullRackMatchDirty)
        {
            _fullRackMatchDirty = false;
            FindMatchPlaces();
            var pieces = PieceManager.RackPiecesList;
            _claimedCells.Clear();
            foreach (var index in _matchPlaces)
            {
                if (_claimedCells.Contains(index) || pieces[index] is not { } piece || FindMatchAt(piece) is not { } match) continue;
                if (_matchPlaces.Count <= MostInStableOrder) ClaimLineOfThree(match);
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
            else if (FindMatchAt(piece) is { } match) (found ??= []).Add(match);
        }

        if (found == null) return null;
        if (drops != null && selection.Count > 1)
            foreach (var drop in drops)
                if (FindMatchAt(drop) is { } match) found.Add(match);
        SetMatchRootFromSelection(found, selection);
        return SortAndFilterMatches(found);
    }

    /// <summary>The other pieces of a line of three would find the same match once more, and the first is the one that holds.</summary>
    private void ClaimLineOfThree(PieceMatch match)
    {
        if (match is not { Count: 3, Shape: PieceMatch.ShapeType.Line }) return;
        foreach (var piece in match.Pieces)
            if (piece.GetIndexFromPosition is var index && _placesInOneLine.Contains(index) && !piece.isPieceColorize) _claimedCells.Add(index);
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
        if (matches.Count == 1) return matches;
        matches.Sort(CompareMatches);
        _claimedCells.Clear();
        var kept = new List<PieceMatch>(matches.Count);
        foreach (var match in matches)
        {
            var isFree = true;
            foreach (var piece in match.Pieces) isFree &= !_claimedCells.Contains(_cellArray.GetIndexFromCoord(piece.Position));
            if (!isFree) continue;
            kept.Add(match);
            foreach (var piece in match.Pieces) _claimedCells.Add(_cellArray.GetIndexFromCoord(piece.Position));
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
        var byShape = (int)FindShapeForPriority(a) - (int)FindShapeForPriority(b);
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

    private PieceMatch? FindMatchAt(RackPiece piece)
    {
        if (piece.isPieceDrop && !CanLeave(piece)) return null;
        var match = PieceMatch.Find(this, piece);
        if (match != null && piece is RackPieceColorize colorize) colorize.ClaimedByMatch = true;
        return match;
    }

    private void MakeMatchTables()
    {
        (_colors, _matchableColors) = (new ColorTable(Dimension), new ColorTable(Dimension));
        (_matchPlaces, _placesInOneLine, _claimedCells, _holes) =
            (new CellSet(Dimension), new CellSet(Dimension), new CellSet(Dimension), new CellSet(Dimension));
    }

    /// <summary>
    /// A look at the colours alone: most pieces are in no match, and need none built to find out. As long as no piece has come, gone, moved or changed its
    /// colour, the places are the same.
    /// </summary>
    private void FindMatchPlaces()
    {
        var array = PieceManager.PieceArray;
        if (!HaveColorsChanged && !array.HasChanged) return;
        HaveColorsChanged = array.HasChanged = false;
        _matchPlaces.Clear();
        _placesInOneLine.Clear();
        _colors.Clear();
        _matchableColors.Clear();
        var pieces = array.List;
        foreach (var i in array.Taken)
        {
            var piece = pieces[i]!;
            _colors[i] = piece.FoodIndex;
            if (piece.IsMatchableFast()) _matchableColors[i] = piece.FoodIndex;
            if (piece.isPieceDrop) _matchPlaces.Add(i); // it may leave without any other
        }

        _matchableColors.FindMatched(_colors, _matchPlaces, _placesInOneLine, isSquareMatchEnabled);
    }
}
