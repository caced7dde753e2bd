/*
 * Queueing throws whatever the drop holds; only PreloadAnimation can be called without effect.
 */
namespace CoreRack;

public abstract class RackActionDropClearHazards : RackActionDrop
{
    public static RackAction? QueueAction(RackAction? parent, RackFeatureBalloonDrops.DropInfo info) => throw new NotImplementedException();

    public static void PreloadAnimation() { }
}
