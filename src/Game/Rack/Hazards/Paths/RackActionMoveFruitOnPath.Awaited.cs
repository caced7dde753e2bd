namespace CoreRack;

public abstract class RackActionMoveFruitOnPath : RackAction
{
    public static void QueueAction(RackAction? parent, List<Vector2> path, float secondsPerSwap = 0) => throw new NotImplementedException();
}
