/// <summary>Somebody is glad about the spot at which he is, or stops to be.</summary>
public sealed class WaypointFollowerAnimatorTriggerSocketCelebrate(JXProtoAction data) : WaypointFollowerAnimatorSetBoolBase(data)
{
    protected override string? FindParameter(AnimationEventHelper helper) => helper.CurrentAnimatorOverride.OrNull()?.CelebrateBool;
}
