/// <summary>One of Marzel's flags.</summary>
public sealed class MarzelAnimatorSetBool(JXProtoAction data) : WaypointFollowerAnimatorSetBool(data)
{
    protected override RoomEntityManager.RoomEntityType ForceEntityType() => RoomEntityManager.RoomEntityType.Marzel;
}
