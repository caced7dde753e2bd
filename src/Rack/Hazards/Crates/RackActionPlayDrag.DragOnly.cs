using System.Collections;

namespace CoreRack;

/// <summary>Where all moves are lines, each piece flies to its goal by itself, or pops.</summary>
public sealed partial class RackActionPlayDrag
{
    private IEnumerator DoDragOnlyLevel()
    {
        var start = _lastPiece.isPiecePrizedFruit ? _nextToLastPiece.Position : _lastPiece.Position;
        var pause = Ticks("Orchel_Pop_DragPopTicks");
        var flights = new List<RackAction?>();
        _pieceManager.ClearTriggeredFlags();
        foreach (var fruit in _fruitsList)
        {
            if (pause > 0) yield return new WaitForSeconds(pause);
            if (!fruit.Exists() || fruit.Piece is not { } piece) continue;
            var goal = rack.FindTargetForScoring(piece);
            ConditionalRemovePieceFromRack(piece, false);
            rack.Signs.RaisePieceReleased(piece, false);
            if (goal == null && !piece.isPieceBarrel) RackActionProcessMatches.QueueAction(this, piece, false, false, false, true);
            else flights.Add(RackActionFruitToContainer.Create(rack, this, fruit, null, null, true, false, true, OnFruitLand, 0, FindPlace(goal)));
        }

        yield return WaitForActionsToComplete(flights);
        yield return WaitForAboveActionsToComplete();
        if (DoLightningSplitterRewards(start) is > 0 and var delay) yield return new WaitForSeconds(delay);
        yield return Collapse();
    }

    /// <summary>A goal without a place on the screen is somebody who stands beside the board.</summary>
    private Vector2 FindPlace(RackTarget? goal) => goal is { FlyToUI.Length: 0 } ? rack.Host.PlaceOfGoal(rack, goal, true) : default;

    private void OnFruitLand(RackActionFruitToContainer flight)
    {
        if (flight.SkipPiece || flight._fruit.OrNull()?.Piece is not { } piece || (piece.RackTarget ?? rack.FindTargetForScoring(piece)) is not { } goal) return;
        Count(goal, piece.GetFinalCollectableValue());
    }
}
