/*
 * Handles a single door, which can't be null; queueing throws.
 */
namespace CoreRack;

public abstract class RackActionTriggerDoor : RackAction
{
    public static void QueueAction(RackAction? parent, RackPieceDoor door) => throw new NotImplementedException();
}
