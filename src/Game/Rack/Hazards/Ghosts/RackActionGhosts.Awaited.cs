/*
 * Queueing and selecting targets throw, but ClearTargets does nothing and so can be called at any
 * time.
 */
namespace CoreRack;

public abstract class RackActionGhosts : RackAction
{
    public static void QueueAction(RackAction? parent) => throw new NotImplementedException();

    public static void SelectTargets(int count) => throw new NotImplementedException();

    public static void ClearTargets() { }
}
