namespace CoreRack;

public abstract class RackActionConsumePot : RackAction
{
    public static RackAction? QueueAction(RackAction? parent, RackPiece pot) => throw new NotImplementedException();
}
