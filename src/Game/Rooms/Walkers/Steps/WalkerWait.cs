/// <summary>Waits until somebody has come somewhere.</summary>
public abstract class WalkerWait(JXProtoAction data) : WalkerStep(data)
{
    public override void Start() => WaypointFollowerManager.FollowerAtWaypoint += OnFollowerAtWaypoint;

    public override void Finish()
    {
        base.Finish();
        WaypointFollowerManager.FollowerAtWaypoint -= OnFollowerAtWaypoint;
    }

    protected abstract bool IsMeant(WaypointPathFollower follower, DirectedWaypoint entry);

    private void OnFollowerAtWaypoint(WaypointPathFollower follower, DirectedWaypoint entry)
    {
        if (!IsMeant(follower, entry)) return;
        WaypointFollowerManager.FollowerAtWaypoint -= OnFollowerAtWaypoint;
        Complete();
    }
}
