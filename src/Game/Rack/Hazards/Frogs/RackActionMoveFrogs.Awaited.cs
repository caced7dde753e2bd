/*
 * Queueing throws even for an empty list of frogs.
 */
namespace CoreRack;

public abstract class RackActionMoveFrogs : RackAction
{
    public static void QueueAction(RackAction? parent, List<RackPieceFrog> frogs) => throw new NotImplementedException();
}
