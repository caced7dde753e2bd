using Orvane.Core.JsonUtil;
using Stage;
using Xunit;

namespace Tests;

/// <summary>What lies behind a plant.</summary>
public class FindTests : HomeTest
{
    private static DiscoverablesManager Finds => DiscoverablesManager.Instance!;

    [Fact]
    public void AFindIsOnTheListOnceAndItsRewardIsNeverLost()
    {
        GoHome(5, "socketZone_01");
        // Another design hides nothing new.
        SocketManager.Instance!.SetSocketDataItem("plant", SocketManager.Instance.GetSocketData("plant")!.SocketItemsList![1].id);
        var find = Assert.Single(Finds.AvailableDiscoverables);
        Finds.RestoreFromBlobData((JsonMap)Json.Deserialize(Json.Serialize(Finds.GetBlobDataToSave()))!);
        Assert.Same(find, Assert.Single(MarzelTasksManager.Instance!.UpdateCurrentTasks(true, false), static task => task.Data is ProtoDiscoverable).Data);

        var gold = InventoryHelper.GetHardCurrencyOwned();
        Finds.BuyDiscoverable(find);
        Until(() => World.Get<DiscoverableDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        JXUIManager.Instance!.CloseDialog(World.Get<DiscoverableDialog>()!.Object); // it gets in somebody's way
        Until(() => !World.Get<DiscoverableDialog>().Exists());
        Finds.BuyDiscoverable(find);
        Assert.Equal(
            (gold + 15, false, 0), (InventoryHelper.GetHardCurrencyOwned(), JXGameManager.Instance!.UserBlobSavePaused, Finds.AvailableDiscoverables.Count));
    }

    [Fact]
    public void TakenItsCoinsFlyToThePurse()
    {
        GoHome(5, "socketZone_01");
        Until(() => JXQuestManager.IsQuestComplete("FTUE_Discoverable"));
        Until(() => World.All<JXDoober>().Count == 0); // the slip of paper has flown into the menu
        var gold = InventoryHelper.GetHardCurrencyOwned();
        Finds.BuyDiscoverable(Finds.AvailableDiscoverables[0]);
        Until(() => World.Get<DiscoverableDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Click("Take");
        Click("Take"); // once is enough
        Host.Run(20);
        Assert.NotEmpty(World.All<JXDoober>());
        Until(() => !World.Get<DiscoverableDialog>().Exists());
        Assert.Equal(gold + 15, InventoryHelper.GetHardCurrencyOwned());
    }

    /// <summary>The publisher has made the shovels three.</summary>
    [Fact]
    public void WhoeverTakesItGetsAsMuchAsItShows()
    {
        GoHome(5, "socketZone_01");
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>("discoverables_reward")!.stringValue = "powerup_shovel";
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>("discoverables_amount")!.stringValue = "3";
        var find = Finds.GetDiscoverableForSocket("shelf")!;
        Finds.AvailableDiscoverables.Add(find);
        var shovels = GamePowerupManager.Instance!.GetPowerupCount("powerup_shovel");
        Finds.BuyDiscoverable(find);
        Until(() => World.Get<DiscoverableDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Click("Take");
        Until(static () => World.All<JXDoober>().Count > 0); // to the levels, where it is used
        Until(() => !World.Get<DiscoverableDialog>().Exists());
        Assert.Equal(shovels + 3, GamePowerupManager.Instance.GetPowerupCount("powerup_shovel"));
    }
}
