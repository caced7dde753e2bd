using System.Collections;

namespace CoreRack;

/// <summary>With a barrel: every second piece of the board flies into the prized fruit, and barrels carry them to the goals.</summary>
public sealed partial class RackActionConsumePrizedFruit
{
    private const float FlyInterval = 0.05f;

    private readonly List<RackPiece> _rackPieces = [];
    private int _score;

    /// <summary>The cells of one colour of a chequered board.</summary>
    private void ClaimEverySecondPiece()
    {
        if (_combo != RackPiece.ECombo.EC_Barrel || _comboPiece is not { isPieceBarrel: true }) return;
        for (var y = rack.Height - 1; y >= 0; y--)
        {
            for (var x = y % 2; x < rack.Width; x += 2)
            {
                if (rack.GetPiece(new Vector2(x, y)) is not { } piece || piece == prized || piece == _comboPiece) continue;
                if (piece.isPieceGrowCrop || piece.isPieceRock || piece.isPieceDragger || _rackPieces.Contains(piece)) continue;
                piece.ClaimedBySuperLevel = 1;
                _rackPieces.Add(piece);
                if (!piece.IsConsumeable()) continue;
                _score += rack._score.AddPieceToScoreSubtotal(piece, null, 2, 0);
                rack._score.ResetSelectionCount();
            }
        }
    }

    private IEnumerator DoConsumePrizedFruitBarrel()
    {
        yield return new WaitForSeconds(0.1f);
        if (!prized.IsThere) yield break;
        if (rack.HeroModeActive) rack.Notifications.RaiseRackCollectDynamicSupers(prized);
        rack.Notifications.RaiseAudio("draggerTriggered");
        prized.StageForSplitterCombo();
        prized.ClaimedBySuperLevel = 1; // it stays until all are in it
        var goals = new Dictionary<RackTarget, int>();
        var lastColor = -1;
        foreach (var piece in _rackPieces)
        {
            lastColor = piece.FoodIndex;
            if (!piece.IsThere) continue;
            piece.fruit.OrNull()?.SetDim(false);
            if (rack.FindTargetForScoring(piece) is { } goal) goals[goal] = goals.GetValueOrDefault(goal) + piece.GetFinalCollectableValue();
            FlyInto(piece);
            yield return new WaitForSeconds(FlyInterval);
        }

        if (_comboPiece is { IsThere: true })
        {
            FlyInto(_comboPiece);
            yield return new WaitForSeconds(FlyInterval);
        }

        yield return WaitForAboveActionsToComplete();
        CarryToGoals(prized, goals);
        yield return new WaitForSeconds(0.1f);
        if (goals.Count == 0) yield return ShrinkContainerWithFruit(prized, lastColor, rack.IsSimulating ? 0.001f : 0.25f);

        while (IsCarrying) yield return null;
        if (_comboPiece != null) rack.PieceManager.RemoveAndDestroyPiece(_comboPiece, "");
        rack.PieceManager.RemoveAndDestroyPiece(prized, "");
        rack.Notifications.RaisePrizedFruitGather(1, RackNotifications.GatherType.Bubble);
        rack.ScorePieces(_position, _score, RackSelection.SelectionType.None, 0, -1);
        rack.ShapeDelay.SuperComboEnd();
        while (Time.time < rack.ShapeDelay.CascadeDelayTime) yield return null;
        RackActionCollapse.QueueAction(rack, this, true, 0, true);
        yield return WaitForAboveActionsToComplete();
    }

    private void FlyInto(RackPiece piece) =>
        _actionMgr.Queue(new RackActionFruitToContainer(piece, prized, callback: OnFruitToBarrelComplete, effectDelay: 0.4f), this);

    private void OnFruitToBarrelComplete(RackActionFruitToContainer flight)
    {
        if (flight.Piece.IsThere) rack.PieceManager.RemoveAndDestroyPiece(flight.Piece, "");
    }
}
