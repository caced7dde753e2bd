/// <summary>Somebody is at a waypoint of his way at once, and stays.</summary>
public sealed class WaypointFollowerWarpToWaypoint(JXProtoAction data) : WalkerStep(data)
{
    public override void Start()
    {
        Complete();
        Find(Kind(3), Text(4))?.SetWarpToWaypointTarget(Text(1), Text(2));
    }
}
