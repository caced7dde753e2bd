/*
 * Queueing throws, even when the list of horseshoes is empty.
 */
namespace CoreRack;

public abstract class RackActionRandomizeHorseshoes : RackAction
{
    public static void QueueAction(RackAction? parent, List<RackPieceHorseshoe> horseshoes) => throw new NotImplementedException();
}
