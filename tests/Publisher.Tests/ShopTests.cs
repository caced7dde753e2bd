using Xunit;

namespace Tests;

public class ShopTests : PublisherTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("shop").FullName;

    protected override string File => Path.Combine(_folder, "publisher.db");

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void APurchaseBelongsToOnePlayerAndIsAnsweredAlike()
    {
        var (_, one) = Register();
        var (_, other) = Register("another password");
        System.IO.File.WriteAllText(Path.Combine(_folder, "catalog.json"), """{"catalog":[{"product_id":"gold","name":"Gold","usd_amount":2}]}""");
        Assert.Equal([200, 200, 403], new[] { one, one, other }.Select(token => Validate(token)));
        Assert.Equal([428, 428, 428], [Validate(one, product: "silver"), Validate(one, "", "simulator"), Validate(one, store: "google_play")]);
        Assert.Single((JsonList)Read(Ask("GET", "iap/v3/transactions?page=1&per_page=100", null, one))["transaction_history"]);
        Assert.Empty((JsonList)Read(Ask("GET", "iap/v3/transactions?page=2&per_page=100", null, one))["transaction_history"]);

        Assert.Equal([false, true], new[] { one, Register("a third one").Token }.Select(MayBuy)); // one thing a day

        Assert.Equal(403, Validate(one, "T2", address: "10.0.0.5")); // it takes everybody's word, so it is closed to others
        System.IO.File.WriteAllText(Path.Combine(_folder, "shop.txt"), "open = 1\nmost a day = 2");
        Assert.Equal(200, Validate(one, "T2", address: "10.0.0.5"));

        System.IO.File.WriteAllText(Path.Combine(_folder, "catalog.json"), """{"catalog":[{"product_id":"""); // then it sells what the game knows
        var offer = Read(
            Ask("POST", "iap/v3/products", new JsonMap { ["product_ids"] = new JsonList { "marzelmatch.gold_a", "gold" } }, one, null, "10.0.0.5"));
        Assert.Equal("A purse of gold", ((JsonMap)Assert.Single((JsonList)offer["products"]))["name"]);

        bool MayBuy(string token) => !Read(Ask("POST", "iap/v3/transactions/initialize", new JsonMap(), token)).ContainsKey("screen_result");
        int Validate(string token, string id = "T", string store = "simulator", string product = "gold", string address = "") => Ask(
            "POST", "iap/v3/transactions",
            new JsonMap { ["transaction_identifier"] = id, ["product_id"] = product, ["device"] = new JsonMap { ["store"] = store } }, token, null,
            address).Status;
    }
}
