/*
 * Receives what the payment page reports and carries a card payment to its end. OnPurchaseCallback
 * first releases whoever waits for the page, then charges in the background through the purchase
 * service, with retries. The service's answer is told to the page first and then, as completed,
 * pending or failed, to the purchaser; if the bank wants proof of identity, only the page hears of
 * it. Cancelled payments, the deletion of saved cards and the page's log counts have callbacks of
 * their own.
 */
using Orvane.Core.OstelScriptHelper;

namespace Orvane.Payments.IAP.Impl;

public sealed partial class StripeStore
{
    /// <summary>
    /// This list and its order differ from those of GetCallbacksInString: the page finds each
    /// callback by its place, so a new one must be matched there. The ids are registered on the
    /// first call and reused afterwards.
    /// </summary>
    private string InitializePluginCallbacks()
    {
        Action<PluginCallbackResult>[] callbacks =
            [OnInitializationCallback, OnNativeLogCallback, OnPurchaseCallback, OnPaymentCancelledCallback, OnDeleteSavedCardRequested, OnLogCountCallback];
        return _callbacks ??= string.Join('|',
            callbacks.Select(static callback => PluginCallbackBridge.RegisterPluginCallback(callback, keepRegisteredOnCallback: true)));
    }

    public override void OnInitializationCallback(PluginCallbackResult result)
    {
        // An empty error means success. If the timeout has already completed the source, this
        // answer changes nothing.
        if (Preconditions.NotNull(result, "result"))
            _storeInitializationTaskCompletionSource?.TrySetResult(string.IsNullOrEmpty(result.Error) ? Result.Success() : Result.Error(null, result.Error));
    }

    /// <summary>The player has given his card: now it is charged.</summary>
    public override void OnPurchaseCallback(PluginCallbackResult result)
    {
        if (!Preconditions.NotNull(result, "PluginCallbackResult cannot be null for OnPurchaseCallback")) return;
        // An answer that can't be read counts as an empty map, which makes both ids empty texts.
        var data = GetMergedDataErrorDictionary(result) ?? [];
        var (requestId, productId) = (CollectionsUtil.GetString(data, "requestId", ""), CollectionsUtil.GetString(data, "productId", ""));
        var passthrough = PassthroughDataRepository.FindByPurchaseRequestId(requestId);
        tracker.Track(requestId, "purchase", "purchase_callback", productId, "complete", inAppPurchaser.SessionId);
        // This record serves only to end the waiting purchase task and goes no further. Pending is
        // one of the states that CheckAndCompletePurchaseTask accepts, and it fits: the card is
        // given but not yet charged.
        CheckAndCompletePurchaseTask(new TransactionData(productId, Transaction.TransactionState.Pending, null, null));
        tracker.Track(requestId, "purchase", "validation_started", productId);
        // Not awaited: the outcome reaches the game through the purchaser's events, and what
        // throws on the way is logged.
        Charge(data, requestId, productId, passthrough).LogIfAnyErrors(_logger, nameof(OnPurchaseCallback));
    }

    public override void OnGetProductsCallback(PluginCallbackResult result)
    {
    }

    public override void OnRestorePurchaseCallback(PluginCallbackResult result)
    {
    }

    public override void OnFinishPurchaseCallback(PluginCallbackResult result)
    {
    }

    private void OnPaymentCancelledCallback(PluginCallbackResult result)
    {
        if (!Preconditions.NotNull(result, "PluginCallbackResult cannot be null for OnPaymentCancelledCallback")) return;
        var requestId = CollectionsUtil.GetString(GetMergedDataErrorDictionary(result) ?? [], "requestId", "");
        var passthrough = PassthroughDataRepository.FindByPurchaseRequestId(requestId);
        // The product is taken from the remembered request, not from the page's answer. For an
        // unknown request it is empty.
        var record = _transactionFactory.CreateCancelled(passthrough.Value?.ProductId ?? "");
        CheckAndCompletePurchaseTask(record);
        tracker.Track(requestId, "purchase", "purchase_callback", record.ProductId, "directpay_store", "cancel");
        inAppPurchaser.OnPurchaseCancelledEvent(record, passthrough);
    }

    private void OnDeleteSavedCardRequested(PluginCallbackResult result)
    {
        if (!Preconditions.NotNull(result, "PluginCallbackResult cannot be null for OnDeleteSavedCardRequested"))
        {
            // The page is answered even here, so that it doesn't wait for the deletion.
            _storeAdapter.DeleteCardCallback(null);
            return;
        }
        DeleteCards(CollectionsUtil.GetListOrDefault<string>(GetMergedDataErrorDictionary(result) ?? [], "cardsToDelete"))
            .LogIfAnyErrors(_logger, nameof(OnDeleteSavedCardRequested));
    }

    private async Task DeleteCards(List<string> cards)
    {
        var ended = await inAppPurchaseService.DeleteSavedCard(cards).Ended();
        // The page gets the value from the service's result, or null if the call threw or was
        // cancelled.
        _storeAdapter.DeleteCardCallback(ended.IsCompletedSuccessfully ? ended.Result.Value : null);
    }

    private void OnLogCountCallback(PluginCallbackResult result)
    {
        if (!Preconditions.NotNull(result, "PluginCallbackResult cannot be null for OnLogCountCallback")
            || GetMergedDataErrorDictionary(result) is not { } count)
            return;
        var taxonomy = CollectionsUtil.GetDictionaryOrDefault(count, "taxonomy");
        // The five names are read in this fixed order, since LogCount gets them as a plain list in
        // which only the place tells them apart.
        tracker.LogCount(
            CollectionsUtil.GetString(count, "counter", ""), CollectionsUtil.GetString(count, "attribute"), CollectionsUtil.GetNullableLong(count, "value"),
            [.. ((string[])["kingdom", "phylum", "class", "family", "genus"]).Select(key => CollectionsUtil.GetString(taxonomy, key))]);
    }

    private async Task Charge(JsonMap data, string requestId, string productId, Option<PassthroughData> passthrough)
    {
        var settings = inAppPurchaseSettings;
        // Every try sends the same request id and card data.
        var ended = await new RetryHelper<Result<MakeWebPurchaseResult, ErrorInfo>>(
            () => MakeWebPurchase(data, requestId, productId, passthrough), settings.MakeWebPurchaseMaxRetries, settings.MakeWebPurchaseInitialDelay,
            settings.MakeWebPurchaseRetryIntervalMultiplier, settings.MakeWebPurchaseMaxRetryDelay, _logger, settings.ThreadDispatcher).RunTask().Ended();
        if (ended.IsCompletedSuccessfully)
        {
            HandlePurchaseResponse(ended.Result, productId, requestId, passthrough);
            return;
        }
        // Reached only when the last try threw or was cancelled; an unsuccessful answer goes
        // through HandlePurchaseResponse above.
        tracker.Track(requestId, "save_transaction", "canceled", productId, "validate_transaction_canceled");
        Fail(productId, "Internal IAP error: Stripe purchase request failed. Exception or Cancelled.", null, passthrough);
    }

    private async Task<Result<MakeWebPurchaseResult, ErrorInfo>> MakeWebPurchase(
        JsonMap data, string requestId, string productId, Option<PassthroughData> passthrough)
    {
        var ended = await inAppPurchaseService.MakeWebPurchase(
            CollectionsUtil.GetString(data, "id", ""), CollectionsUtil.GetString(data, "email"), requestId, productId,
            CollectionsUtil.GetBool(data, "isUsingSavedCard"),
            CollectionsUtil.GetBool(data, "shouldSaveCard"), CollectionsUtil.GetString(data, "vendor", ""),
            passthrough.Value is { } request ? new JsonMap(request.Metadata) : null)
            .Ended();
        // Tracked for each try, so three failed tries leave three entries for one purchase.
        if (!ended.IsCompletedSuccessfully) tracker.Track(requestId, "save_transaction", "canceled", productId, "validate_transaction_canceled");
        else if (!ended.Result.PeekSuccessful) tracker.Track(requestId, "save_transaction", "failed", productId, ended.Result.ErrorInfo?.Message);
        // Awaiting the finished task again throws its exception once more, so that the retry
        // helper learns of the failure after it has been tracked.
        return await ended.InPlace();
    }

    private void HandlePurchaseResponse(
        Result<MakeWebPurchaseResult, ErrorInfo> result, string productId, string requestId, Option<PassthroughData> passthrough)
    {
        // A true "status" is asked first, and only then whether the purchase is under review. A
        // successful call without it is either a demand for proof or a failure.
        if (result.IsSuccessful && CollectionsUtil.GetBool(result.SuccessValue.Response, "status"))
        {
            var transaction = CollectionsUtil.GetString(
                CollectionsUtil.GetDictionaryOrDefault(result.SuccessValue.Response, "transaction"), "transaction_identifier", "");
            var date = InAppPurchaseServiceBase.FormatDateTime(TimeUtil.CurrentDateTime);
            tracker.LogCount(requestId, passthrough.Value?.MillsecondsSinceStartTime, ["purchase", "validation_success", productId]);
            // The empty secret tells the page that nothing is left to prove and it is done.
            _storeAdapter.HandlePurchaseResponse("");
            // Under review the player hasn't got his purchase yet, so it is announced as pending
            // and not as completed.
            if (result.SuccessValue.StatusCode == MakeWebPurchaseResult.ReviewState)
                inAppPurchaser.OnPurchasePendingEvent(_transactionFactory.CreatePending(productId, transaction, "", date), passthrough, false);
            else inAppPurchaser.OnPurchaseCompletedEvent(_transactionFactory.CreateComplete(productId, transaction, null, date), passthrough);
        }
        else if (result.IsSuccessful && result.SuccessValue.StatusCode == MakeWebPurchaseResult.RequiresAuthAction)
        {
            // With the secret the page can have the player prove who he is. The purchaser gets no
            // event here, because the outcome is still open.
            _storeAdapter.HandlePurchaseResponse(CollectionsUtil.GetString(result.SuccessValue.Response, "payment_intent_client_secret", ""));
        }
        else
        {
            tracker.Track(requestId, "purchase", "validation_failed", productId);
            Fail(
                productId, $"Internal IAP error: Stripe purchase request failed. Error details: {result.ErrorInfo?.InnerError ?? result.ErrorInfo}",
                "", passthrough);
        }
    }

    /// <summary>
    /// Tells the page before the purchaser, as on success. The answer is null after an exception or
    /// cancellation and empty after a refusal; neither carries a secret, so the page asks for no
    /// proof.
    /// </summary>
    private void Fail(string productId, string message, string? answer, Option<PassthroughData> passthrough)
    {
        _storeAdapter.HandlePurchaseResponse(answer);
        inAppPurchaser.OnPurchaseFailedEvent(
            _transactionFactory.CreateFailed(productId, TransactionData.FailedData.ErrorType.StripePurchaseFailed, message), passthrough);
    }
}
