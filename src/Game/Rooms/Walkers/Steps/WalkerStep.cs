/// <summary>A step of a script that has to do with somebody who lives in a room. What isn't there it passes over.</summary>
public abstract class WalkerStep(JXProtoAction data) : JXProtoActionController(data)
{
    protected RoomEntityManager.RoomEntityType Kind(int number) => RoomEntityManager.GetEntityTypeFromString(GetText(number));

    /// <summary>The first of a kind, or of those who came in at one waypoint.</summary>
    protected static WaypointPathFollower? Find(RoomEntityManager.RoomEntityType kind, string spawnId) =>
        WaypointFollowerManager.Instance.OrNull()?.GetActiveFollowers(kind, spawnId)?.FirstOrDefault();

    /// <summary>Whatever the letters' case; without a parent's name it may stand below anything.</summary>
    protected static bool IsCalled(WaypointNode node, string name, string parent) =>
        IsCalled(node.Object, name) && (parent.Length == 0 || node.Object.Parent.OrNull() is { } above && IsCalled(above, parent));

    private static bool IsCalled(SceneObject thing, string name) => thing.Name.Equals(name, StringComparison.OrdinalIgnoreCase);
}
