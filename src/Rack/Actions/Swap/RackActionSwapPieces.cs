/*
 * Exchanges the cells of two pieces, either at once or after an animation. TryDoAtOnce handles the
 * swaps that nobody needs to see and returns false for the rest, which DoAction plays for the
 * configured duration. Both ways end in OnSwapComplete, so the board changes only after the
 * animation.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Two pieces change places, before everybody's eyes if somebody looks.</summary>
public sealed class RackActionSwapPieces(RackPiece from, RackPiece to, bool isShown, bool isValid) : RackAction
{
    protected override bool TryDoAtOnce()
    {
        if (isShown && !rack.IsSimulating && from.IsThere && to.IsThere) return false;
        OnSwapComplete();
        return true;
    }

    protected override IEnumerator DoAction()
    {
        rack.Notifications.RaiseRackItemMoved(from, isValid);
        float duration = CoreRackSettings.GetSetting("Orchel_Rack_SwapDuration");
        rack.Signs.RaisePiecesSwap(from, to, duration);
        yield return new WaitForSeconds(duration);
        rack.Signs.RaisePiecesSwapped(from, to);
        OnSwapComplete();
    }

    private void OnSwapComplete()
    {
        // Positions are read now, not when the action was queued. With the same piece twice or
        // equal positions nothing is exchanged, yet the action still completes.
        if (from != to && from.Position != to.Position && rack.PieceManager.Exists()) rack.PieceManager.SwapPieces(from.Position, to.Position);
        OnActionComplete();
    }
}
