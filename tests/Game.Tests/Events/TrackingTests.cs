using Xunit;

namespace Tests;

public class TrackingTests : HomeTest
{
    private static int Gold => JXInventoryManager.Instance!.GetCount("currency", "gold");

    /// <summary>What is counted brings points, each box opens once, and one that was earned is the player's even if he never opens it.</summary>
    [Fact]
    public void WhatOneDoesAnywayOpensBoxes()
    {
        GoHome(2, SocketManager.SOCKET_ZONE_1);
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(15);
        JXProtoDatabase.GetDataByTypeAndId<TrackingEvent_RewardData>("trackingevent_daily_rewards")!.tiers!
            .ToList()
            .ForEach(static box => box.rewardInfo = [new("Reward_Inv_Gold", 10)]);
        EventSteps.Begin("TrackingEvent002");
        var kind = EventManager.GetEventManagerStatic<TrackingEventManagerInstance_02>()!;
        Assert.True(kind.IsNew);
        kind.GetState()!.StartEventIfEligible();
        var boxes = kind.EventContext;
        for (var i = 0; i < 3; i++) Win();
        StatManager.TrackCount("life", "earn", "level_attempt", "level_lost", "", "9", 1);
        Assert.Equal((3, 2, true), (boxes.EventItemAmount, boxes.Ready.Count(), kind.HasGift));
        Assert.Equal(2 / 3f, boxes.NormalizedProgress, .001f);

        var before = Gold;
        var saved = (JsonMap)Json.Deserialize(Json.Serialize(kind.GetBlobDataToSave()!)!)!;
        ((JsonMap)saved["Context"]!).Remove("lastDialogInteraction");
        kind.RestoreFromBlobData(saved); // from another device, with an older game
        Assert.True(boxes.AutoPopUpTriggerTime > JXTime.CurrentServerTimeWithOffsetAndFallback);
        JXEntityChunkManager.RaiseLoadAddedEntitiesComplete();
        Assert.Equal((before, 2), (Gold, boxes.Ready.Count()));
        Assert.NotNull(boxes.Open(boxes.Boxes[0]));
        Assert.Null(boxes.Open(boxes.Boxes[0]));
        Assert.Null(boxes.Open(boxes.Boxes[2]));
        Assert.Equal(before + 10, Gold);

        OrvaneUtil.AdvanceCurrentTimeOffset(1, 0, 0, 0); // a new day: the second box opens by itself
        Win();
        Assert.Equal((before + 20, 1, 1), (Gold, boxes.EventItemAmount, boxes.Ready.Count()));
        PlayerPurchaseTracker.Instance!.CHEAT_SET_PURCHASE_DATA(4.99f, 0, "", 1);
        JXEngineNotifications.RaisePeriodicUpdate1Sec(); // the boxes are for who has never paid
        Assert.Equal((before + 30, false), (Gold, kind.IsActiveForMe));
    }

    private static void Win() => StatManager.TrackCount("life", "earn", "level_attempt", "level_won", "", "9", 1);
}
