/*
 * Gathers the master flags on the current panel into one match, has RackActionProcessMatches clear
 * them together, and completes only after that.
 */
using System.Collections;

namespace CoreRack;

/// <summary>There are enough flags: those that are left go, too.</summary>
public sealed class RackActionRemoveRemainingFlags : RackAction
{
    public static RackActionRemoveRemainingFlags? QueueAction(Rack rack, RackAction? parent) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionRemoveRemainingFlags>(parent);

    protected override IEnumerator DoAction()
    {
        PieceMatch? match = null;
        foreach (var piece in rack.PieceManager.RackPiecesList)
        {
            if (piece is not RackPieceFlag { IsMaster: true } || !piece.IsOnCurrentPanel()) continue;
            if (match == null) match = new PieceMatch(piece);
            else match.AddPiece(piece);
        }

        // Without such a flag there is no match: nothing is queued, and the action completes at
        // once.
        if (match != null)
        {
            RackActionProcessMatches.QueueAction(rack, null, [match], true, false, false, true);
            yield return WaitForAboveActionsToComplete();
        }

        OnActionComplete();
    }
}
