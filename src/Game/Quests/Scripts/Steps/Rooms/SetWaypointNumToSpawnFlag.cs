/// <summary>How many may come in there; 0 takes the exception back.</summary>
public sealed class SetWaypointNumToSpawnFlag(JXProtoAction data) : WaypointAction(data, 2)
{
    protected override void Change(WaypointNode node)
    {
        if (node.NumToSpawnFlagId != "") node.SetNumToSpawnFlagValue(GetInt(1));
    }
}
