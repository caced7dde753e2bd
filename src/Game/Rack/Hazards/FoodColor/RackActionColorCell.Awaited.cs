/*
 * Queueing throws, so callers need a check of their own beforehand.
 */
namespace CoreRack;

public abstract class RackActionColorCell : RackAction
{
    public static void QueueAction(RackAction? parent) => throw new NotImplementedException();
}
