/*
 * Queueing throws, while preloading does nothing and so can be called early.
 */
namespace CoreRack;

public abstract class RackActionDropAddFruit : RackActionDrop
{
    public static RackAction? QueueAction(RackAction? parent, RackFeatureBalloonDrops.DropInfo info) => throw new NotImplementedException();

    public static void PreloadAnimation() { }
}
