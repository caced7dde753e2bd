using Stage;
using Stage.Tests;
using Xunit;

/// <summary>What all kinds of events share, shown by one that has nothing else.</summary>
public class EventLifeTests : StageTest
{
    private const long Hour = 3600;
    private const long Begin = 1_800_000_000;

    private readonly FixedTime _clock = new() { Now = DateTimeOffset.FromUnixTimeSeconds(Begin - 1) };

    public EventLifeTests() => WallClock.Provider = _clock;

    [Fact]
    public void AnEventIsJoinedEndsAndComesAgain()
    {
        var kind = Start(ToyEvent.At(Begin, Hour), ToyEvent.At(Begin + 10 * Hour, Hour, "Toy001_c002"));
        Assert.Equal("Toy_NotStartedState", kind.GetStateName());
        At(Begin, "Toy_ActiveForMeState");
        Assert.True(kind is { IsActiveForMe: true, IsTutorialComplete: false });
        kind.GetState()!.StartEventIfEligible();
        At(Begin + Hour, "Toy_ActiveState"); // its last second
        At(Begin + Hour + 1, "Toy_NotStartedState");
        At(Begin + 10 * Hour, "Toy_ActiveForMeState");
        At(Begin + 11 * Hour, "Toy_NotStartedState"); // nobody has joined, and in the last second it isn't offered any more
        Assert.Equal("Toy001_c001", kind.EventContext.CurrentEventId);

        void At(long time, string state)
        {
            _clock.Now = DateTimeOffset.FromUnixTimeSeconds(time);
            JXEngineNotifications.RaisePeriodicUpdate30Sec();
            Assert.Equal(state, kind.GetStateName());
        }
    }

    [Fact]
    public void WhatWasSavedIsHandedBackUntilTheGameIsThere()
    {
        _clock.Now = DateTimeOffset.FromUnixTimeSeconds(Begin);
        var kind = Start(ToyEvent.At(Begin, Hour));
        kind.GetState()!.StartEventIfEligible();
        kind.EventContext.AddInInventoryReserve("points", 5);
        kind.EventContext.AddInInventoryReserve("points", 7);
        var saved = Json.Serialize(kind.GetBlobDataToSave()!)!;

        World.Close();
        StartAfresh();
        WallClock.Provider = _clock;
        kind = Create(ToyEvent.At(Begin, Hour));
        Assert.Null(kind.GetBlobDataToSave());
        kind.RestoreFromBlobData((JsonMap)Json.Deserialize(saved)!);
        Assert.Equal(saved, Json.Serialize(kind.GetBlobDataToSave()!)); // somebody else saves while this one still waits
        JXEntityChunkManager.RaiseLoadAddedEntitiesComplete();
        Assert.Equal("Toy_ActiveState", kind.GetStateName());
        Assert.Equal(saved, Json.Serialize(kind.GetBlobDataToSave()!));
        Assert.Equal((12, 0), (kind.EventContext.GetAndRemoveInventoryReserves("points"), kind.EventContext.GetAndRemoveInventoryReserves("points")));
    }

    /// <summary>The game ends in some state, and begins again at another time; the clock may have been wrong.</summary>
    [Theory]
    [InlineData(-1, false, 0, "Toy_ActiveForMeState")]
    [InlineData(0, false, 2 * Hour, "Toy_NotStartedState")]
    [InlineData(0, true, Hour / 2, "Toy_ActiveState")]
    [InlineData(0, true, -Hour, "Toy_NotStartedState")]
    [InlineData(0, true, 10 * Hour, "Toy_ActiveForMeState")]
    public void WheneverTheGameEndsItGoesOnWhereTheTimeIs(long end, bool hasJoined, long beginAgain, string state)
    {
        BaseEvent_InstanceData[] events = [ToyEvent.At(Begin, Hour), ToyEvent.At(Begin + 10 * Hour, Hour, "Toy001_c002")];
        _clock.Now = DateTimeOffset.FromUnixTimeSeconds(Begin + end);
        var kind = Start(events);
        if (hasJoined) kind.GetState()!.StartEventIfEligible();
        var saved = (JsonMap)Json.Deserialize(Json.Serialize(kind.GetBlobDataToSave()!)!)!;

        World.Close();
        StartAfresh();
        WallClock.Provider = _clock;
        _clock.Now = DateTimeOffset.FromUnixTimeSeconds(Begin + beginAgain);
        kind = Create(events);
        kind.RestoreFromBlobData(saved);
        JXEntityChunkManager.RaiseLoadAddedEntitiesComplete();
        JXEngineNotifications.RaisePeriodicUpdate30Sec();
        Assert.Equal(state, kind.GetStateName());
    }

    /// <summary>He names which events of a kind are on, and moves those.</summary>
    [Theory]
    [InlineData("all", "none", "0", "-1", Begin, Hour, 5)]
    [InlineData("ALL", "2027-01-15T08:00:00Z", "60", "0", 1_800_000_000, 60, 0)]
    [InlineData("toy001", "NA", "-5", "7", Begin, Hour, 7)]
    [InlineData("toy002", "2030-01-01", "60", "7", Begin, Hour, 5)] // it isn't this one
    public void ThePublisherMovesTheEventsOfAKind(string active, string start, string duration, string level, long begins, long lasts, int unlock)
    {
        TestData.Fill(
            TestData.Setting("on", active), TestData.Setting("start", start), TestData.Setting("duration", duration), TestData.Setting("level", level));
        var one = new BaseEvent_InstanceData(
            new() { id = "Toy001", state = EScheduleState.Live, levelUnlock = 5 }, "Toy001_c003", new("Toy001_c003", Begin, Hour),
            new("on", "start", "duration", "level"));
        Assert.Equal((begins, lasts, unlock), (one.StartTimestamp, one.Duration, one.LevelUnlock));
        Assert.Equal(active != "toy002", one.InEventExperiment(false));
    }

    private static ToyEvent Create(params BaseEvent_InstanceData[] events)
    {
        var kind = new SceneObject("Events").Add<ToyEvent>();
        kind.EventContext.EventInstanceScheduler = new("Toy", events);
        return kind;
    }

    private static ToyEvent Start(params BaseEvent_InstanceData[] events)
    {
        var kind = Create(events);
        JXEntityChunkManager.RaiseLoadAddedEntitiesComplete();
        return kind;
    }
}
