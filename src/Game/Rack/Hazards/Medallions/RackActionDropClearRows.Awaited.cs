namespace CoreRack;

public abstract class RackActionDropClearRows : RackActionDrop
{
    public static RackAction? QueueAction(RackAction? parent, RackFeatureBalloonDrops.DropInfo info) => throw new NotImplementedException();

    public static void PreloadAnimation() { }
}
