using Orvane.Core.OstelScriptHelper;

namespace Orvane.Payments.IAP.Impl;

/// <summary>
/// A shop that takes money. It never says itself what became of a purchase: it makes a record, and its <see cref="TransactionFactory"/> has that checked
/// and tells the purchaser.
/// </summary>
public abstract class StoreBase : IDisposable
{
    public abstract TransactionFactoryBase TransactionFactory { get; }

    /// <summary>Whether the shop can say what it is still working on.</summary>
    public abstract bool CanAccessInflightPurchases { get; }

    /// <summary>Tried again until it succeeds.</summary>
    public abstract Task<Result> Initialize();

    /// <summary>After each success: brings what was paid for and never fetched.</summary>
    public abstract bool PostInitialize();

    public abstract void Dispose();
    public abstract Task<FetchProductsResult> FetchProducts();
    public abstract Task<FetchStoreProductsResult> FetchStoreProducts(IEnumerable<string> productIds);
    public abstract Task<InAppPurchaseServiceResult> InitializePurchase(PurchaseRequest request);

    /// <summary>Ends when the shop has answered, whatever it said; unsuccessful only when it couldn't be asked.</summary>
    public abstract Task<Result> Purchase(PurchaseRequest request, AdditionalPurchaseParams? additionalParams);

    public Task<Result> Purchase(PurchaseRequest request) => Purchase(request, null);

    /// <summary>The player has what he paid for: the shop needn't bring it again.</summary>
    public abstract Task<Result> FinishPurchase(TransactionData transactionData);

    public abstract void SubscriptionManualReclaim();
    public abstract void RestorePurchases();
    public abstract bool IsPurchaseInflight(string productId);
    public abstract void PruneNonInflightPassthroughData();
    public abstract Task<QStoreDataResult> GetQStoreData();
    public abstract void OnResume();

    public abstract void OnInitializationCallback(PluginCallbackResult result);
    public abstract void OnGetProductsCallback(PluginCallbackResult result);

    /// <summary>Also for purchases that nobody here has begun.</summary>
    public abstract void OnPurchaseCallback(PluginCallbackResult result);

    public abstract void OnRestorePurchaseCallback(PluginCallbackResult result);
    public abstract void OnFinishPurchaseCallback(PluginCallbackResult result);
    public abstract void OnNativeLogCallback(PluginCallbackResult result);
    public abstract void OnGetUserDataCallback(PluginCallbackResult result);
}
