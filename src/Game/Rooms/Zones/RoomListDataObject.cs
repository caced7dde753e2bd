/// <summary>The rooms of the house in their order, and which of them is shown.</summary>
public sealed class RoomListDataObject
{
    public List<RoomDataObject?> roomList = [];

    /// <summary>-1 is none.</summary>
    public int RoomIndex = -1;

    public int NumRooms => roomList.Count;

    public RoomDataObject? CurrentRoom => RoomIndex >= 0 && RoomIndex < roomList.Count ? roomList[RoomIndex] : null;

    public string CurrentRoomName => CurrentRoom?.name ?? "";

    /// <summary>Links the rooms and their zones to one another.</summary>
    public void Setup()
    {
        RoomIndex = -1;
        for (var i = 0; i < roomList.Count; i++) roomList[i]?.Setup(roomList.ElementAtOrDefault(i - 1), roomList.ElementAtOrDefault(i + 1), i);
    }

    /// <summary>The id's number counts, however many digits it is written with.</summary>
    public RoomZoneDataObject? FindZoneDataObject(string? zoneId) => FindZoneDataObject(SocketManager.GetZoneIndex(zoneId));

    public RoomZoneDataObject? FindZoneDataObject(int zoneNumber)
    {
        foreach (var room in roomList)
            if (room?.zoneDataObjects?.Find(zone => SocketManager.GetZoneIndex(zone.zoneId) == zoneNumber) is { } found) return found;
        return null;
    }
}
