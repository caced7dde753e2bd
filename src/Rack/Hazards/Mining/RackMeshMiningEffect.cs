namespace CoreRack;

/// <summary>The earth in which something is buried.</summary>
public sealed class RackMeshMiningEffect : RackMeshGround
{
    protected override void FindCells(List<Vector2> cells)
    {
        foreach (var piece in rack.PieceManager.RackPiecesList)
            if (piece is RackPieceMineRock or RackPieceMineReward && IsShown(rack, piece.Position)) cells.Add(piece.Position);
    }

    protected override void Listen(bool listens)
    {
        if (listens)
        {
            Notifications.FruitConsumed += OnPieceConsumed;
            Notifications.RevealCells += MarkChanged;
            return;
        }

        Notifications.FruitConsumed -= OnPieceConsumed;
        Notifications.RevealCells -= MarkChanged;
    }

    private void OnPieceConsumed(RackPiece piece)
    {
        if (piece is RackPieceMineRock or RackPieceMineReward) MarkChanged();
    }
}
