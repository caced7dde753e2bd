/// <summary>Marzel turns to a thing of the room.</summary>
public sealed class SetMarzelLookAtTarget(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (GameActionUtils.FindObjectByName(GetText(1)) is { } target)
            WaypointFollowerManager.Instance.OrNull()?.GetFirstActiveFollower(RoomEntityManager.RoomEntityType.Marzel)
                .OrNull()?.SetLookAtOverride(target.Position, GetFloat(2, 1));
    }
}
