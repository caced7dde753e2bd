/// <summary>Opens or closes the way from there, whatever its own rule says.</summary>
public sealed class SetWaypointPathGateOverrideAction(JXProtoAction data) : WaypointAction(data, 1)
{
    protected override void Change(WaypointNode node) => node.PathGateOverride =
        Enum.TryParse<WaypointNode.EPathGateOverrideType>(GetText(5), true, out var gate) ? gate : WaypointNode.EPathGateOverrideType.Enable;
}
