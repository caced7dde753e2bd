using Orvane.Payments.IAP.Impl;

namespace Orvane.Payments.IAP;

/// <summary>
/// Through whom the game buys. What becomes of a purchase is told by the events; the stores report it through <c>On...Event</c>.
/// </summary>
public abstract class InAppPurchaserBase : IDisposable
{
    public virtual event EventHandler<CatalogEventArgs>? CatalogUpdated;
    public abstract event EventHandler<PurchaseWarningEventArgs>? PurchaseWarningOccurred;

    /// <summary>Told at least once for each purchase, until <see cref="FinishTransaction"/>: credit a request once only.</summary>
    public abstract event EventHandler<PurchaseCompleteEventArgs>? PurchaseCompleted;

    public abstract event EventHandler<PurchaseFailedEventArgs>? PurchaseFailed;
    public abstract event EventHandler<PurchaseCanceledEventArgs>? PurchaseCancelled;
    public abstract event EventHandler<PurchasePendingEventArgs>? PurchasePending;
    public abstract event EventHandler<PurchaseRestoredEventArgs>? PurchaseRestored;
    public abstract event EventHandler<PurchasePendingApprovalEventArgs>? PurchasePendingApprovalOccurred;

    public string? WebCurrency { get; protected set; }
    public string? WebLocale { get; protected set; }

    /// <summary>A new catalog brings a new list; this one is never changed.</summary>
    public abstract IReadOnlyList<PurchasableItem> PurchasableItems { get; protected set; }

    public abstract IReadOnlyDictionary<string, PurchasableItem> PurchasableItemsById { get; }
    public abstract IReadOnlyDictionary<string, PurchasableItem> PurchasableItemsByProductCode { get; protected set; }
    public abstract IReadOnlyDictionary<string, PurchasableItem> PurchasableItemsByProductId { get; protected set; }

    /// <summary>None until the service has answered.</summary>
    public abstract IReadOnlyDictionary<string, object>? SubscriptionIntroductoryPricingEligibility { get; protected set; }

    public abstract string SessionId { get; protected set; }
    public virtual DateTime CatalogTimestamp { get; protected set; }

    public abstract void Dispose();

    /// <summary>The player is back in the game.</summary>
    public abstract void OnResume();

    public abstract Task<Result> Initialize();
    public abstract Task<FetchProductsResult> FetchProducts();

    /// <summary>Unsuccessful when the purchase couldn't even begin; then no event tells of it.</summary>
    public abstract Task<Result> Purchase(PurchaseRequest purchaseRequest);

    public abstract Task<FetchTransactionHistoryResult> FetchTransactionHistory(TransactionHistoryRequest request);

    /// <summary>The player has what he paid for.</summary>
    public abstract Task<Result> FinishTransaction(string transactionId);

    public abstract Task<FetchProductsResult> UpdateWebCurrency(string currency);
    public abstract Task<FetchProductsResult> UpdateWebLocale(string locale);
    public abstract DiagnosticInfo GetDiagnosticInfo();

    /// <summary>Fills in <see cref="SubscriptionIntroductoryPricingEligibility"/>.</summary>
    public abstract void GetSubscriptionIntroductoryPricingEligibility();

    /// <summary>The keys are the store's names for the products.</summary>
    public abstract Task<Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>> GetUserSubscriptionsInformation(bool active);

    public abstract void SubscriptionManualReclaim();

    /// <summary>The way to the publisher's shop on the web.</summary>
    /// <param name="deepLinkUri">What has led the player here; empty when only his country and currency are asked for.</param>
    public abstract Task<QStoreDataResult> GetQStoreData(string? deepLinkUri);

    public abstract void RestorePurchases();

    public abstract void OnPurchaseWarningEvent(TransactionData transactionData, Option<PassthroughData> passthroughData, string message);
    public abstract void OnPurchaseCompletedEvent(TransactionData transactionData, Option<PassthroughData> passthroughData);
    public abstract void OnPurchaseCancelledEvent(TransactionData transactionData, Option<PassthroughData> passthroughData);
    public abstract void OnPurchaseFailedEvent(TransactionData transactionData, Option<PassthroughData> passthroughData);
    public abstract void OnPurchasePendingApprovalEvent(TransactionData transactionData, Option<PassthroughData> passthroughData);
    public abstract void OnPurchasePendingEvent(TransactionData transactionData, Option<PassthroughData> passthroughData, bool willComplete);
    public abstract void OnPurchaseRestoredEvent(bool status, IReadOnlyList<PurchaseRestored>? restoredProductIds);

    protected void RaiseCatalogUpdated(CatalogEventArgs arguments) => CatalogUpdated.Tell(this, arguments);
}
