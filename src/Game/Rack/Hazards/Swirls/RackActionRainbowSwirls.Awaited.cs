namespace CoreRack;

public abstract class RackActionRainbowSwirls : RackAction
{
    public static void QueueAction(RackAction? parent, List<RackPieceRainbowSwirl> swirls) => throw new NotImplementedException();
}
