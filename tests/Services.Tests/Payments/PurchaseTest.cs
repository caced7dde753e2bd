using Orvane.Core.JsonUtil;
using Orvane.Core.OstelUtil;
using Orvane.Core.Util;
using Orvane.Payments.IAP;
using Orvane.Payments.IAP.Impl;
using Orvane.Qkit.Services.Common;
using Stage;

namespace Tests;

/// <summary>A player before the test shop, with everything in between as it is in the game, and a folder that outlives the program.</summary>
public abstract class PurchaseTest : TogetherTest
{
    protected const string Key = "a key";
    protected const string Gems = "shop.gems";

    private readonly string _folder;
    private ServiceClient? _player;

    protected PurchaseTest() : this(Directory.CreateTempSubdirectory("purchases").FullName)
    {
    }

    private PurchaseTest(string folder) : base(Path.Combine(folder, "publisher.db"))
    {
        _folder = folder;
        UserFolder.Path = folder;
        TimeUtil.OverrideCurrentDateTime(Clock);
        Publisher.Shop.Catalog = Sign(
            new JsonMap { ["product_code"] = "gems_a", ["product_id"] = Gems, ["name"] = "Gems", ["usd_amount"] = 4.99, ["type"] = "consumable" });
    }

    protected ServiceClient Player => _player ??= NewPlayer();
    protected List<string> Heard { get; } = [];
    protected TestShop Controller { get; } = new();

    public override void Dispose()
    {
        base.Dispose();
        UserFolder.Path = null;
        Directory.Delete(_folder, true);
    }

    protected static string Sign(params JsonMap[] products)
    {
        var catalog = new JsonList(products);
        return Json.Serialize(new JsonMap { ["catalog"] = catalog, ["digest"] = CatalogDigest.Of(catalog, Key), ["generatedTimestamp"] = 1_700_000_000 })!;
    }

    /// <summary>What the publisher's test shop does, in its own words.</summary>
    protected void TellShop(string line) => File.WriteAllText(Path.Combine(_folder, "shop.txt"), line);

    protected string Kept(string file) => File.ReadAllText(Path.Combine(_folder, file));

    /// <summary>As in a new process, with what the last one has written.</summary>
    protected InAppPurchaser NewPurchaser(ServiceClient? player = null, bool hears = true)
    {
        var settings = NewSettings(Store.Simulator);
        var catalog = new CatalogService(NewWebClient(), settings.CatalogUrl, settings.CatalogTimeout, Key, settings);
        player ??= Player;
        var purchaser = InAppPurchaser.CreateWithCatalogFromFile(
            catalog, new InAppPurchaseService(player, settings), new InAppPurchaseTracker(), settings,
            new FileCatalogSerializer(settings.CachedCatalogFilePath), new OstelPreferences(),
            settings.ThreadDispatcher, null, player, static _ => null);
        if (hears) Listen(purchaser);
        return purchaser;
    }

    protected InAppPurchaseSettings NewSettings(Store store) => new ShopSettings(store, new InAppPurchaseSettings.Builder
    {
        OrvaneAppId = "7", GameVersion = "1", ClientSharedKey = Key, StaticAssetsUrl = "http://localhost", ThreadDispatcher = new OstelThreadDispatcher(),
        SimulatorStoreController = Controller,
    });

    protected void Listen(InAppPurchaser purchaser)
    {
        purchaser.PurchaseCompleted += (_, args) => Heard.Add("paid " + args.PurchaseRequestInfo.Value?.PurchasableItem?.Id);
        purchaser.PurchaseFailed += (_, args) => Heard.Add("failed " + args.Error);
        purchaser.PurchaseCancelled += (_, _) => Heard.Add("cancelled");
        purchaser.PurchasePending += (_, _) => Heard.Add("pending");
        purchaser.PurchaseWarningOccurred += (_, _) => Heard.Add("warning");
        purchaser.PurchasePendingApprovalOccurred += (_, _) => Heard.Add("needs approval");
        purchaser.PurchaseRestored += (_, args) => Heard.Add("restored " + args.Restored);
    }

    protected static void Wait(double seconds = 1) => Tick((int)(seconds * 60));

    protected sealed class TestShop : SimulatorStoreControllerDefault
    {
        public SimulatorPurchaseConfig Answer { get; set; } = new(SimulatorPurchaseStatus.Success);

        public override Task<SimulatorPurchaseConfig> OnPurchase(PurchaseRequest request, AdditionalPurchaseParams? additionalParams) =>
            Task.FromResult(Answer);
    }

    private sealed class ShopSettings(Store store, InAppPurchaseSettings.Builder builder) : InAppPurchaseSettings(builder)
    {
        protected override Store DetermineStore() => store;
    }
}
