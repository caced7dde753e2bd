/*
 * Preloading is harmless and empty, but queueing throws before a null could be returned.
 */
namespace CoreRack;

public abstract class RackActionDropClearColumns : RackActionDrop
{
    public static RackAction? QueueAction(RackAction? parent, RackFeatureBalloonDrops.DropInfo info) => throw new NotImplementedException();

    public static void PreloadAnimation() { }
}
