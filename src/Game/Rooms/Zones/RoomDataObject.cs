/// <summary>A room: its zones are shown together, as far as the player has come.</summary>
public sealed class RoomDataObject
{
    public string name = "";
    public List<RoomZoneDataObject>? zoneDataObjects;

    public int RoomIndex { get; private set; }
    public RoomDataObject? PrevRoomDataObject { get; private set; }
    public RoomDataObject? NextRoomDataObject { get; private set; }

    public int NumZones => zoneDataObjects?.Count ?? 0;
    public bool IsValid => NumZones > 0;

    public void Setup(RoomDataObject? previous, RoomDataObject? next, int roomIndex)
    {
        (PrevRoomDataObject, NextRoomDataObject, RoomIndex) = (previous, next, roomIndex);
        for (var i = 0; i < NumZones; i++) zoneDataObjects![i].Setup(this, i);
    }

    public bool ContainsZone(string? zoneId) => zoneDataObjects?.Exists(zone => zone.zoneId == zoneId) ?? false;

    /// <summary>The scenes of all zones up to the last one that is open.</summary>
    public SceneGroup GetProgressedSceneGroup(bool checkEndOfContent)
    {
        var group = new SceneGroup();
        var sockets = SocketManager.Instance;
        var last = sockets.OrNull()?.GetLastUnlockedZone();
        foreach (var zone in zoneDataObjects ?? [])
        {
            group.AddScene(zone.SceneName);
            if (!sockets.Exists() || sockets.NumUnlockedZones < 1 || zone.zoneId == last) break;
            if (checkEndOfContent && sockets.IsEndOfContentZone(zone.zoneId)) break;
        }

        return group;
    }
}
