namespace CoreRack;

public abstract class RackActionDestroyTorches : RackAction
{
    public static void QueueAction(RackAction? parent, List<RackPieceTorch> torches) => throw new NotImplementedException();
}
