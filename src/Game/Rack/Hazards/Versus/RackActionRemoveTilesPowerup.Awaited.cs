namespace CoreRack;

public abstract class RackActionRemoveTilesPowerup : RackAction
{
    public static RackAction? QueueAction(int count) => throw new NotImplementedException();
}
