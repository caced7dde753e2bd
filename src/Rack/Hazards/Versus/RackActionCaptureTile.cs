using System.Collections;

namespace CoreRack;

/// <summary>The ground below a popped piece goes to the player whose turn it is.</summary>
public sealed class RackActionCaptureTile : RackAction
{
    private Vector2 _position;

    public static RackActionCaptureTile? QueueAction(Rack rack, RackAction? parentAction, Vector2 position) =>
        rack.OrNull() is { IsInVersusLevel: true } ? rack.ActionManager.QueueAction<RackActionCaptureTile>(parentAction, position) : null;

    public override void InitParams(object?[] args) => _position = (Vector2)args[0]!;

    protected override IEnumerator DoAction()
    {
        Capture();
        OnActionComplete();
        yield break;
    }

    private void Capture()
    {
        if (rack.GetMudLevel(_position) >= 1 || rack.GetTile(_position) is not { } tile) return;
        var before = tile.CurrOwner;
        rack.Tiles.Capture(tile);
        if (tile.CurrOwner == before) return;
        Count(before, -1);
        Count(tile.CurrOwner, 1);
        rack.Notifications.RaiseTileCaptured(tile.CurrOwner, _position, false);
    }

    private void Count(RackTile.Owner owner, int count)
    {
        if (owner == RackTile.Owner.Theirs) rack.WinLose.IncrementCleared(RackWinLose.EndCondition.TilesAgainst, count);
        else if (owner == RackTile.Owner.Yours) rack.WinLose.IncrementCleared(RackWinLose.EndCondition.TilesFor, count);
    }
}
