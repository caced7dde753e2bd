/// <summary>A flag by its name.</summary>
public class WaypointFollowerAnimatorSetBool(JXProtoAction data) : WaypointFollowerAnimatorSetBoolBase(data)
{
    protected override string? FindParameter(AnimationEventHelper helper) => GetText(1);
}
