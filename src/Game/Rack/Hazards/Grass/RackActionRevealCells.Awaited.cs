/*
 * Queueing throws, so check the reveal feature before calling it.
 */
namespace CoreRack;

public abstract class RackActionRevealCells : RackAction
{
    public static void QueueAction(RackAction? parent) => throw new NotImplementedException();
}
