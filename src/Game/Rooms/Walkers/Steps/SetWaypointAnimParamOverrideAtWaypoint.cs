/// <summary>At a waypoint of a zone, by its name and that of what it stands below.</summary>
public sealed class SetWaypointAnimParamOverrideAtWaypoint(JXProtoAction data) : WaypointAnimParamOverrideBase(data)
{
    protected override WaypointAnimatorOverride? FindPlace()
    {
        if (Kind(6) == RoomEntityManager.RoomEntityType.NUM_ENTITIES) return null;
        SocketZone? zone = null;
        SocketZone.Find(GetText(5), found => zone = found);
        if (zone.OrNull()?.GetZoneEntityInfo(Kind(6)) is not { } places) return null;
        var node = places.waypointNonSpawnNodes.LastOrDefault(IsMeant)
            ?? places.waypointSpawnNodes.Concat(places.waypointSpawnInPathNodes).Select(static entry => entry.Waypoint!).FirstOrDefault(IsMeant);
        return node.OrNull()?.AnimOverride.OrNull() ?? node.OrNull()?.Get<WaypointAnimatorOverride>();
    }

    private bool IsMeant(WaypointNode node) => node.Exists() && IsCalled(node, GetText(1), GetText(7));
}
