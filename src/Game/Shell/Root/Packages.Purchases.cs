using Orvane.Payments.IAP;
using Orvane.Qkit.Services.Common;

public abstract partial class Packages
{
    private const int PURCHASE_TIMEOUT_IN_SECONDS = 30;

    /// <summary>Buying for money. Null until its manager begins.</summary>
    public static InAppPurchasePackage? InAppPurchase { get; private set; }

    /// <summary>It is the test shop, which charges nothing.</summary>
    public static bool IsShopFree { get; private set; }

    /// <summary>Once for each time that the game is loaded.</summary>
    public static void InitInAppPurchasePackage()
    {
        if (Net == null || ServicesCommon == null || Preferences == null) return;
        InAppPurchase?.Dispose();
        var timeout = TimeSpan.FromSeconds(PURCHASE_TIMEOUT_IN_SECONDS);
        var settings = new TestShopSettings(new InAppPurchaseSettings.Builder
        {
            ClientSharedKey = ReadCatalogKey(),
            // Another server's shop has other prices, or is shut.
            CachedCatalogFilePath = UserFolder.At(Path.Combine("IAP", $"cachedCatalog{Uri.EscapeDataString(GameServer.Chosen)}.json")),
            GameVersion = JXPlugin.GetBundleVersion(),
            OrvaneAppId = OrvaneConstants.AppId,
            StaticAssetsUrl = OrvaneServicesUrls.Of(OrvaneServicesEnvironment.Production),
            ThreadDispatcher = MainThreadDispatcher,
            StoreInitTimeout = timeout,
            StoreFetchProductsTimeout = timeout,
            CatalogTimeout = timeout,
            SimulatorStoreController = new TestShopCounter(),
        });
        IsShopFree = settings.Store == Store.Simulator;
        InAppPurchase = new InAppPurchasePackage(Net, ServicesCommon, new CountedPurchases(), settings, Preferences, MainThreadDispatcher);
    }

    private static string? ReadCatalogKey()
    {
        var file = ContentFolder.At("IAP/key.txt");
        return File.Exists(file) ? File.ReadAllText(file).Trim() : null;
    }
}
