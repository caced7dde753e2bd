namespace CoreRack;

public abstract class RackActionRemoveOpponentTiles : RackAction
{
    public static RackAction? QueueAction(int count) => throw new NotImplementedException();
}
