using System.Collections;
using Orvane.Payments.IAP;

/// <summary>
/// The game's one door to what costs money. One purchase runs at a time; what becomes of it is told by the events. How paid goods reach the player
/// stands in the file on crediting.
/// </summary>
public partial class JXInAppPurchaseManager : Manager<JXInAppPurchaseManager>
{
    private const string ErrorType = "PURCHASE";

    private Offer? _offer;

    /// <summary>There is a shop, somebody is signed in, and the network is there. A second window keeps nothing, so it sells nothing either.</summary>
    public bool Initialized => !UserFolder.IsTaken && Purchaser != null && Packages.ServicesCommon?.Client is { HasUserAuth: true } && Packages.IsOnline;

    /// <summary>From the start of a purchase until anything is heard of one.</summary>
    public bool Purchasing { get; private set; }

    /// <summary>The player stands at the counter, and is thanked there.</summary>
    public bool IsAwaited { get; set; }

    /// <summary>The one that was begun last: of others something may be heard in between, hours after they were begun.</summary>
    public string? LastRequestId { get; private set; }
    public IReadOnlyDictionary<string, PurchasableItem>? PurchasableItemsById => FindOffer()?.ById;

    private static InAppPurchaserBase? Purchaser => Packages.InAppPurchase?.InAppPurchaser;

    /// <summary>True when the purchase has begun: then one of the events will tell how it ended. False, and nothing will come.</summary>
    public bool PurchaseItem(string? purchasableItemId)
    {
        if (Purchasing)
        {
            JXCrashReportingManager.LeaveBreadcrumb("Another purchase is going on, cannot purchase right now");
            Log($"JXInAppPurchaseManager::PurchaseItem: Cannot Start Purchase for item (another purchase in progress) : {purchasableItemId}");
            return false;
        }
        if (string.IsNullOrEmpty(purchasableItemId) || PurchasableItemsById?.GetValueOrDefault(purchasableItemId) is not { } item) return false;
        Purchasing = true;
        var message = $"JXInAppPurchaseManager::PurchaseItem: Starting Purchase for item: {purchasableItemId}";
        JXCrashReportingManager.LeaveBreadcrumb(message);
        Log(message);
        var request = new PurchaseRequest(item);
        LastRequestId = request.RequestId;
        Purchaser!.Purchase(request).Callback(ended =>
        {
            if (ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true }) return;
            var reason = ended.IsCompletedSuccessfully ? ended.Result.ErrorInfo?.Message : ended.Exception?.InnerException?.Message;
            MainThread.Post(() =>
            {
                if (this.Exists())
                    HandlePurchaseFailed(null, new PurchaseFailedEventArgs(
                        item.ProductId, Option<PurchaseRequestInfo>.Some(new PurchaseRequestInfo(request.RequestId, request.ReadOnlyMetadata, item)),
                        PurchaseFailedEventArgs.ErrorType.PurchaseError,
                        reason));
            });
        });
        return true;
    }

    /// <summary>By the store's name for each. Null when nobody could be asked: that says nothing about what the player has.</summary>
    public async Task<Dictionary<string, SubscriptionInfo>?> GetSubscriptionsInformation(bool active)
    {
        if (!Initialized) return null;
        var ended = await Purchaser!.GetUserSubscriptionsInformation(active).Ended();
        if (ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true }) return ended.Result.SuccessValue;
        JXCrashReportingManager.LeaveBreadcrumb("There was an exception while fetching subscription information");
        return null;
    }

    public void SubscriptionManualReclaim()
    {
        if (Initialized) Purchaser!.SubscriptionManualReclaim();
    }

    public void ResumeInAppPurchaser() => Purchaser?.OnResume();

    protected override void OnCreated()
    {
        base.OnCreated();
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXGameManager));
    }

    protected override void OnPause(bool isPaused)
    {
        if (!isPaused) ResumeInAppPurchaser();
    }

    protected override void OnDestroyed()
    {
        Purchasing = false;
        if (Purchaser is { } purchaser) Listen(purchaser, false);
    }

    /// <summary>Without the shop's own word on a price, nobody knows what something costs.</summary>
    private Offer? FindOffer()
    {
        if (!Initialized) return null;
        if (_offer?.Source != Purchaser!.PurchasableItems) _offer = new Offer(Purchaser.PurchasableItems);
        return _offer;
    }

    private static void Log(string message) => JXDebugLog.SplunkLog(message, ErrorType);

    private IEnumerator StartupInitializer()
    {
        JXGlobals.LogBootTimeTaken("JXInAppPurchaseManager->Startup");
        Packages.InitInAppPurchasePackage();
        if (Purchaser is not { } purchaser) yield break;
        Listen(purchaser, true);
        JXGlobals.LogBootTimeTaken("JXInAppPurchaseManager->End");
    }

    private void Listen(InAppPurchaserBase purchaser, bool begins)
    {
        if (begins)
        {
            purchaser.CatalogUpdated += HandleCatalogUpdated;
            purchaser.PurchaseCompleted += HandlePurchaseCompleted;
            purchaser.PurchaseCancelled += HandlePurchaseCancelled;
            purchaser.PurchaseFailed += HandlePurchaseFailed;
            purchaser.PurchaseWarningOccurred += HandlePurchaseWarning;
            purchaser.PurchasePending += HandlePurchasePending;
            purchaser.PurchasePendingApprovalOccurred += HandlePurchasePendingApproval;
            purchaser.PurchaseRestored += HandlePurchaseRestored;
        }
        else
        {
            purchaser.CatalogUpdated -= HandleCatalogUpdated;
            purchaser.PurchaseCompleted -= HandlePurchaseCompleted;
            purchaser.PurchaseCancelled -= HandlePurchaseCancelled;
            purchaser.PurchaseFailed -= HandlePurchaseFailed;
            purchaser.PurchaseWarningOccurred -= HandlePurchaseWarning;
            purchaser.PurchasePending -= HandlePurchasePending;
            purchaser.PurchasePendingApprovalOccurred -= HandlePurchasePendingApproval;
            purchaser.PurchaseRestored -= HandlePurchaseRestored;
        }
    }

    private sealed class Offer(IReadOnlyList<PurchasableItem> source)
    {
        public IReadOnlyList<PurchasableItem> Source { get; } = source;
        public IReadOnlyList<PurchasableItem> Items { get; } = [.. source.Where(static item => item is { StoreInfo: not null, PriceAmount: > 0 })];
        public IReadOnlyDictionary<string, PurchasableItem> ById => field ??= Items.ToDictionary(static item => item.Id!);
    }
}
