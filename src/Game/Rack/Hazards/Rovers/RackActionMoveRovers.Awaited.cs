namespace CoreRack;

public abstract class RackActionMoveRovers : RackAction
{
    public static void QueueAction(RackAction? parent, List<RackPieceRover> rovers) => throw new NotImplementedException();
}
