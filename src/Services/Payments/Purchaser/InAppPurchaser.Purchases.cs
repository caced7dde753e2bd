/*
 * Takes a purchase from the request to the store. Purchase checks the request, calls the store's
 * InitializePurchase and stops if the answer refuses it; PurchaseInternal then waits for the
 * store, and PurchaseAtStore records the request and hands it over. Failures go back in two ways:
 * a bad call or a disposed purchaser returns an error, while a refused purchase, a store that
 * didn't open or a purchase already under way raises the failure event through Fail and returns
 * success.
 */
namespace Orvane.Payments.IAP.Impl;

public sealed partial class InAppPurchaser
{
    private const string NotInitialized = "InAppPurchaser was not initialized";
    private const string UserHashingDisabled = "UserHashingDisabled";

    public override async Task<Result> Purchase(PurchaseRequest purchaseRequest)
    {
        if (_storeInitTaskCompletionSource == null) return Result.Error(null, NotInitialized);
        var checks = new MultiPreconditions();
        // The fields are checked only when there is a request, since reading them from null would
        // throw.
        if (checks.NotNull(purchaseRequest, "purchaseRequest"))
        {
            checks.NotNullOrEmpty(purchaseRequest.ProductId, "productId");
            checks.NotNullOrEmpty(purchaseRequest.RequestId, "requestId");
        }
        checks.NotNull(_inAppPurchaseService, "inAppPurchaseService");
        checks.False(_isDisposed, "isDisposed");
        if (!checks.IsSuccessful) return Result.Error(null, checks.ErrorMessage);
        // An item set by the caller stays. A product id that isn't in the list leaves null here,
        // and the purchase goes on.
        purchaseRequest.PurchasableItem ??= PurchasableItemsByProductId.GetValueOrDefault(purchaseRequest.ProductId!);
        var product = Transaction.GetSanitizedProductId(purchaseRequest.ProductId);
        _tracker.Track(purchaseRequest.RequestId, "purchase", "initiated", product, _settings.GameVersion);
        Track("purchase", "initiated_detail", product, purchaseRequest.RequestId);
        var ended = await Store.InitializePurchase(purchaseRequest).Ended();
        var answer = ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true } ? ended.Result.Response : null;
        // Only the boolean true under "success" counts as passed: a screen_result with false is
        // refused, and so is one with the text "true", while an answer without screen_result
        // isn't.
        if (IsRejected(answer, "screen_result"))
            return Reject(TransactionData.FailedData.ErrorType.RiskScreenFailed, "Risk rejected transactions", "risk_rejected");
        if (!HasCardVendor(answer) && IsRejected(answer, "auth_result"))
            return Reject(TransactionData.FailedData.ErrorType.PrePurchaseAuthFailed, "Pre-Purchase Unauthorized", "pre_purchase_unauthorized");
        // Dispose may have come during the await above.
        if (_isDisposed) return Closed();
        // Result is read only after the task has succeeded, as it would throw otherwise. Without a
        // url the one already in the request stays.
        if (ended.IsCompletedSuccessfully && InAppPurchaserUtil.GetProductUrl(ended.Result) is { } url) purchaseRequest.ProductUrl = url;
        return await PurchaseInternal(purchaseRequest, answer).InPlace();

        // Tracks both refusals as the same event and tells them apart by the reason.
        Result Reject(TransactionData.FailedData.ErrorType error, string message, string reason)
        {
            _tracker.Track(purchaseRequest.RequestId, "purchase", "risk_rejected", product, reason);
            return Fail(purchaseRequest, error, message);
        }
    }

    /// <summary>Whether the service has checked the purchase under this key and refused it. Without such a check there is nothing to refuse.</summary>
    private static bool IsRejected(JsonMap? answer, string key) =>
        answer != null && CollectionsUtil.GetDictionary(answer, key) is { } opinion && CollectionsUtil.GetObject(opinion, "success") is not true;

    /// <summary>Whether a card will be charged: then its own vendor checks it, and the service's check doesn't count.</summary>
    private static bool HasCardVendor(JsonMap? answer) => answer != null && CollectionsUtil.GetListOrDefault<JsonMap>(answer, PurchaseConstants.VENDORS_KEY)
        .Exists(static vendor => CollectionsUtil.GetString(vendor, VendorConstants.NAME_KEY) is DirectPayVendor.Braintree or DirectPayVendor.Stripe);

    private async Task<Result> PurchaseInternal(PurchaseRequest request, JsonMap? answer)
    {
        // The same condition as in Initialize: with a service client but no signed-in user, the
        // store isn't to be opened yet. Otherwise a player who wants to buy shouldn't sit out the
        // delay between two tries.
        if (_serviceClient == null || _serviceClient.HasUserAuth) _storeInitRetryer.ForceRetryNow();
        return await WaitForStore().InPlace() switch
        {
            StoreWait.Ready => await PurchaseAtStore(request, answer).InPlace(),
            StoreWait.TimedOut => Fail(request, TransactionData.FailedData.ErrorType.NotInitialized, "Store init timed out."),
            _ => Fail(request, TransactionData.FailedData.ErrorType.NotInitialized, "Store failed to initialize."),
        };
    }

    /// <summary>The purchaser is disposed: nothing is bought any more, since nobody would hear what became of it.</summary>
    private static Result Closed() => Result.Error(null, "The shop was closed before anything was paid.");

    private Task<Result> PurchaseAtStore(PurchaseRequest request, JsonMap? answer)
    {
        // The wait for the store can last up to StoreInitTimeout, so disposal is asked about once
        // more.
        if (_isDisposed) return Task.FromResult(Closed());
        var product = Transaction.GetSanitizedProductId(request.ProductId);
        if (Store.CanAccessInflightPurchases)
        {
            if (Store.IsPurchaseInflight(request.ProductId!))
            {
                // Only for tracking: looks up which earlier request holds the product. The new
                // request is turned down whether or not a record is found.
                var known = _passthroughDataRepository.Select((data, transaction) => transaction.IsSet && data.ProductId == request.ProductId);
                _tracker.Track(request.RequestId, "purchase", "synchronized", product, known.Value?.PurchaseRequestId ?? "unknown_purchase_request");
                return Task.FromResult(
                    Fail(request, TransactionData.FailedData.ErrorType.PurchaseAlreadyInProgress, "Found an existing purchase request in progress."));
            }
            // Has to come before the Add below: the new request isn't in flight yet, so its own
            // record would be pruned with the old ones.
            Store.PruneNonInflightPassthroughData();
        }
        // Recorded before the store is called, so that the record is there by the time the store
        // reports on the purchase.
        _passthroughDataRepository.Add(TransactionFactoryBase.CreatePassthroughData(request).Value!);
        var userHash = _settings.DetectIrregularActivity ? InAppPurchaserUtil.ComputeUserHash(_serviceClient) : null;
        // The tracker gets UserHashingDisabled whenever there is no hash, while the store gets
        // null.
        _tracker.Track(request.RequestId, "purchase", "store_purchase_started", product, "", userHash ?? UserHashingDisabled);
        return Store.Purchase(request, new AdditionalPurchaseParams(userHash, answer ?? []));
    }

    /// <summary>Told by its event, so the call itself is no failure.</summary>
    private Result Fail(PurchaseRequest request, TransactionData.FailedData.ErrorType error, string message)
    {
        // The data is made afresh from the request, since a purchase refused before
        // PurchaseAtStore has no record in the repository.
        OnPurchaseFailedEvent(_transactionFactory.CreateFailed(request.ProductId, error, message), TransactionFactoryBase.CreatePassthroughData(request));
        return Result.Success();
    }
}
