/*
 * Queues nothing: QueueAction ignores its arguments and returns null.
 */
namespace CoreRack;

public abstract class RackActionLoadAndTriggerAnim : RackAction
{
    public static RackAction? QueueAction(RackAction? parentAction, object? context) => null;
}
