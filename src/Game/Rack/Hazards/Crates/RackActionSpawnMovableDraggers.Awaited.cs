/*
 * Queueing throws, so check that movable draggers are enabled before calling.
 */
namespace CoreRack;

public abstract class RackActionSpawnMovableDraggers : RackAction
{
    public static void QueueAction(RackAction? parent) => throw new NotImplementedException();
}
