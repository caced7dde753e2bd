/// <summary>Opens the row of levels over the room.</summary>
public sealed class ExpandLevelNode(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => RoomHudController.Current.OrNull()?.OnExpandLevelNodesPressed();
}
