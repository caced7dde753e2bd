/*
 * Takes the same drop record as the medallion actions, but queueing throws.
 */
namespace CoreRack;

public abstract class RackActionDropFireballs : RackAction
{
    public static void QueueAction(RackAction? parent, RackFeatureBalloonDrops.DropInfo info) => throw new NotImplementedException();
}
