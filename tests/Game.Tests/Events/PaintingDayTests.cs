using Stage;
using Xunit;

namespace Tests;

/// <summary>Painting day: the stars, what they have done and what is left for it stand in one save.</summary>
public class PaintingDayTests : SavedGameTest
{
    private static StarSinkManager Day => StarSinkManager.Instance!;

    private static int Stars => InventoryHelper.Currency!.GetCount("stars");

    private static int Left => StarSinkManager.SpotsOfHouse().Count();

    /// <summary>15 stars finish the living room and begin the kitchen. Killed right after it, the player finds all of that, and his rewards once.</summary>
    [Fact]
    public void SavedStarsColourInTheRooms()
    {
        Start();
        InventoryHelper.AddItem("currency", "stars", 15);
        Day.UpdateCurrentCohortAndScheduleMotd();
        Assert.Equal((StarSinkCohort.Cohort1, true, 35), (Day.CurrentCohort, Day.IsDue, Left));
        var plan = Day.MakePlan();
        Assert.Equal((15, 9), (plan.Stars, plan.Spots.Count));
        Assert.True(Day.Carry(plan));
        Assert.False(Day.Carry(plan)); // the stars are gone
        Start();
        var gold = InventoryHelper.GetHardCurrencyOwned();
        Assert.Equal((0, 26), (Stars, Left));
        var waiting =
            GameRewardManager.Instance!.GetPendingRewards(SourceType.StarSink).Single(static reward => reward.RewardId == GameReward.REWARD_INV_GOLD).Quantity;
        for (var i = 0; i < 2; i++)
        {
            GameRewardManager.Instance!.GrantPendingRewards(SourceType.StarSink);
            Start();
        }

        Assert.Equal((gold + waiting, false), (InventoryHelper.GetHardCurrencyOwned(), GameRewardManager.Instance!.HasPendingRewards(SourceType.StarSink)));
    }

    /// <summary>The game ended before its design was chosen.</summary>
    [Fact]
    public void ASpotIsPaidForOnce()
    {
        Start();
        InventoryHelper.AddItem("currency", "stars", 3);
        Assert.True(SocketManager.Instance!.BuySocket("rug"));
        Start();
        Day.UpdateCurrentCohortAndScheduleMotd();
        var plan = Day.MakePlan();
        Assert.Equal((1, "rug curtains"), (plan.Stars, string.Join(' ', plan.Spots.Select(static spot => spot.id))));
        Assert.True(Day.Carry(plan));
        Assert.Equal((0, 33), (Stars, Left));
    }

    [Fact]
    public void AClockThatWasAYearAheadDoesNotKeepItAway()
    {
        Start();
        InventoryHelper.AddItem("currency", "stars", 15);
        var now = JXTime.CurrentServerTimeWithOffsetAndFallback;
        Day.RestoreFromBlobData(new JsonMap { ["LastShownDialogTimestamp"] = now + 365 * 86400L });
        Day.UpdateCurrentCohortAndScheduleMotd();
        Assert.True(Day.IsDue);
    }

    /// <summary>
    /// In a finished house, they serve the orders, build the machines, and go on with the next group. What the house has left of all stars is enough
    /// for every cogwheel.
    /// </summary>
    [Fact]
    public void ThenTheyServeTheOrders()
    {
        FinishHouse(3, 11);
        Assert.Equal(StarSinkCohort.Cohort3, Day.CurrentCohort);
        Assert.True(Day.Carry(Day.MakePlan()));
        Start();
        var board = OrderBoardProgressManager.Instance!;
        Assert.Equal((8, 4, 100, 0), (Stars, board.CurrentGroupNumber, board.Cxp, OrderBoardMachineManager.GetMachineLevel(3)));
        Day.UpdateCurrentCohortAndScheduleMotd();
        Assert.Equal(StarSinkCohort.Cohort4, Day.CurrentCohort);
        Assert.True(Day.Carry(Day.MakePlan()));
        GameRewardManager.Instance!.GrantPendingRewards(SourceType.StarSink);
        Start();
        Assert.Equal((0, 180, 0), (Stars, OrderBoardProgressManager.Instance!.Cxp, OrderBoardMachineManager.GetMachineLevel(5)));
        Assert.All(OrderBoardPowerupManager.Instance!.ObPowerupList, static gadget => Assert.True(gadget.IsUnlocked));
    }

    /// <summary>The cogwheels for gadgets come with whatever else there is, and five things fit on the sheet.</summary>
    [Fact]
    public void CogwheelsAreAmongTheGifts()
    {
        FinishHouse(4, 8);
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>("star_sink_cohort_4_reward_override_enabled")!.stringValue = "1";
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>("star_sink_cohort_4_reward_override")!.stringValue =
            """{"Reward_Inv_Gold": 5, "Reward_Inv_MarzelBar": 1, "Reward_Inv_Axe": 1, "Reward_Inv_Basket": 1, "Reward_Inv_Rake": 1}""";
        Assert.True(Day.Carry(Day.MakePlan()));
        Assert.Equal(
            ["Reward_Inv_Gold", "Reward_Inv_Axe", "Reward_Inv_Basket", "Reward_Inv_Rake", "orderboard_gear"],
            GameRewardManager.Instance!.GetPendingRewards(SourceType.StarSink).Select(static reward => reward.RewardId));
    }

    /// <summary>The workshop has reached that level, with the orders that lead there.</summary>
    private void FinishHouse(int level, int stars)
    {
        Start();
        var board = OrderBoardProgressManager.Instance!;
        SocketManager.Instance!.UnlockAllSockets();
        foreach (var machine in SocketManager.Instance.SocketData.Values.Where(static spot => spot.cxpLevel > 0))
            machine.SetState(ProtoSocket.ESocketState.Init, true);
        (board.Cxp, board.CurrentRezizirododLevel, board.CurrentGroupNumber) =
            (OrderBoardProgressManager.AllMilestoneRewardSets[level].cumulativeCxp, level, level);
        board.SetNextMileStoneRewardData();
        board.SetUpOrderInfos(true);
        InventoryHelper.AddItem("currency", "stars", stars);
        Day.UpdateCurrentCohortAndScheduleMotd();
    }
}
