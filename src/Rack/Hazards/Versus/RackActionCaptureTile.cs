/*
 * Hands the tile at one position to a new owner and keeps the counts for both sides in line. It
 * does its work in one go, without waiting.
 */
using System.Collections;

namespace CoreRack;

/// <summary>The ground below a popped piece goes to the player whose turn it is.</summary>
public sealed class RackActionCaptureTile(Vector2 position) : RackAction
{
    public static RackActionCaptureTile? QueueAction(Rack rack, RackAction? parentAction, Vector2 position) =>
        rack.OrNull() is { IsInVersusLevel: true } ? rack.ActionManager.Queue(new RackActionCaptureTile(position), parentAction) : null;

    protected override IEnumerator DoAction()
    {
        Capture();
        OnActionComplete();
        yield break;
    }

    private void Capture()
    {
        // Mud keeps the ground from being taken, and a position without a tile is passed over.
        if (rack.GetMudLevel(position) >= 1 || rack.GetTile(position) is not { } tile) return;
        var before = tile.CurrOwner;
        rack.Tiles.Capture(tile);
        // Tiles.Capture settles the owner, so the change is read back. Without one, nothing may be
        // counted. From Theirs to Yours, TilesAgainst loses 1 and TilesFor gains 1; other owners
        // count for neither.
        if (tile.CurrOwner == before) return;
        Count(before, -1);
        Count(tile.CurrOwner, 1);
        rack.Notifications.RaiseTileCaptured(tile.CurrOwner, position, false);
    }

    private void Count(RackTile.Owner owner, int count)
    {
        if (owner == RackTile.Owner.Theirs) rack.WinLose.IncrementCleared(RackWinLose.EndCondition.TilesAgainst, count);
        else if (owner == RackTile.Owner.Yours) rack.WinLose.IncrementCleared(RackWinLose.EndCondition.TilesFor, count);
    }
}
