/// <summary>A step of a script that has to do with somebody who lives in a room. What isn't there it passes over.</summary>
public abstract class WalkerStep(JXProtoAction data) : JXProtoActionController(data)
{
    /// <summary>The texts of the record, from 1 on.</summary>
    protected string Text(int number) => Data.parameters.ElementAtOrDefault(number - 1) ?? "";

    protected bool IsSet(int number) => Text(number) == "1";

    protected RoomEntityManager.RoomEntityType Kind(int number) => RoomEntityManager.GetEntityTypeFromString(Text(number));

    /// <summary>The first of a kind, or of those who came in at one waypoint.</summary>
    protected static WaypointPathFollower? Find(RoomEntityManager.RoomEntityType kind, string spawnId) => WaypointFollowerManager.Instance.OrNull()?.GetActiveFollowers(kind, spawnId)?.FirstOrDefault();
}
