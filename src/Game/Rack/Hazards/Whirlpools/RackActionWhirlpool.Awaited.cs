namespace CoreRack;

public abstract class RackActionWhirlpool : RackAction
{
    public static void QueueAction(RackAction? parent, List<RackPieceWhirlpool> whirlpools) => throw new NotImplementedException();
}
