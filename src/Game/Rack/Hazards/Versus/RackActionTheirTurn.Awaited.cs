namespace CoreRack;

public abstract class RackActionTheirTurn : RackAction
{
    public static RackAction? QueueAction(RackAction? parent) => throw new NotImplementedException();
}
