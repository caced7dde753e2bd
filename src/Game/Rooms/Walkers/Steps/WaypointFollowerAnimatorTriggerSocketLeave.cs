/// <summary>Somebody leaves the spot at which he is, and stops at a waypoint if one is named.</summary>
public sealed class WaypointFollowerAnimatorTriggerSocketLeave(JXProtoAction data) : WaypointFollowerAnimatorSetBoolBase(data)
{
    public override void Start()
    {
        base.Start();
        if (GetText(7).Length > 0) Follower.OrNull()?.SetPausePathAtWaypointTarget(GetText(7), GetText(8));
    }

    protected override string? FindParameter(AnimationEventHelper helper) =>
        GetText(1) is { Length: > 0 } named ? named : helper.CurrentAnimatorOverride.OrNull()?.LeaveBool;
}
