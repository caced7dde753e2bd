/// <summary>Somebody is at a waypoint of his way at once, and stays.</summary>
public sealed class WaypointFollowerWarpToWaypoint(JXProtoAction data) : WalkerStep(data)
{
    public override void Start()
    {
        Complete();
        Find(Kind(3), GetText(4))?.SetWarpToWaypointTarget(GetText(1), GetText(2));
    }
}
