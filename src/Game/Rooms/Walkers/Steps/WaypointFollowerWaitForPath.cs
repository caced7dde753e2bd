/// <summary>Until one of a kind, maybe from one entrance, has come to the end of his way; or has made its first piece.</summary>
public sealed class WaypointFollowerWaitForPath(JXProtoAction data) : WalkerWait(data)
{
    protected override bool IsMeant(WaypointPathFollower follower, DirectedWaypoint entry)
    {
        if (follower.EntityType != Kind(1) || GetText(2) is { Length: > 0 } spawnId && follower.SpawnNodeId != spawnId || !follower.Path.Exists()) return false;
        return !follower.Path.HasData || entry == follower.Path.DirectedWaypoints[GetBool(3) ? 1 : ^1]; // nobody arrives at the waypoint from which he sets out
    }
}
