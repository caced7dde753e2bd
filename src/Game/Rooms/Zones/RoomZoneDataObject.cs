/// <summary>A part of a room that opens as a whole, and the scene that shows it.</summary>
public sealed class RoomZoneDataObject
{
    public string name = "";
    public string zoneId = "";

    /// <summary>Where it isn't called like the zone itself.</summary>
    public string? customSceneName;

    public RoomDataObject? ParentRoomDataObject { get; private set; }

    /// <summary>Its place among the zones of its room.</summary>
    public int RoomIndex { get; private set; }

    public string SceneName => string.IsNullOrEmpty(customSceneName) ? name : customSceneName;

    public RoomZoneDataObject? PrevZoneDataObject => Beside(-1, static room => room.PrevRoomDataObject, ^1);

    public RoomZoneDataObject? NextZoneDataObject => Beside(1, static room => room.NextRoomDataObject, 0);

    public void Setup(RoomDataObject room, int index) => (ParentRoomDataObject, RoomIndex) = (room, index);

    /// <summary>At the end of its room the way leads into the next one, if there is anything.</summary>
    private RoomZoneDataObject? Beside(int step, Func<RoomDataObject, RoomDataObject?> next, Index entry)
    {
        if (ParentRoomDataObject is not { IsValid: true } room) return null;
        if (room.zoneDataObjects!.ElementAtOrDefault(RoomIndex + step) is { } neighbour) return neighbour;
        return next(room) is { IsValid: true } other ? other.zoneDataObjects![entry] : null;
    }
}
