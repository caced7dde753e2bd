/*
 * Plays a line in levels without crates to fill: DoDragOnlyLevel sends the pieces off one after
 * the other, and OnFruitLand counts each at its goal when it lands. Nothing goes through
 * _targetCollected on this way. Rewards and the collapse wait until the flights are over.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Where all moves are lines, each piece flies to its goal by itself, or pops.</summary>
public sealed partial class RackActionPlayDrag
{
    private IEnumerator DoDragOnlyLevel()
    {
        // Rewards start from the piece before a prized fruit, if one ends the line.
        var start = _lastPiece.isPiecePrizedFruit ? _nextToLastPiece.Position : _lastPiece.Position;
        var pause = Ticks("Orchel_Pop_DragPopTicks");
        var flights = new List<RackAction?>();
        _pieceManager.ClearTriggeredFlags();
        foreach (var piece in _fruitsList)
        {
            if (pause > 0) yield return new WaitForSeconds(pause);
            if (!piece.IsThere) continue;
            // The goal is looked up while the piece is still on the board.
            var goal = rack.FindTargetForScoring(piece);
            ConditionalRemovePieceFromRack(piece, false);
            rack.Signs.RaisePieceReleased(piece, false);
            // Barrels fly even without a goal; other pieces without one pop as matches.
            if (goal == null && !piece.isPieceBarrel) RackActionProcessMatches.QueueAction(this, piece, false, false, false, true);
            else flights.Add(_actionMgr.Queue(new RackActionFruitToContainer(piece, null, isDrag: true, callback: OnFruitLand), this));
        }

        yield return WaitForActionsToComplete(flights);
        yield return WaitForAboveActionsToComplete();
        if (DoLightningSplitterRewards(start) is > 0 and var delay) yield return new WaitForSeconds(delay);
        yield return Collapse();
    }

    private void OnFruitLand(RackActionFruitToContainer flight)
    {
        // A skipped flight, a piece that is gone or one without a goal counts nothing.
        if (flight is not { SkipPiece: false, Piece: { IsThere: true } piece } || (piece.RackTarget ?? rack.FindTargetForScoring(piece)) is not { } goal)
            return;
        var value = piece.GetFinalCollectableValue();
        Count(goal, value);
        if (goal.FlyToUI.Length == 0) rack.Signs.RaiseGoalCounted(goal, value); // who waits for it beside the board is glad
    }
}
