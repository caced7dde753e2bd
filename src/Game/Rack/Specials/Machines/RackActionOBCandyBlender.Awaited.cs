/*
 * Queueing throws NotSupportedException at once, before any action is made.
 */
namespace CoreRack;

public static class RackActionOBCandyBlender
{
    public static RackAction? QueueAction(RackAction? parentAction, string powerupId) => throw new NotSupportedException("Machines aren't built yet.");
}
