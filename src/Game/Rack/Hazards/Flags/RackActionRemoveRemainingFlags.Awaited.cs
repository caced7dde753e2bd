/*
 * Queueing throws, so it must not be called when no flags remain either.
 */
namespace CoreRack;

public abstract class RackActionRemoveRemainingFlags : RackAction
{
    public static void QueueAction(RackAction? parentAction) => throw new NotImplementedException();
}
