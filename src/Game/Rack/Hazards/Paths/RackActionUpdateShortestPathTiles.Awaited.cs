namespace CoreRack;

public abstract class RackActionUpdateShortestPathTiles : RackAction
{
    public static void QueueAction(RackAction? parent, List<Vector2>? shortestPath, List<RackCell> tiles) => throw new NotImplementedException();
}
