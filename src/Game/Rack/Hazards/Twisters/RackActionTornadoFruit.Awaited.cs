namespace CoreRack;

public abstract class RackActionTornadoFruit : RackAction
{
    public static RackAction? QueueAction(RackAction? parentAction, RackPiece? piece) => throw new NotImplementedException();
}
