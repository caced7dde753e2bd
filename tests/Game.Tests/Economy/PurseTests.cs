using Stage;
using Xunit;

namespace Tests;

public class PurseTests : SavedGameTest
{
    private static JXInventoryManager Goods => JXInventoryManager.Instance!;

    public PurseTests() => Start();

    [Fact]
    public void ANewPlayerGetsHisFirstGoldOnce()
    {
        Assert.Equal(50, InventoryHelper.GetHardCurrencyOwned());
        Save();
        Start();
        Assert.Equal(50, InventoryHelper.GetHardCurrencyOwned());
    }

    [Theory]
    [InlineData(5, "3 3", false, 5)] // each alone would be covered
    [InlineData(6, "3 3", true, 0)]
    [InlineData(5, "7", false, 5)]
    [InlineData(5, "0", true, 5)]
    public void ATradeHappensWholeOrNotAtAll(int owned, string taken, bool isDone, int left)
    {
        var changes = 0;
        Goods.Add("currency", "acorns", owned, "");
        JXEngineNotifications.ResourceChanged += (_, _, _, _, _) => changes++;
        var trade = Goods.BeginTransaction("test").Add("powerups", "powerup_shovel", 1);
        foreach (var amount in taken.Split(' ')) trade.Debit("acorns", int.Parse(amount));
        Assert.Equal(isDone, trade.Commit());
        Assert.Equal((left, isDone ? 1 : 0), (Goods.GetCount("currency", "acorns"), Goods.GetCount("powerups", "powerup_shovel")));
        if (!isDone) Assert.Equal(0, changes);
    }

    [Fact]
    public void AnUnknownInventoryIsFoundOutBeforeAnythingChanges()
    {
        Assert.Throws<KeyNotFoundException>(() => Goods.BeginTransaction("").Credit("acorns", 1).Add("attic", "trunk", 1).Commit());
        Assert.Equal(0, Goods.GetCount("currency", "acorns"));
    }

    [Fact]
    public void ItemsGrowUpToTheirLimit()
    {
        JXProtoDatabase.instance!.datas!["acorns"] = new ProtoInventoryItem { id = "acorns", maxInventoryCount = 10 };
        Goods.Add("currency", "acorns", 8, "");
        Goods.Add("currency", "acorns", 5, "");
        Assert.Equal(10, Goods.GetCount("currency", "acorns"));
        (string, int)? clamped = null;
        JXEngineNotifications.InventoryCurrencyClampedEvent += (item, amount) => clamped = (item, amount);
        ((JXInventory)InventoryHelper.Currency!).RestoreFromBlobData(new() { ["acorns"] = 15L, ["leaves"] = "many" });
        Assert.Equal(("acorns", 15), clamped);
        Assert.Equal(["acorns"], Goods.GetAllItems("currency"));
        Assert.Equal(10, Goods.GetCount("currency", "acorns"));
    }

    [Fact]
    public void FlagsAreSetRaisedAndForgotten()
    {
        InventoryHelper.SetFlag("seen", 3);
        InventoryHelper.HighWaterFlag("seen", 2);
        Assert.Equal(3, InventoryHelper.GetFlag("seen"));
        InventoryHelper.SetFlag("seen", -1);
        Assert.Equal(0, InventoryHelper.GetFlag("seen"));
        InventoryHelper.UnsetFlag("seen");
        Assert.DoesNotContain("seen", InventoryHelper.Flags!.GetAllItems());
    }

    /// <summary>No goods without payment.</summary>
    [Fact]
    public void WhoCantPayGetsNothing()
    {
        var powerups = GamePowerupManager.Instance!;
        var shovel = powerups.GetPowerupDef("powerup_shovel")!;
        (shovel.inLevelCost, shovel.inLevelQuantity, shovel.inLevelCurrency, shovel.incrementCostOnBuy) = (45, 2, "gold", true);
        var before = powerups.GetPowerupCount("powerup_shovel");
        Assert.True(powerups.PurchasePowerup("powerup_shovel", GamePowerupManager.PurchaseMode.InGame));
        Assert.Equal((5, before + 2), (InventoryHelper.GetHardCurrencyOwned(), powerups.GetPowerupCount("powerup_shovel")));
        Assert.Equal(46, powerups.getCorrectInLevelCost(shovel));
        Assert.False(powerups.PurchasePowerup("powerup_shovel", GamePowerupManager.PurchaseMode.InGame));
        Assert.False(powerups.PurchasePowerupBundle(new() { ["powerup_shovel"] = 1 }, "gold", 6));
        Assert.Equal((5, before + 2), (InventoryHelper.GetHardCurrencyOwned(), powerups.GetPowerupCount("powerup_shovel")));
        Start();
        Assert.Equal((5, before + 2), (InventoryHelper.GetHardCurrencyOwned(), GamePowerupManager.Instance!.GetPowerupCount("powerup_shovel")));
    }
}
