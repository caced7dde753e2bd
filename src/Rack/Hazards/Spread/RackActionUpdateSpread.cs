using System.Collections;

namespace CoreRack;

/// <summary>What spreads over the board may take a cell.</summary>
public sealed class RackActionUpdateSpread(Vector2 position) : RackAction
{
    public static RackActionUpdateSpread? QueueAction(Rack rack, RackAction? parent, Vector2 position) =>
        rack.OrNull() is { IsInSpreadLevel: true } ? rack.ActionManager.Queue(new RackActionUpdateSpread(position), parent) : null;

    protected override IEnumerator DoAction()
    {
        if (rack.GetMudLevel(position) < 1
            && rack.RackDef.GetFeature<RackFeatureSpread>() is { } spread && rack.GetCell(position) is { } cell)
        {
            var tile = cell.Tile;
            var before = tile.CurrOwner;
            if (CoreRackUtilityLibrary.OnConveyorPath(rack, position))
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
