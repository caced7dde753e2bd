/*
 * Takes the colour out of use first, in the rack and in its curtains if there are any, and only
 * then goes through the board. GatherPieces deals with some pieces itself and returns the others
 * as one match, which is processed before the action completes.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Takes one colour out of the level for good, and what there is of it off the board.</summary>
public sealed class RackActionRemoveRemainingPieces : RackAction
{
    private int _foodIndex;

    /// <summary>
    /// A negative index queues nothing and gives null.
    /// </summary>
    public static RackActionRemoveRemainingPieces? QueueAction(Rack rack, RackAction? parent, int foodIndex) =>
        foodIndex < 0 ? null : rack.OrNull()?.ActionManager.QueueAction<RackActionRemoveRemainingPieces>(parent, foodIndex);

    public override void InitParams(object?[] args) => _foodIndex = (int)args[0]!;

    protected override IEnumerator DoAction()
    {
        rack.RemoveColorFromUse(_foodIndex);
        if (rack.CurtainManager.Exists()) rack.CurtainManager.RemoveColorFromUse(_foodIndex);
        if (GatherPieces() is { } match)
        {
            RackActionProcessMatches.QueueAction(rack, null, [match], true, false, false, true);
            yield return WaitForAboveActionsToComplete();
        }

        OnActionComplete();
    }

    private PieceMatch? GatherPieces()
    {
        PieceMatch? match = null;
        // Goes through a copy, since pieces may be removed from the list on the way.
        foreach (var piece in rack.PieceManager.RackPiecesList.ToArray())
        {
            if (piece == null) continue;
            if (piece.FoodIndex != _foodIndex)
            {
                // A curtain of another colour stays, but what it hides is made anew.
                if (piece is RackPieceCurtain curtain && curtain.GetUnderlyingPieceInfo()?.FoodIndex == _foodIndex)
                    curtain.CreateUnderlyingPieceInfo((int)piece.Position.X, (int)piece.Position.Y);
                continue;
            }

            // These are destroyed directly and never join the match.
            if (piece.isPiecePaintFruit)
            {
                rack.PieceManager.RemoveAndDestroyPiece(piece, "");
                continue;
            }

            // Counting down from the first FrostCount ends the loop even if a call breaks nothing:
            // 3 layers mean at most 3 calls.
            for (var layers = piece.FrostCount; layers > 0 && piece.FrostCount > 0; layers--) piece.BreakFrostLayer();
            if (match == null) match = new PieceMatch(piece);
            else match.AddPiece(piece);
        }

        return match;
    }
}
