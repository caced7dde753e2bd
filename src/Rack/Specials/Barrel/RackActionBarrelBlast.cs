/*
 * Supplies the steps that a barrel's blast is built from. A subclass calls Open first, then
 * Process for the pieces that are hit and ShrinkAndDestroy for the barrels. Open saves
 * rack.DisplayScore and switches it off, and OnActionComplete writes the saved value back, so a
 * DoAction that has called Open must reach OnActionComplete on each way out.
 */
using System.Collections;

namespace CoreRack;

/// <summary>What both blasts of a barrel share. The board shows no points of single pieces meanwhile.</summary>
public abstract class RackActionBarrelBlast : RackActionBaseFruitUtil
{
    private const float ShrinkTime = 0.5f;

    protected RackPiece? _targetContainer;
    protected List<RackPiece>? _fruitList;
    protected RackPiece? _comboPiece;

    private bool _preservedDisplayScoreState;

    public override void InitParams(object?[] args)
    {
        _targetContainer = args[0] as RackPiece;
        _comboPiece = _targetContainer?.ComboPiece;
        _fruitList = args[1] as List<RackPiece>;
    }

    public override void OnActionComplete()
    {
        base.OnActionComplete();
        if (rack.Exists()) rack.DisplayScore = _preservedDisplayScoreState;
    }

    protected void Open()
    {
        _preservedDisplayScoreState = rack.DisplayScore;
        rack.DisplayScore = false;
        // Prized fruit stay unclaimed, and a piece that already has a claim keeps its level.
        foreach (var piece in _fruitList ?? [])
            if (piece is { IsThere: true, ClaimedBySuperLevel: 0, isPiecePrizedFruit: false }) piece.ClaimedBySuperLevel = 1;
    }

    protected IEnumerator Process(List<PieceMatch> matches)
    {
        // The claims are dropped just before the matches are queued; each match needs a Root.
        foreach (var match in matches) match.Root!.ClaimedBySuperLevel = 0;
        yield return WaitForActionToComplete(RackActionProcessMatches.QueueAction(rack, this, matches, false, false, false, true));
    }

    /// <summary>The ground under it notices.</summary>
    protected IEnumerator ShrinkAndDestroy(RackPiece? piece, bool checkCell, bool updatesGround)
    {
        if (!rack.Exists() || piece is not { IsThere: true }) yield break;
        // A piece outside the rack has no cell to change, so it only shrinks.
        if (!piece.NotInRack)
        {
            var place = piece.Position;
            rack.PopCellMud(place);
            RackActionCaptureTile.QueueAction(rack, null, place);
            if (updatesGround)
            {
                RackActionUpdateSpread.QueueAction(rack, null, place);
                RackActionUpdatePathTiles.QueueAction(rack, null, piece);
            }
        }

        yield return ShrinkAndDestroyFruit(piece, ShrinkTime, checkCell, false);
    }
}
