using Orvane.Core.JsonUtil;
using Orvane.Core.Util;
using Orvane.Payments.IAP;
using Orvane.Payments.IAP.Impl;
using Orvane.Qkit.Services.Common;
using Stage;
using Xunit;

namespace Tests;

public class PurchaseRecordTests : PurchaseTest
{
    private static readonly JsonMap _entry = new()
    {
        ["id"] = "member",
        ["product_id"] = "shop.member",
        ["name"] = "Member",
        ["usd_amount"] = 1234.5,
        ["type"] = "subscription",
        ["tags"] = new JsonList { "a", "b" },
        ["adjustments"] = new JsonMap { ["bonus"] = 5L, ["odd"] = "much" }, ["subscription"] = true,
        ["billing_period"] = new JsonMap
        {
            ["unit_of_time"] = "month",
            ["duration"] = 1,
            ["introductory_pricing"] = new JsonMap { ["unit_of_time"] = "Week", ["duration"] = 1, ["type"] = "Free_Trial", ["price"] = 0 },
        },
    };

    [Fact]
    public void AnItemReadsBackAsItWasKept()
    {
        var plain = new PurchasableItem(CatalogProduct.FromDictionary(_entry), null);
        Assert.Equal(("member", "$1,234.50", "USD", null), (plain.ProductCode, plain.DisplayPrice, plain.Currency, plain.Description));
        Assert.Equal([("bonus", 5L)], plain.Adjustments.Select(static pair => (pair.Key, pair.Value)));
        var priced = new PurchasableItem(plain.CatalogInfo!, new StoreProduct("shop.member", "Mitglied", "Alles", "4,99 X", "", 4.99m));
        foreach (var item in (PurchasableItem[])[plain, priced])
        {
            var text = Json.Serialize(item.ToDictionary());
            var read = PurchasableItem.FromDictionary((JsonMap?)Json.Deserialize(text))!;
            Assert.Equal(item, read);
            Assert.Equal(text, Json.Serialize(read.ToDictionary()));
        }
        Assert.NotEqual(plain, priced);
        Assert.Equal(("XXX", BillingPeriod.UnitOfTimeTypes.Month), (priced.Currency, priced.BillingPeriod!.UnitOfTime));
        Assert.Null(PurchasableItem.FromDictionary(new JsonMap { ["product_code"] = 5, ["product_id"] = "x" }));
        Assert.Null(PurchasableItem.FromDictionary(new JsonMap { ["id"] = "x" }));
    }

    [Theory]
    [InlineData("com.example.gems_100", "gems_100.example.com")]
    [InlineData("gems", "gems")]
    [InlineData("a.0123456789012345678901234567890123456789012345", "012345678901234567890123456789012345678901234")]
    public void AProductIsCountedUnderItsOwnName(string id, string expected) => Assert.Equal(expected, Transaction.GetSanitizedProductId(id));

    [Theory]
    [InlineData("", "0001-01-01T00:00:00")]
    [InlineData("2024-05-01T10:00:00Z", "2024-05-01T10:00:00")]
    public void ASubscriptionsDatesAreThisMachines(string text, string expected)
    {
        var subscription = SubscriptionInfo.FromDictionary(new JsonMap { ["expires_at"] = text, ["cancelled_at"] = null!, ["product_id"] = "x" });
        Assert.Equal(expected, (text == "" ? subscription.ExpiresAt : subscription.ExpiresAt.ToUniversalTime()).ToString("s"));
        Assert.Equal((DateTime.MinValue, -1), (subscription.CancelledAt, subscription.GameSkuId));
        Assert.Equal(subscription, SubscriptionInfo.FromDictionary(new JsonMap { ["product_id"] = "x" }));
    }

    [Fact]
    public void RequestsOnTheirWaySurviveTheProgram()
    {
        var (early, late, old) = (Request("a", -2), Request("a", -1), Request("a", -31 * 24));
        var first = Open();
        foreach (var request in (PassthroughData[])[early, late, old]) Assert.True(first.Add(request));
        Assert.True(first.Associate(early.PurchaseRequestId, "T"));
        Assert.True(first.Associate(late.PurchaseRequestId, "T")); // a transaction answers one request
        Assert.False(first.Remove("unknown"));

        var second = Open();
        Assert.Equal(late, second.FindByTransactionId("T").Value);
        Assert.Equal(late.StartTime, second.FindByTransactionId("T").Value!.StartTime);
        Assert.Equal([early, late], second.SelectMany(static (_, _) => true)); // nobody answers the old one any more
        File.WriteAllText(UserFolder.At("requests.json")!, "{\"associated\":{\"a\":\"T\"}}");
        Assert.Empty(Open().SelectMany(static (_, _) => true));

        static PassthroughDataRepository Open() => new(new FileIOService(), "requests");
        PassthroughData Request(string product, int hours) =>
            new(Guid.NewGuid().ToString(), product, Clock.AddHours(hours), new JsonMap { ["from"] = "test" }, new PurchasableItem(product));
    }

    [Fact]
    public void OlderRequestsAreTakenOverOnce()
    {
        var storage = new FileIOService();
        storage.SaveString(
            "old.json",
            """[{"request_id":"r","product_id":"p","start_time_8601":"2026-05-01T10:00:00.0000000Z","metadata":{},"transaction_id":"T"},{"request_id":"r"},5]""");
        var repository = new PassthroughDataRepository(storage, "requests", new PurchaseRequestLegacySerializer(storage, "old.json"));
        Assert.Equal(("p", false), (repository.FindByTransactionId("T").Value!.ProductId, storage.Exists("old.json")));
    }

    [Theory]
    [InlineData(Orvane.Payments.IAP.Environment.Production, "https://assets.example/catalog/7/GOOGLE_PLAY-hd.json")]
    [InlineData(Orvane.Payments.IAP.Environment.Smoke3, "https://assets.example/smoke/catalog/7/GOOGLE_PLAY-hd.json")]
    [InlineData(Orvane.Payments.IAP.Environment.Local, "https://127.0.0.1/iap/catalog/7/GOOGLE_PLAY-hd.json")]
    public void TheCatalogIsFetchedSafely(Orvane.Payments.IAP.Environment environment, string expected)
    {
        var settings = new InAppPurchaseSettings.Builder
        {
            OrvaneAppId = "7",
            GameSkuLabel = "hd",
            Environment = environment,
            StaticAssetsUrl = "http://assets.example"
        }
            .Build();
        Assert.Equal(expected, settings.CatalogUrl);
        Assert.Equal(("google_play", true), (settings.ActiveStoreName, settings.SendMetadataOnlyInInitialize));
    }

    [Fact]
    public void AShopKnowsAPlayerWithoutHisName()
    {
        var hash = InAppPurchaserUtil.ComputeUserHash(Player);
        Assert.Matches("^u-[0-9a-f]{40}$", hash);
        Assert.Equal(hash, InAppPurchaserUtil.ComputeUserHash(Player));
    }
}
