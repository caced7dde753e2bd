/*
 * Queueing throws, whatever the parent, so ask the bug feature first.
 */
namespace CoreRack;

public abstract class RackActionJitterbugs : RackAction
{
    public static void QueueAction(RackAction? parent) => throw new NotImplementedException();
}
