/*
 * Queueing throws, so ask whether stompels are enabled first.
 */
namespace CoreRack;

public abstract class RackActionStompels : RackAction
{
    public static void QueueAction(RackAction? parent) => throw new NotImplementedException();
}
