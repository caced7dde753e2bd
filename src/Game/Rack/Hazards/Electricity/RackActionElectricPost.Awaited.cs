/*
 * Queueing throws before any bool comes back, so check the feature first.
 */
namespace CoreRack;

public abstract class RackActionElectricPost : RackAction
{
    public static bool QueueActions(RackAction? parent) => throw new NotImplementedException();
}
