public sealed class ResetMarzelLookAtTarget(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (WaypointFollowerManager.Instance.OrNull() is { } people
            && people.GetFirstActiveFollower(RoomEntityManager.RoomEntityType.Marzel).OrNull() is { } marzel)
            people.StartRoutine(marzel.ResetLookAtOverride());
    }
}
