using Stage;
using Stage.Tests;
using Xunit;
using static RoomEntityManager;

namespace Tests;

public class RoomPeopleTests : StageTest
{
    private readonly RoomEntityManager _people;

    public RoomPeopleTests()
    {
        var look = new Template("guest", static root => root.Add<Guest>());
        _people = new SceneObject("people").Add<RoomEntityManager>(people => (people.EntityRoot, people._entityPoolInfo) =
            (people.Object, [new() { PoolEntityType = RoomEntityType.Critter, PoolAmount = 3, PoolObjects = [new(look, 3), new(look, 7, "bee")] }]));
        Tick();
    }

    [Theory]
    [InlineData("QZ", RoomEntityType.Marzel)]
    [InlineData("marzel", RoomEntityType.Marzel)]
    [InlineData("Pipkin", RoomEntityType.PipkinHollin)]
    [InlineData("nobody", RoomEntityType.NUM_ENTITIES)]
    [InlineData(null, RoomEntityType.NUM_ENTITIES)]
    public void KindsHaveNamesInScripts(string? name, RoomEntityType type) => Assert.Equal(type, GetEntityTypeFromString(name));

    [Fact]
    public void WhoIsMissedLeastLeavesForTheNextOne()
    {
        var guests = Enumerable.Range(0, 3).Select(i => Come(false, i)).ToArray();
        Assert.Equal(3, guests.Distinct().Count());
        guests[1].Object.IsActive = false;
        Assert.Same(guests[1], Come(false, 1)); // he had left by himself
        Assert.Same(guests[2], Come(false, 0));
        foreach (var guest in guests) guest.IsBusy = true;
        Assert.Null(_people.GetEntity(RoomEntityType.Critter, false));
        Assert.Same(guests[1], _people.GetEntity(RoomEntityType.Critter, true)); // somebody important
        Assert.Null(_people.GetEntity(RoomEntityType.Marzel, true));

        Guest Come(bool preferred, int priority)
        {
            var guest = (Guest)_people.GetEntity(RoomEntityType.Critter, preferred)!;
            (guest.Object.IsActive, guest.DespawnPriority) = (true, priority);
            return guest;
        }
    }

    /// <summary>Where few may be in a room, who walks there is sent away before he comes in elsewhere.</summary>
    [Fact]
    public void NobodyIsInTwoPlaces()
    {
        JXProtoDatabase.GetSettingRedirect =
            static name => name.StartsWith("AggressiveEntityDespawning", StringComparison.Ordinal) ? new ProtoSetting { stringValue = "ON" } : null;
        var performance = new SceneObject("Performance").AddPerformance();
        JXGlobals.Register(performance.Object);
        Tick();
        GameNotifications.RaiseStartRoomState();
        Assert.True(performance.CanDespawnEntitiesAggresively);
        var bee = _people.GetEntity(RoomEntityType.Critter, false, "bee")!;
        bee.Object.IsActive = true;
        Assert.NotSame(bee, _people.GetEntity(RoomEntityType.Critter, false));
    }

    private sealed class Guest : RoomEntityObject
    {
        public bool IsBusy;

        public override bool CanDespawn() => !IsBusy;

        public override void DespawnEntity() => Object.IsActive = false;
    }
}
