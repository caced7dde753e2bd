using System.Collections;

namespace CoreRack;

/// <summary>The stone of boulders, which cover several cells each.</summary>
public sealed class RackMeshBouldersEffect : RackMeshGround
{
    private List<int> _boulderIds = [];

    /// <summary>The boulders that it covers.</summary>
    public void Setup(List<int> boulderIds) => _boulderIds = boulderIds;

    protected override void FindCells(List<Vector2> cells)
    {
        foreach (var piece in rack.PieceManager.RackPiecesList)
            if (piece is RackPieceBoulder boulder && _boulderIds.Contains(boulder.BoulderId) && IsShown(rack, boulder.Position)) cells.Add(boulder.Position);
    }

    protected override void Listen(bool listens)
    {
        if (listens)
        {
            Notifications.FruitConsumed += OnPieceConsumed;
            Notifications.RevealCells += MarkChanged;
            Notifications.BoulderCleared += OnBoulderCleared;
            return;
        }

        Notifications.FruitConsumed -= OnPieceConsumed;
        Notifications.RevealCells -= MarkChanged;
        Notifications.BoulderCleared -= OnBoulderCleared;
    }

    /// <summary>The last part takes the whole boulder along, a little later.</summary>
    private void OnPieceConsumed(RackPiece piece)
    {
        if (piece is RackPieceBoulder boulder && (boulder.Master is not { } master || !master.AreAllSlaveCleared())) MarkChanged();
    }

    private void OnBoulderCleared() => StartRoutine(ChangeLater());

    private IEnumerator ChangeLater()
    {
        if (CoreRackSettings.BoulderV2OnDestroyDelay > 0) yield return new WaitForSeconds(CoreRackSettings.BoulderV2OnDestroyDelay);
        MarkChanged();
    }
}
