/*
 * Accepts null entries among the doors by type, but queueing throws.
 */
namespace CoreRack;

public abstract class RackActionClearDoors : RackAction
{
    public static void QueueAction(RackAction? parent, List<RackPieceDoor?> doors) => throw new NotImplementedException();
}
