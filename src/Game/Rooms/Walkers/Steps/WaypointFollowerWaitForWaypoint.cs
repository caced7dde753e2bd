/// <summary>Until one of a kind comes to a waypoint of that name.</summary>
public sealed class WaypointFollowerWaitForWaypoint(JXProtoAction data) : WalkerWait(data)
{
    public override void Start()
    {
        if (GetText(1).Length == 0 || Kind(2) == RoomEntityManager.RoomEntityType.NUM_ENTITIES) Complete();
        else base.Start();
    }

    protected override bool IsMeant(WaypointPathFollower follower, DirectedWaypoint entry) =>
        follower.EntityType == Kind(2) && entry.Waypoint.OrNull()?.Object.Name == GetText(1);
}
