using Orvane.Core.Util;
using Orvane.Payments.IAP;
using Xunit;

namespace Tests;

public class PurchaseTrackingTests : SavedGameTest
{
    private const long Day = 86400;

    private static PlayerPurchaseTracker Tracker => PlayerPurchaseTracker.Instance!;

    [Fact]
    public void TheLatestPurchasesSayWhatThePlayerSpends()
    {
        Start();
        Assert.Equal((-1, false), (Tracker.NumDaysLapsed(), Tracker.IsPayer()));
        foreach (var dollars in (float[])[1, 2, 3, 4, 5, 6]) Tracker.UpdatePurchaseData("gold_bundle", dollars, JXTime.CurrentUnix(), 1);
        Assert.Equal(("6,5,4,3,2", 4m, 21f, 3.5f), (Tracker.GetLastPurchases(), Tracker.getAvgOfLastPurchasesSpent(), Tracker.getTotalSpent(), Tracker.getAvgSpent()));
        Assert.Equal(("gold_bundle", ""), (Tracker.getLastTransactionItemCode(PurchaseCategory.HardCurrency), Tracker.getLastTransactionItemCode(PurchaseCategory.Bundle)));
        Tracker.UpdatePurchaseData("starterpack_x", -1, JXTime.CurrentUnix(), 1);
        Start();
        Assert.Equal(("6,5,4,3,2", 7u, "starterpack_x"), (Tracker.GetLastPurchases(), Tracker.getTotalTransactions(), Tracker.getLastTransactionItemCode(PurchaseCategory.Package)));
        Assert.Equal(0, Tracker.NumDaysLapsed());
    }

    [Fact]
    public void WhoHasntPaidForAMonthHasLapsed()
    {
        Start();
        WallClock.Provider = new FixedTime(); // so that 14 days are 14 days
        foreach (var days in (int[])[14, 29, 30, 61])
        {
            Tracker.CHEAT_SET_PURCHASE_DATA(5, JXTime.CurrentUnix() - days * Day, "", 1);
            Assert.Equal((days, days >= 30), (Tracker.NumDaysLapsed(), Tracker.IsLapsedPayer(30)));
        }
    }

    [Fact]
    public void ThePurseKeepsABook()
    {
        Start();
        var before = InventoryHelper.GetHardCurrencyOwned();
        JXInventoryManager.Instance!.Credit("gold", 5, "a present");
        Assert.True(JXInventoryManager.Instance.Debit("gold", 3, "a tool"));
        Save();
        Start();
        Assert.Equal(
            [("a tool", -3, before + 2), ("a present", 5, before + 5)],
            PurchaseLogManager.Instance!.PremiumRecords.Where(static record => record.Reason.StartsWith("a ")).OrderBy(static record => record.Delta)
                .Select(static record => (record.Reason, record.Delta, record.Result)));
    }

    [Theory]
    [InlineData("€1,99", "EUR", 2.5, "€2.50")]
    [InlineData("1,99 €", "EUR", 1234.5, "1,234.50 €")]
    [InlineData("Test 4.99", "XXX", 1.005, "Test 1.00")]
    [InlineData("₹ 99", "INR", 1.005, "₹ 1.00")]
    public void AnotherPriceIsWrittenAsTheShopWritesItsOwn(string shown, string currency, double value, string expected)
    {
        var item = new PurchasableItem(CatalogProduct.FromDictionary([]), new StoreProduct("x", "", "", shown, currency, 1));
        Assert.Equal(expected, JXInAppPurchaseUtilities.FormattedDisplayPrice((decimal)value, item));
    }
}
