/// <summary>Changes something at a place where people come in, by its zone, its name and, if need be, that of what it stands below.</summary>
public abstract class WaypointAction(JXProtoAction data, int firstParameter) : ImmediateAction(data)
{
    protected sealed override void Perform()
    {
        var kind = RoomEntityManager.GetEntityTypeFromString(GetText(firstParameter));
        if (kind == RoomEntityManager.RoomEntityType.NUM_ENTITIES || GetText(firstParameter + 2) == "") return;
        SocketZone.Find(GetText(firstParameter + 1), zone =>
        {
            if (zone.GetZoneEntityInfo(kind) is not { } places) return;
            if (places.waypointSpawnNodes.Concat(places.waypointSpawnInPathNodes).Select(static entry => entry.Waypoint).FirstOrDefault(IsMeant) is { } node)
                Change(node);
        });
    }

    protected abstract void Change(WaypointNode node);

    private bool IsMeant(WaypointNode? node) => node.Exists() && node.Object.Name.Equals(GetText(firstParameter + 2), StringComparison.OrdinalIgnoreCase)
        && (GetText(firstParameter + 3) == ""
            || node.Object.Parent.OrNull()?.Name.Equals(GetText(firstParameter + 3), StringComparison.OrdinalIgnoreCase) == true);
}
