using System.Collections;

namespace CoreRack;

/// <summary>What spreads over the board may take a cell.</summary>
public sealed class RackActionUpdateSpread : RackAction
{
    private Vector2 _position;

    public static RackActionUpdateSpread? QueueAction(Rack rack, RackAction? parent, Vector2 position) =>
        rack.OrNull() is { IsInSpreadLevel: true } ? rack.ActionManager.QueueAction<RackActionUpdateSpread>(parent, position) : null;

    public override void InitParams(object?[] args) => _position = (Vector2)args[0]!;

    protected override IEnumerator DoAction()
    {
        if (rack.GetMudLevel(_position) < 1
            && rack.RackDef.GetFeature<RackFeatureSpread>() is { } spread && rack.GetCell(_position) is { } cell)
        {
            var tile = cell.Tile;
            var before = tile.CurrOwner;
            if (CoreRackUtilityLibrary.OnConveyorPath(rack, _position))
            {
                tile.ShouldSpread = false;
                tile.CurrOwner = RackTile.Owner.None;
            }

            yield return spread.AddTileToSpread(tile, cell);
            // A belt may take the ground away, which is no success.
            if (tile.CurrOwner != before && tile.CurrOwner == RackTile.Owner.Spread)
            {
                rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Spread, 1);
                rack.Notifications.RaiseSpreadUpdated();
            }
        }

        OnActionComplete();
    }
}
