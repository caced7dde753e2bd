using Stage.Tests;
using Xunit;

namespace Tests;

public class RoomListTests : StageTest
{
    private readonly RoomListDataObject _rooms = new()
    {
        roomList = [Room("socketZone_01", "socketZone_02"), Room("socketZone_05"), Room(), Room("socketZone_006", "socketZone_007")],
    };

    public RoomListTests() => _rooms.Setup();

    [Theory]
    [InlineData("socketZone_02", "socketZone_01", "socketZone_05")]
    [InlineData("socketZone_005", "socketZone_02", null)] // an empty room follows; the number counts, not the digits
    [InlineData("socketZone_6", null, "socketZone_007")]
    public void ZonesFollowEachOtherThroughTheRooms(string zone, string? previous, string? next)
    {
        var found = _rooms.FindZoneDataObject(zone)!;
        Assert.Equal((previous, next), (found.PrevZoneDataObject?.zoneId, found.NextZoneDataObject?.zoneId));
    }

    [Theory]
    [InlineData(-1, "")]
    [InlineData(1, "socketZone_05")]
    [InlineData(4, "")]
    public void TheCurrentRoomIsTheOneOfItsIndex(int index, string name)
    {
        _rooms.RoomIndex = index;
        Assert.Equal(name, _rooms.CurrentRoomName);
    }

    [Fact]
    public void WithoutAnyOpenZoneARoomBeginsWithItsFirst() => Assert.Equal(["socketZone_006"], _rooms.roomList[3]!.GetProgressedSceneGroup(true).scenes!);

    [Theory]
    [InlineData(4, "socketZone_04")]
    [InlineData(5, "socketZone_05")]
    [InlineData(6, "socketZone_006")]
    [InlineData(17, "socketZone_017")]
    public void AZoneIsNamedByItsNumber(int number, string id) => Assert.Equal(id, RoomManager.ZoneIdOf(number));

    private static RoomDataObject Room(params string[] zones) => new()
    {
        name = zones.FirstOrDefault() ?? "",
        zoneDataObjects = [.. zones.Select(static zone => new RoomZoneDataObject { name = zone, zoneId = zone })]
    };
}
