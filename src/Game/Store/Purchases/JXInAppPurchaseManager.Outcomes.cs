using Orvane.Payments.IAP;

/// <summary>What the game hears of purchases. Each outcome but a new catalog lets the next purchase begin.</summary>
public partial class JXInAppPurchaseManager
{
    public static event Action? CatalogUpdated;
    public static void RaiseCatalogUpdated() => CatalogUpdated.Tell();

    /// <summary>The player has what he paid for, and that is saved.</summary>
    public static event Action<PurchaseCompleteEventArgs>? PurchaseCompleted;
    public static void RaisePurchaseCompleted(PurchaseCompleteEventArgs args) => PurchaseCompleted.Tell(args);

    public static event Action<PurchaseCanceledEventArgs>? PurchaseCancelled;
    public static void RaisePurchaseCancelled(PurchaseCanceledEventArgs args) => PurchaseCancelled.Tell(args);

    public static event Action<PurchaseFailedEventArgs>? PurchaseFailed;
    public static void RaisePurchaseFailed(PurchaseFailedEventArgs args) => PurchaseFailed.Tell(args);

    /// <summary>A check of the purchase went wrong and is made again. It may take hours.</summary>
    public static event Action<PurchaseWarningEventArgs>? PurchaseWarningOccurred;
    public static void RaisePurchaseWarningOccurred(PurchaseWarningEventArgs args) => PurchaseWarningOccurred.Tell(args);

    /// <summary>The money is on its way, or the goods can't be kept yet: they come later, by themselves.</summary>
    public static event Action<PurchasePendingEventArgs>? PurchasePending;
    public static void RaisePurchasePending(PurchasePendingEventArgs args) => PurchasePending.Tell(args);

    public static event Action<PurchasePendingApprovalEventArgs>? PurchasePendingApprovalOccurred;
    public static void RaisePurchasePendingApprovalOccurred(PurchasePendingApprovalEventArgs args) => PurchasePendingApprovalOccurred.Tell(args);

    public static event Action<PurchaseRestoredEventArgs>? PurchaseRestored;
    public static void RaisePurchaseRestored(PurchaseRestoredEventArgs args) => PurchaseRestored.Tell(args);

    private static void HandleCatalogUpdated(object? sender, CatalogEventArgs args) => RaiseCatalogUpdated();

    private void HandlePurchaseCancelled(object? sender, PurchaseCanceledEventArgs args)
    {
        Purchasing = false;
        RaisePurchaseCancelled(args);
        Log($"PURCHASE MANAGER: purchase cancelled for {args.ProductId}");
    }

    private void HandlePurchaseFailed(object? sender, PurchaseFailedEventArgs args)
    {
        Purchasing = false;
        RaisePurchaseFailed(args);
        Log($"PURCHASE MANAGER: purchase failed for {args.ProductId} :  Error: {args.Error} Message: {args.ErrorMessage} ");
    }

    private void HandlePurchaseWarning(object? sender, PurchaseWarningEventArgs args)
    {
        Purchasing = false;
        RaisePurchaseWarningOccurred(args);
        Log($"PURCHASE MANAGER: purchase warning for {args.ProductId}");
    }

    private void HandlePurchasePending(object? sender, PurchasePendingEventArgs args)
    {
        Purchasing = false;
        RaisePurchasePending(args);
        Log($"PURCHASE MANAGER: purchase on its way for {args.ProductId}");
    }

    private void HandlePurchasePendingApproval(object? sender, PurchasePendingApprovalEventArgs args)
    {
        Purchasing = false;
        RaisePurchasePendingApprovalOccurred(args);
        Log($"PURCHASE MANAGER: purchase pending for {args.ProductId}");
    }

    private void HandlePurchaseRestored(object? sender, PurchaseRestoredEventArgs args)
    {
        Purchasing = false;
        JXCrashReportingManager.LeaveBreadcrumb("Purchase Restored");
        RaisePurchaseRestored(args);
        JXCrashReportingManager.LeaveBreadcrumb("JXInAppPurchaseManager::HandleOnPurchaseRestored: Restored purchase");
    }
}
