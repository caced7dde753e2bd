namespace CoreRack;

/// <summary>A piece that is cleared tells its straight neighbours, of which some lose a layer or go off themselves.</summary>
public sealed partial class RackPieceManager
{
    private readonly List<RackPiece> _adjacentPieceList = [];

    /// <summary>Cells whose frost a neighbour has broken in this collapse: one layer is enough.</summary>
    private CellSet _adjacentCellsProcessedThisCollapse = null!;

    public void RegisterAdjacentPiece(RackPiece piece)
    {
        if (!_adjacentPieceList.Contains(piece)) _adjacentPieceList.Add(piece);
    }

    public void UnregisterAdjacentPiece(RackPiece piece) => _adjacentPieceList.Remove(piece);

    /// <summary>How many pieces would notice if these cells were cleared, of those that can.</summary>
    public static int PopAdjacentNeighborsCount(CellSet cells, CellSet noticing) => cells.CountBeside(noticing);

    private void OnRackCollapse() => _adjacentCellsProcessedThisCollapse.Clear();

    private void OnPieceTriggered(RackAction? parentAction, RackPiece piece)
    {
        if (_adjacentPieceList.Count == 0) return;
        // What specials clear goes unnoticed, except what paint clears.
        if (piece.WasTriggeredBySuper && !piece.ForcePopAdjacent && parentAction is not RackActionConsumePaint) return;
        if (piece.WasZapped || piece.WasPowerUpTriggered || !piece.IsAbleToPopAdjacent) return;
        if (RackActionManager.GetParentOfType<RackActionConsumeSMBomb>(parentAction) != null) return;
        PopAdjacent(parentAction, piece);
    }

    private void PopAdjacent(RackAction? parentAction, RackPiece piece)
    {
        if (!rack.Exists()) return;
        var cells = rack._cellArray;
        var (center, row) = (_pieceArray.GetIndexFromCoord(piece.Position), rack.Dimension.kMaxGridWidth);
        if (!cells.HasValidObject(center)) return;
        var ropes = rack.RackDef.Ropes;
        foreach (var cell in (ReadOnlySpan<int>)[center + 1, center - row, center - 1, center + row])
        {
            if (GetPiece(cell) is not { IsPopAdjacentTriggerEnabled: true } neighbor || !cells.HasValidObject(cell)) continue;
            if (_adjacentCellsProcessedThisCollapse.Contains(cell) || neighbor.ClaimedBySuperLevel > 0 || neighbor.WasTriggered) continue;
            if (rack.IsScrollingEnabled && !neighbor.IsVisibleFruit) continue;
            if (ropes is { IsEnabled: true } && ropes.BlockedByDivider(piece.Position, GetPositionFromPositionIndex(cell))) continue;
            if (neighbor.BreakFrostIfPresent()) _adjacentCellsProcessedThisCollapse.Add(cell);
            else neighbor.OnNeighboringPieceTriggered(parentAction, piece);
        }
    }
}
