/// <summary>Somebody who was stopped goes on, up to a waypoint if one is named.</summary>
public sealed class WaypointFollowerResumePausedPathing(JXProtoAction data) : WalkerStep(data)
{
    public override void Start()
    {
        Complete();
        Find(Kind(3), GetText(4))?.ResumePausedPathToWaypoint(GetText(1), GetText(2));
    }
}
