/*
 * Collects the pieces that may be cleared, scores them, hands them all to one barrel action and
 * then lets the board collapse. Each of the two steps is waited for, so the collapse starts only
 * after the clearing has ended. The collapse is queued even when nothing was cleared.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Takes every ordinary piece off the board at once.</summary>
public sealed class RackActionRackClear : RackAction
{
    private const float DelayForBigMover = 0.5f;

    public static RackActionRackClear? QueueAction(Rack rack, RackAction? parent) => rack.OrNull()?.ActionManager.QueueAction<RackActionRackClear>(parent);

    protected override IEnumerator DoAction()
    {
        var cleared = new List<RackPiece>();
        foreach (var piece in rack.PieceManager.RackPiecesList)
        {
            if (piece == null || !piece.IsThere || !IsCleared(piece)) continue;
            cleared.Add(piece);
            // A piece under one layer of frost is cleared with the rest but earns no points here.
            // More layers never get this far, as IsCleared refuses them.
            if (piece.FrostCount > 0) continue;
            rack._score.AddPieceToScoreSubtotal(piece, null, 1, 0);
            // Reset after each piece, so the count doesn't carry over to the next one's score.
            rack._score.ResetSelectionCount();
        }

        if (cleared.Count > 0)
            yield return WaitForActionToComplete(_actionMgr.QueueAction<RackActionBarrel>(this, null, cleared, RackEnums.MatchType.ComboBarrelToBarrel));
        var delay = rack.RackDef.GetFeature<RackFeatureBigMover>() is { IsEnabled: true } ? DelayForBigMover : 0;
        yield return WaitForActionToComplete(RackActionCollapse.QueueAction(rack, null, true, delay, true));
        OnActionComplete();
    }

    private bool IsCleared(RackPiece piece)
    {
        // The last two conditions belong together: a piece out of view is spared only while
        // scrolling is enabled.
        if (piece.ClaimedBySuperLevel > 0 || piece.FrostCount > 1 || rack.IsScrollingEnabled && !piece.IsVisibleFruit) return false;
        // A prized fruit is taken only while its trigger stage is still TS_Dorment.
        if (piece is RackPiecePrizedFruit { CurrentTriggerStage: not RackPiecePrizedFruit.ETriggerStage.TS_Dorment }) return false;
        return piece.Has(HitBy.Clearing);
    }
}
