/*
 * Fires the piece on the tapped cell by queueing its match, then closes the turn from
 * OnActionComplete. On an empty cell no move is counted, but the end of turn and both
 * notifications still follow.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Some specials go off where they stand when they are tapped twice. It counts as a move.</summary>
public sealed class RackActionExecuteDoubleTap : RackAction
{
    private Vector2 _coord;
    private bool _usedAMove;

    public static RackActionExecuteDoubleTap? QueueAction(Rack rack, RackAction? parent, Vector2 coord) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionExecuteDoubleTap>(parent, coord);

    public override void InitParams(object?[] args) => _coord = (Vector2)args[0]!;

    public override void OnActionComplete()
    {
        // Leaves the manager first, so this action is no longer listed as active when the turn
        // ends.
        base.OnActionComplete();
        rack.EndOfTurn(_usedAMove, false);
        rack.Notifications.RaiseBookmarkCompletedMove(false);
        rack.Notifications.RaiseDoubleTapCompleted();
    }

    protected override IEnumerator DoAction()
    {
        if (rack.GetPiece(_coord) is { } piece)
        {
            RackActionProcessMatches.QueueAction(null, piece, true, false, false, false);
            rack.CountUserMove();
            _usedAMove = true;
        }

        OnActionComplete();
        yield break;
    }
}
