/*
 * Queueing a belt move throws, so callers must check for conveyors first.
 */
namespace CoreRack;

public abstract class RackActionConveyorBelt : RackAction
{
    public static void QueueAction(RackAction? parent) => throw new NotImplementedException();
}
