namespace CoreRack;

/// <summary>
/// Where pieces are dragged, a chain carries the power of the prized fruit that it passes to its last fruit. The player
/// sees it while dragging: only the end has a bubble, a larger one when it will burst wide.
/// </summary>
public sealed class DragPrizedFruitSystem(Rack rack)
{
    private readonly List<RackPieceFruit> _currentSelectedFruitPieces = [];
    private readonly List<RackPiecePrizedFruit> _pfPieces = [];

    /// <summary>The chain has changed.</summary>
    public void ProcessDraggedPrizedFruits()
    {
        if (!rack.Exists()) return;
        TakeBackPreview();
        foreach (var coord in rack.Selection.Points)
        {
            if (rack.GetPiece(coord) is not RackPieceFruit fruit) continue;
            _currentSelectedFruitPieces.Add(fruit);
            if (fruit is RackPiecePrizedFruit prized) _pfPieces.Add(prized);
        }

        if (_pfPieces.Count == 0) return;
        var end = _currentSelectedFruitPieces[^1];
        foreach (var prized in _pfPieces)
            if (prized != end) prized.DisableVisuals();
        end.DraggedPrizedFruitSize = _pfPieces.Count > 1 ? RackPiecePrizedFruit.LargeSize : RackPiecePrizedFruit.StandardSize;
        if (end.isPiecePrizedFruit) rack.Notifications.RaiseDraggedOnPrizedFruit(end.DraggedPrizedFruitSize);
        rack.Signs.RaiseBurstForeseen(end, end.DraggedPrizedFruitSize);
    }

    /// <summary>The player has let go: the end bursts, those on the way don't any more.</summary>
    public void HandleDragChainPrizedFruits()
    {
        if (_pfPieces.Count == 0 || _currentSelectedFruitPieces.Count == 0) return;
        foreach (var prized in _pfPieces) prized.ExplosionDisabled = true;
        var end = _currentSelectedFruitPieces[^1];
        var size = end.DraggedPrizedFruitSize;
        if (end is not RackPiecePrizedFruit last)
        {
            if (CreatePrizedFruitBasedOnStandardFruit(end) is not { } made) return;
            _currentSelectedFruitPieces[^1] = last = made;
            rack.Signs.RaiseBurstForeseen(last, size);
        }

        if (size is RackPiecePrizedFruit.StandardSize or RackPiecePrizedFruit.LargeSize) last.ExplosionSize = size;
        else last.ExplosionDisabled = true;
    }

    /// <summary>A prized fruit takes the place of a plain one, with its colour, its goal and its splitter.</summary>
    public RackPiecePrizedFruit? CreatePrizedFruitBasedOnStandardFruit(RackPiece? piece)
    {
        if (!rack.Exists() || piece == null) return null;
        var prized = RackPiecePrizedFruit.CreatePieceNoIntro(rack, (int)piece.Position.X, (int)piece.Position.Y, piece.RackTarget);
        prized.FoodIndex = piece.FoodIndex;
        var splitter = piece.GetSplitter;
        rack.Signs.RaisePieceReplaced(piece);
        var pieces = rack.PieceManager;
        pieces.RemoveAndDestroyPieceAt(piece.Position, "");
        pieces.AddRackPiece(prized.Position, prized);
        rack.Show(prized);
        if (splitter != null) prized.AddModifier(splitter);
        return prized;
    }

    private void TakeBackPreview()
    {
        if (_pfPieces.Count > 0) rack.Signs.RaiseBurstForeseen(_currentSelectedFruitPieces[^1], 0);
        foreach (var fruit in _currentSelectedFruitPieces) fruit.DraggedPrizedFruitSize = 0;
        foreach (var prized in _pfPieces) prized.EnableVisuals();
        _currentSelectedFruitPieces.Clear();
        _pfPieces.Clear();
    }
}
