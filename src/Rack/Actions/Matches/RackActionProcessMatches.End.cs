/*
 * Ends a pass in one of two ways, chosen by DoAction. A pass that collapses the board runs
 * CollapseUntilSettled, which waits for inner passes, specials and delays, puts the earned pieces
 * in place and then collapses until nothing moves. Any other pass only hands its delay to the pass
 * around it.
 */
using System.Collections;

namespace CoreRack;

/// <summary>How a pass ends: the board comes to rest, the specials come to their places, and the pieces fall.</summary>
public sealed partial class RackActionProcessMatches
{
    /// <summary>A pass inside another one makes it wait longer, never shorter.</summary>
    private void HandUpCollapseDelay()
    {
        // An inner delay of 0.4 s lifts an outer 0.3 to 0.4 and leaves 0.6 alone; an outer pass at
        // 0 is not made to wait again.
        if (CollapseDelay > 0 && RackActionManager.GetParentOfType<RackActionProcessMatches>(ParentAction) is { CollapseDelay: > 0 } outer)
            outer.CollapseDelay = Math.Max(outer.CollapseDelay, CollapseDelay);
    }

    private IEnumerator CollapseUntilSettled()
    {
        // All three waits below count the same delay down, so they overlap: of 0.5 s, 0.3 spent in
        // the first leaves 0.2.
        CollapseDelay = Math.Max(0, CollapseDelay + SpecialDelay);
        for (; _actionMgr.GetTopMostActiveActionOfType<RackActionProcessMatches>() != this; CountDownCollapseDelay()) yield return null;
        for (; HasSpecialInFlight(); CountDownCollapseDelay()) yield return null;
        for (; CollapseDelay > 0 || _matchEndActions > 0; CountDownCollapseDelay()) yield return null;
        // Before the first collapse, so that the new pieces are on the board when the others fall.
        PlaceAwards();
        RackActionCollapse? collapse;
        do
        {
            collapse = RackActionCollapse.QueueAction(rack, this, true, 0, true);
            if (collapse == null) yield break; // the board is being left
            // LastCollapseActionCausedMove is read only after the collapse and all it started have
            // ended.
            if (!IsTopMost) yield return WaitForAboveActionsToComplete();
        }
        while (rack.LastCollapseActionCausedMove && !collapse.IsLeftToAnother);
    }

    private void CountDownCollapseDelay() => CollapseDelay = Math.Max(0, CollapseDelay - Time.deltaTime);

    private bool HasSpecialInFlight() => HasChild(static child => child is RackActionDoSuper { WasDestroyed: false });

    private void PlaceAwards()
    {
        foreach (var award in _pendingAwards ?? [])
        {
            if (award.RewardPiece is not { } piece) continue;
            rack.AwardsThisTurn++;
            if (!rack.isDragOnlyLevel()) rack.AwardPiecesThisTurn.Add(piece);
            // The old piece has to go first, as the reward takes over its cell.
            _pieceMgr.RemoveAndDestroyPieceAt(award.Position, "");
            _pieceMgr.AddRackPiece(award.Position, piece);
            piece.fruit.OrNull()?.OnPresent();
            if (!piece.isPieceBarrel) continue;
            piece.FoodIndex = -1;
            rack.Notifications.RaiseBarrelCreatedFromMatch();
            rack.Notifications.RaiseNewLeaguePieceCreated(LeaguePieceType.Gobstopper, 1, [piece.Position]);
        }
    }
}
