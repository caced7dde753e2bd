/*
 * Shuffles the movable pieces of the panel among the cells they already occupy. DoActionSetup
 * takes the Shuffling lock and announces the start; Work draws new places, takes the pieces off
 * the board, waits for the throw to be shown and sets them down again. OnActionComplete announces
 * the end, frees the lock and queues what follows. Work never calls onDone, so the base counts the
 * run as done even if nothing could move.
 */
using System.Collections;

namespace Orvane.Glenmark.CoreRack.RackActions;

/// <summary>Stirs the panel: whatever can move gets another place, and what comes together clears.</summary>
public sealed class RackActionOBCandyBlender : RackActionOBPowerup
{
    protected override (string Template, float Seconds) Film => ("UITemplateFolder/OB_V2_Machine4_Anim", 5.5f);

    public static RackAction? QueueAction(Rack rack, RackAction? parentAction, string powerupId) =>
        Queue<RackActionOBCandyBlender>(rack, parentAction, powerupId);

    public override void DoActionSetup()
    {
        base.DoActionSetup();
        rack.Locks.Lock(GameBusyLockManager.LockType.Shuffling);
        rack.OnMovePiece(new ResultMoveEventArgs(MoveType.ShuffleBegin));
        rack.LastShuffleActionCausedMove = false;
    }

    public override void OnActionComplete()
    {
        rack.OnMovePiece(new ResultMoveEventArgs(MoveType.ShuffleEnd));
        rack.Locks.Unlock(GameBusyLockManager.LockType.Shuffling);
        rack.Notifications.RaiseReleaseCurrentHint();
        // On drag-only levels neither matches nor a collapse are queued after the shuffle.
        if (!rack.isDragOnlyLevel())
        {
            if (rack.FindNewMatches() is { Count: > 0 } matches) RackActionProcessMatches.QueueAction(rack, null, matches, true, false, false, false);
            else RackActionCollapse.QueueAction(rack, null, true, 0, true);
        }

        base.OnActionComplete();
    }

    public override void Destroy()
    {
        // Frees the lock also when the action is torn down before OnActionComplete could do it.
        rack.Locks.Unlock(GameBusyLockManager.LockType.Shuffling);
        base.Destroy();
    }

    protected override IEnumerator Work(Action<string?> onDone)
    {
        var pieces = rack.PanelPieceList.OfType<RackPiece>().Where(IsMovable).ToList();
        // Read before the shuffle and in the order of the pieces, since the two lists are paired
        // by index later.
        var places = pieces.ConvertAll(static piece => piece.Position);
        // Only the places are mixed. With A, B, C on cells 1, 2, 3 and places drawn as 3, 1, 2, A
        // goes to 3, B to 1 and C to 2. A piece can draw its own cell again.
        rack.Shuffle(places);
        rack.LastShuffleActionCausedMove = true;
        // Every piece leaves its cell before any is set down; otherwise a piece could be put on a
        // cell where another is still registered. Position still holds the old cell here, which
        // RemovePieceAt needs.
        foreach (var piece in pieces)
        {
            piece.fruit.OrNull()?.IsInPendingAwardState = true;
            rack.PieceManager.RemovePieceAt(piece.Position, "Shuffle");
        }

        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Shuffle, rack.Center);
        rack.Notifications.RaiseRackShuffled();
        List<(RackPiece Piece, Vector2 To)> moves = [.. pieces.Zip(places)];
        yield return rack.Signs.Play(new PiecesThrown(moves));
        // Position and the piece manager change together, and only once the throw has ended.
        foreach (var (piece, place) in moves)
        {
            piece.Position = place;
            rack.PieceManager.AddRackPiece(place, piece);
        }
    }

    /// <summary>What stands on a cell of its own colour is where it belongs.</summary>
    private bool IsMovable(RackPiece piece) =>
        piece.IsThere && (!rack.IsScrollingEnabled || piece.IsVisibleFruit) && piece is
        {
            FrostCount: < 1, IsPartOfLarger: false, isPieceMining: false, IsPieceMaker: false, isPieceDrop: false, isRackPieceElectricPost: false,
        }
        && !(piece.FoodIndex >= 0
            && rack.RackDef.GetFeature<RackFeatureColorCell>() is { IsEnabled: true } cells
            && cells.FoodIndex(piece.Position) == piece.FoodIndex)
        && piece.IsCascadable();
}
