namespace CoreRack;

/// <summary>While a chain is drawn, shows what may join it and all that it would clear.</summary>
public sealed class SelectionResult : RackPart
{
    private static readonly Vector2[] _diamondExplosionCoord =
        [new(-2, 0), new(-1, 0), new(-1, 1), new(-1, -1), new(0, 1), new(0, 2), new(0, -1), new(0, -2), new(1, 0), new(1, 1), new(1, -1), new(2, 0)];

    private readonly HashSet<Vector2> _visited = [];
    private RackView _rackView = null!;
    private Rack _rack = null!;
    private RackFeatureMovableDraggers? _movableDraggersfeature;

    /// <summary>Marks what the chain clears.</summary>
    public static readonly Color HighlightColor = Color.Hex("FFF3D0").WithAlpha(0.6f);

    /// <summary>...and what the blast of a large crate does.</summary>
    public Color SupercrateHighlightColor { get; private set; }

    public void PreStart(RackView rackView)
    {
        (_rackView, _rack) = (rackView, rackView.Rack);
        SupercrateHighlightColor = new Color(246 / 256f, 214 / 256f, 5 / 256f);
        _movableDraggersfeature = _rack.RackDef?.GetFeature<RackFeatureMovableDraggers>();
        _rack.SwipingPing += HandleSwipingPing;
    }

    public void HandleSwipingPing(object? sender, SwipingPingEventArgs args)
    {
        if (DisableGraphics) return;
        DimPieces();
        _rack.ClearCellIndicators();
        _visited.Clear();
        if (RackPieceDragger.IsSuperCrateDrag(rack)) DoSuperCrateHighlight();
        foreach (var cell in _rack.Selection.Points) RecursiveCellIndicator(cell);
    }

    /// <summary>The piece couldn't join the chain now.</summary>
    public bool IsDraggingDimmed(Vector2 cell)
    {
        var selection = _rack.Selection;
        if (_rack.InputMode != RackEnums.InputMode.Drag || _rackView.Hints.OrNull() is { IsDragHintShown: true } || selection.Points.Count == 0) return false;
        if (_rack.GetPiece(cell) is not { } piece || selection.Points.Contains(cell)) return false;
        if (selection.Points.Count > 1 && selection.Last is { } last)
        {
            if (last.isPieceBarrel || last.isPieceMovableDragger) return true;
            var eligible = last.CanAddPieceToDrag(piece);
            if (eligible != RackPiece.DragEligible.IGNORE) return eligible == RackPiece.DragEligible.FALSE;
            if (piece.isPieceDrop || _rack.GetPiece(selection.Points[1]) is { isPieceDragger: true }) return true;
            if (piece.FrostCount == CoreRackSettings.FrostLevels && piece.FoodIndex == last.FoodIndex) return false;
        }
        else if (selection.Last is { isPieceMovableDragger: true })
        {
            if (piece.isPieceMovableDragger) return false;
            if (piece.isPieceDrop) return true;
        }

        if (!CheckDraggerCompatibility(selection.First, piece)) return true;
        if (piece is RackPieceColorize colorize) return IsDimmed(colorize);
        if (piece is RackPieceElectricPost) return true;
        if (piece.isPieceDragger || piece.isPieceBarrel || piece.isPieceWildcard) return selection.GetTrailingFruitLength() < _rack.Rules.SwipeMinimumLength;
        if (!piece.IsDraggable() || piece.isPieceDropFlowBased) return true;
        var color = selection.KindHintForDraggerHighlight;
        return color >= 0 && piece.FoodIndex >= 0 && color != piece.FoodIndex || _rack.isDragOnlyLevel() && piece.isPieceDrop;
    }

    /// <summary>Crates that move don't go together with those that stand.</summary>
    public static bool CheckDraggerCompatibility(RackPiece? source, RackPiece? piece) =>
        source != null && piece != null && (!source.isPieceDragger || !piece.isPieceDragger || source.isPieceMovableDragger == piece.isPieceMovableDragger);

    private bool IsDimmed(RackPieceColorize piece)
    {
        var selection = _rack.Selection;
        if (piece.WasColorized && (selection.Kind == piece.FoodIndex || selection.Points.Count < 2)) return false;
        return !((!piece.WasColorized || selection.Kind == -1));
    }

    private void DimPieces()
    {
        var lit = Host.Lessons?.Whitelist;
        foreach (var piece in _rack.PieceManager.RackPiecesList)
        {
            if (piece?.fruit.OrNull() is not { } fruit || lit is { Count: > 0 } && !lit.Contains(piece.Position) || !IsSeen(piece)) continue;
            fruit.SetDim(IsDraggingDimmed(piece.Position));
        }
    }

    private bool IsSeen(RackPiece piece) => !_rack.IsScrollingEnabled || piece.IsVisibleFruit;

    /// <summary>Marks a cell and, if something goes off there, all that it reaches.</summary>
    private void RecursiveCellIndicator(Vector2 cell)
    {
        if (!_visited.Add(cell) || _rack.GetPiece(cell) is not { } piece) return;
        if (piece.fruit.OrNull() is { } fruit)
        {
            if (!IsSeen(piece)) return;
            fruit.SetDim(false);
            _rack.CreateCellIndicator(cell, HighlightColor, 1);
        }

        if (piece is { isPieceDragger: false, GetSplitter: { } splitter }) FollowSplitter(splitter);
        if (_movableDraggersfeature is { IsEnabled: true } && piece.isPieceMovableDragger && _rack.Selection.Points is [_, .., var last] && last == cell)
            MarkSquare(cell, _movableDraggersfeature.GetExplosionSize() / 2);
        if (piece is RackPieceFruit plain) FollowBlast(plain, cell);
    }

    private void FollowSplitter(SplitterModifier splitter)
    {
        List<(Vector2 Cell, int Index)> reached = [];
        splitter.GetKillCellsWithIndex(0, reached, _visited);
        foreach (var (cell, _) in reached)
        {
            _visited.Remove(cell);
            RecursiveCellIndicator(cell);
        }
    }

    private void FollowBlast(RackPieceFruit piece, Vector2 cell)
    {
        var size = piece.DraggedPrizedFruitSize;
        if (piece is RackPiecePrizedFruit prized)
        {
            if (size <= 1) size = prized.ExplosionSize;
            if (prized.IsDiamond)
            {
                foreach (var offset in _diamondExplosionCoord) RecursiveCellIndicator(cell + offset);
                return;
            }
        }

        if (size >= 2) MarkSquare(cell, size == 5 ? 2 : 1);
    }

    private void MarkSquare(Vector2 middle, int reach)
    {
        for (var x = -reach; x <= reach; x++)
            for (var y = -reach; y <= reach; y++) RecursiveCellIndicator(middle + new Vector2(x, y));
    }

    private void DoSuperCrateHighlight()
    {
        var end = _rack.Selection.Last is { isPieceDragger: true } ? _rack.Selection.NextToLast : _rack.Selection.Last;
        if (end == null) return;
        if (end.GetSplitter is not { } splitter)
        {
            HighlightSuperCratePiece(end);
            return;
        }

        foreach (var cell in splitter.GetPossiblePops(false).Append(end.Position).ToArray())
        {
            _visited.Add(cell);
            if (_rack.GetPiece(cell) is { } piece && piece.fruit.Exists() && IsSeen(piece)) HighlightSuperCratePiece(piece);
        }
    }

    private void HighlightSuperCratePiece(RackPiece piece)
    {
        piece.fruit.OrNull()?.SetDim(false);
        _rack.CreateCellIndicator(piece.Position, SupercrateHighlightColor, piece.FrostCount < 2 ? 1 : 1.3f);
    }
}
