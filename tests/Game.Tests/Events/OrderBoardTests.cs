using Stage;
using Xunit;

namespace Tests;

/// <summary>The order board, with the game killed after each step: nothing that was paid is lost, and nothing is given twice.</summary>
public class OrderBoardTests : SavedGameTest
{
    private static OrderBoardProgressManager Board => OrderBoardProgressManager.Instance!;

    private static int Stars => InventoryHelper.Currency!.GetCount("stars");

    [Fact]
    public void OrdersBringAChestAndAMachineWhenTheGameIsKilledAfterEachStep()
    {
        Start();
        Board.SetUpOrderInfos(true);
        InventoryHelper.AddItem("currency", "stars", 6);
        Save();
        for (var paid = 0; paid < 3; paid++)
        {
            Assert.Equal((6 - paid, paid * 10, paid), (Stars, Board.Cxp, Board.GetNumberOfCompletedOrders));
            Assert.True(Board.Buy(Board.OrderInfos[paid]));
            Assert.False(Board.Buy(Board.OrderInfos[paid])); // once
            Start();
        }

        Assert.Equal((3, 30, 1), (Stars, Board.Cxp, Board.CurrentRezizirododLevel));
        var chest = Board.NextChest!;
        var gold = InventoryHelper.GetHardCurrencyOwned();
        var inside = chest.Rewards.Single(static reward => reward.RewardId == GameReward.REWARD_INV_GOLD).Quantity;
        Board.Grant(chest);
        Board.Grant(chest);
        Start();
        Assert.Equal((gold + inside, null), (InventoryHelper.GetHardCurrencyOwned(), Board.NextChest));

        Board.UpdateCurrentGroup();
        var order = Board.OrderInfos.Single(static order => order.IsMachineTask);
        Assert.Equal(-1, OrderBoardMachineManager.GetMachineLevel(1));
        Assert.True(SocketManager.Instance!.BuySocket(order.NextSpot!.id));
        Start();
        Assert.Equal((0, 2, 40), (OrderBoardMachineManager.GetMachineLevel(1), Stars, Board.Cxp));
        Assert.True(Board.OrderInfos.Single(static order => order.IsMachineTask).IsOrderComplete);
    }

    /// <summary>Whoever spends the stars of the first lesson and ends the game has the lesson again, but not the stars.</summary>
    [Fact]
    public void TheFirstOrdersArePaidForOnce()
    {
        for (var stars = 3; stars >= 0; stars -= 3)
        {
            Start();
            var gift = JXProtoDatabase.GetDataByTypeAndId<ProtoQuest>("FTUE_OrderBoard")!.onStartActions!.Single(static step => step.actionType == nameof(GuaranteeSoftCurrencyAction));
            new GuaranteeSoftCurrencyAction(gift).Start();
            Assert.Equal(stars, Stars);
            JXInventoryManager.Instance!.Remove("currency", "stars", stars, "test");
            Save();
        }
    }

    /// <summary>A second level before the first chest is opened: both wait, with what was drawn for each.</summary>
    [Fact]
    public void ChestsWaitInALine()
    {
        Start();
        Board.UpdateCxp(30);
        Board.UpdateCxp(20);
        string[] Waiting() => [.. Chests().Select(static chest => chest.Id + string.Concat(chest.Rewards))];
        var before = Waiting();
        Assert.Equal(2, before.Length);
        Start();
        Assert.Equal(before, Waiting());

        static List<OrderChest> Chests()
        {
            var section = OrvaneJson(Board.GetBlobDataToSave());
            return OrderChest.Restore((section["pendingRewards"] as JsonList)!.OfType<JsonMap>().Select(GameReward.CreateFromBlob), Board.GetNextMileStone()!);
        }

        static JsonMap OrvaneJson(BlobSaveDictionary section) => (JsonMap)Json.Deserialize(Json.Serialize(section))!;
    }

    [Fact]
    public void EachStepOfAnOrderHasItsText()
    {
        Start();
        var order = new OrderInfo(new() { orderID = "m1l1", orderType = "Upgrade", socketID = "zone016_Candy_Rocketeer_1,zone016_Candy_Rocketeer_2", flavor_text = "first,second" });
        Assert.Equal("first", order.FlavorText);
        order.Progress++;
        Assert.Equal("second", order.FlavorText);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(29, 0)]
    [InlineData(30, 1)] // exactly
    [InlineData(1_000_000, 16)]
    public void ALevelBeginsWithItsFirstPoint(int cxp, int level)
    {
        Start();
        Assert.Equal(level, OrderBoardProgressManager.FindRezizirododLevelForCxp(cxp));
    }
}
