/*
 * Receives the outcomes of purchases, passes them to the game as events and counts them with the
 * tracker. A completed purchase is first kept in _transactionsPendingCompletion, and one retried
 * task, _completion, raises PurchaseCompleted for all that is kept there once somebody listens.
 * The game answers with FinishTransaction, which lets the store finish and only then drops the
 * entry and its passthrough data. Until then each new completion run tells of the entry again, so
 * listeners have to cope with repeats.
 */
namespace Orvane.Payments.IAP.Impl;

public sealed partial class InAppPurchaser
{
    /// <summary>
    /// Keyed by transaction id. OnPurchaseCompletedEvent adds entries, and only a successful
    /// FinishTransaction removes them.
    /// </summary>
    private readonly Dictionary<string, (TransactionData Data, Option<PassthroughData> Passthrough)> _transactionsPendingCompletion = [];
    /// <summary>
    /// The latest completion run. While it is unfinished no second one is started.
    /// </summary>
    private Task<Result>? _completion;

    public override event EventHandler<PurchaseWarningEventArgs>? PurchaseWarningOccurred;
    public override event EventHandler<PurchaseCompleteEventArgs>? PurchaseCompleted;
    public override event EventHandler<PurchaseFailedEventArgs>? PurchaseFailed;
    public override event EventHandler<PurchaseCanceledEventArgs>? PurchaseCancelled;
    public override event EventHandler<PurchasePendingEventArgs>? PurchasePending;
    public override event EventHandler<PurchaseRestoredEventArgs>? PurchaseRestored;
    public override event EventHandler<PurchasePendingApprovalEventArgs>? PurchasePendingApprovalOccurred;

    public override void OnPurchaseCompletedEvent(TransactionData transactionData, Option<PassthroughData> passthroughData)
    {
        if (!HasPurchase(transactionData)) return;
        // The id becomes the dictionary's key, so it must not be null.
        var id = transactionData.Purchase.Value!.TransactionId!;
        // Stored before the task is looked at, because a run that is already waiting finds the
        // purchase only here. Assigning by key lets a transaction reported twice replace its
        // entry, where Add would throw.
        _transactionsPendingCompletion[id] = (transactionData, passthroughData);
        // True when there has been no run yet or the last one has ended. If purchases A and B
        // arrive while nobody listens, A starts the run, B is only stored, and the run later tells
        // of both.
        if (_completion is not { IsCompleted: false }) // one that waits for somebody to listen tells of this, too
        {
            // CompleteTransaction gives an error as long as nobody listens, and that is what makes
            // the helper try again. If the tries run out, the entries stay, and the next completed
            // purchase starts a new run.
            _completion = new RetryHelper<Result>(
                CompleteTransaction, _settings.CompleteTransactionMaxRetries, _settings.CompleteTransactionRetryInitialDelay,
                _settings.CompleteTransactionRetryIntervalMultiplier,
                _settings.CompleteTransactionMaxRetryDelay, _logger, _settings.ThreadDispatcher).RunTask().LogIfAnyErrors(_logger, nameof(CompleteTransaction));
        }
        // Counts the queueing only; CompleteTransaction counts "completed" when the game is told.
        _tracker.Track(IdOf(passthroughData), "purchase", "complete_queued", transactionData.SanitizedProductId, SessionId, id);
    }

    public override void OnPurchaseFailedEvent(TransactionData transactionData, Option<PassthroughData> passthroughData)
    {
        // Covers both a null transaction and one without failure details.
        if (!Preconditions.NotNull(transactionData?.Failed.Value, "transactionData.Failed")) return;
        var failure = transactionData!.Failed.Value!;
        EventsUtil.SafeInvoke(PurchaseFailed, _logger, this,
            new PurchaseFailedEventArgs(transactionData.ProductId, InfoOf(passthroughData), failure.EventArgErrorType, failure.ErrorMessage));
        // Not awaited: the game has already heard of the failure, and trouble in telling the
        // service only reaches the log.
        _inAppPurchaseService.FailedTransaction(transactionData, passthroughData).LogIfAnyErrors(_logger, nameof(_inAppPurchaseService.FailedTransaction));
        _tracker.Track(IdOf(passthroughData), "purchase", "failed", transactionData.SanitizedProductId, failure.Error.ToString(), failure.ErrorMessage);
    }

    public override void OnPurchaseCancelledEvent(TransactionData transactionData, Option<PassthroughData> passthroughData)
    {
        if (!Preconditions.NotNull(transactionData, "transactionData")) return;
        EventsUtil.SafeInvoke(PurchaseCancelled, _logger, this, new PurchaseCanceledEventArgs(transactionData.ProductId, InfoOf(passthroughData)));
        // Drops the stored request data, as this request ends here. The tracking below still has
        // its id, because it reads the argument and not the repository.
        Forget(passthroughData);
        _tracker.Track(IdOf(passthroughData), "purchase", "cancelled", transactionData.SanitizedProductId);
    }

    /// <summary>
    /// The purchase isn't kept for completion here, so FinishTransaction doesn't know it until
    /// OnPurchaseCompletedEvent has been called for it.
    /// </summary>
    public override void OnPurchasePendingEvent(TransactionData transactionData, Option<PassthroughData> passthroughData, bool willComplete)
    {
        if (!HasPurchase(transactionData)) return;
        var purchase = transactionData.Purchase.Value!;
        EventsUtil.SafeInvoke(PurchasePending, _logger, this, new PurchasePendingEventArgs(
            transactionData.ProductId, InfoOf(passthroughData), purchase.TransactionId, purchase.ReceiptData, purchase.Date,
            purchase.GooglePlay.Value?.Signature, willComplete));
        _tracker.Track(IdOf(passthroughData), "purchase", "pending", transactionData.SanitizedProductId, SessionId, purchase.TransactionId);
    }

    public override void OnPurchasePendingApprovalEvent(TransactionData transactionData, Option<PassthroughData> passthroughData)
    {
        if (!HasPurchase(transactionData)) return;
        var purchase = transactionData.Purchase.Value!;
        // The signature is null for a purchase without a Google Play part.
        EventsUtil.SafeInvoke(PurchasePendingApprovalOccurred, _logger, this, new PurchasePendingApprovalEventArgs(
            transactionData.ProductId, InfoOf(passthroughData), purchase.TransactionId, purchase.ReceiptData, purchase.Date,
            purchase.GooglePlay.Value?.Signature));
        _tracker.Track(IdOf(passthroughData), "purchase", "pending_approval", transactionData.SanitizedProductId, SessionId, purchase.TransactionId);
    }

    public override void OnPurchaseWarningEvent(TransactionData transactionData, Option<PassthroughData> passthroughData, string message)
    {
        if (!Preconditions.NotNull(transactionData, "transactionData")) return;
        EventsUtil.SafeInvoke(PurchaseWarningOccurred, _logger, this, new PurchaseWarningEventArgs(transactionData.ProductId, InfoOf(passthroughData)));
        // The message goes to the tracker only; the event carries product and request.
        _tracker.Track(IdOf(passthroughData), "purchase", "warning", transactionData.SanitizedProductId, message);
    }

    /// <summary>
    /// The list may be null, as it is when RestoreAtStore finds the store not ready.
    /// </summary>
    public override void OnPurchaseRestoredEvent(bool status, IReadOnlyList<PurchaseRestored>? restoredProductIds)
    {
        EventsUtil.SafeInvoke(PurchaseRestored, _logger, this, new PurchaseRestoredEventArgs(status, restoredProductIds));
        _tracker.Track(null, "purchase", "restored", status.ToString());
    }

    public override async Task<Result> FinishTransaction(string transactionId)
    {
        if (_storeInitTaskCompletionSource == null) return Result.Error(null, NotInitialized);
        // A null id is looked up as "", because TryGetValue throws on null. A transaction that was
        // already finished is no longer there and ends here as well, without waiting for the
        // store.
        if (!_transactionsPendingCompletion.TryGetValue(transactionId ?? "", out var pending))
        {
            _tracker.Track("", "finishPurchase", "initiated", "", SessionId, transactionId);
            _tracker.Track("", "finishPurchase", "failed", "", "could_not_find_transaction", transactionId);
            return Result.Error(null, "Unable to FinishTransaction because it is not valid. TransactionId=" + transactionId);
        }
        var product = pending.Data.SanitizedProductId;
        var request = IdOf(pending.Passthrough);
        _tracker.Track(request, "finishPurchase", "initiated", product, SessionId, transactionId);
        // A timeout or a failed start returns with the entry still in place, so the same id can be
        // tried again later.
        switch (await WaitForStore().InPlace())
        {
            case StoreWait.TimedOut:
                _tracker.Track(request, "finishPurchase", "failed", product, "timeout", transactionId);
                return Result.Error(
                    null,
                    $"Timed out after {_settings.StoreInitTimeout.TotalSeconds}s waiting for store to initialize.  Not finishing transaction for product ID {product}, transaction_id={transactionId}. code=finish_transaction_store_init_timed_out");
            case StoreWait.Failed:
                _tracker.Track(request, "finishPurchase", "failed", product, "store_init_failed", null);
                return Result.Error(
                    null,
                    $"Store failed to initialize. Not finishing transaction for product ID {product}, transaction_id={transactionId}. code=finish_transaction_store_init_failed");
        }
        // The store goes first. Were the entry removed before and the store then failed, a second
        // try would no longer find the transaction.
        var finished = await Store.FinishPurchase(pending.Data).InPlace();
        if (!finished.IsSuccessful)
        {
            _tracker.Track(request, "finishPurchase", "failed", product, finished.ErrorInfo?.Message, transactionId);
            return Result.Error(null, $"FinishPurchase failed for transaction_id={transactionId}. {finished.ErrorInfo?.Message}");
        }
        _transactionsPendingCompletion.Remove(transactionId!);
        Forget(pending.Passthrough);
        // The value is the time since the request began, or null without passthrough data. The
        // empty fourth word keeps the transaction id in fifth place, where the failed steps above
        // have it after their reason.
        _tracker.LogCount(request, pending.Passthrough.Value?.MillsecondsSinceStartTime, ["finishPurchase", "completed", product, "", transactionId]);
        return Result.Success();
    }

    /// <summary>
    /// The last number counts purchases not yet finished, including those the game has already been
    /// told of.
    /// </summary>
    public override DiagnosticInfo GetDiagnosticInfo() => new(
        _settings.ActiveStoreName, _settings.IsActiveStoreMobile, IsStoreInitialized, _transactionFactory.GetSaveRetryingCount(),
        _transactionsPendingCompletion.Count);

    /// <summary>
    /// The conditional access makes a null transaction fail in the same way as one without a
    /// purchase.
    /// </summary>
    private static bool HasPurchase(TransactionData? data) => Preconditions.NotNull(data?.Purchase.Value, "transactionData.Purchase");
    /// <summary>
    /// Gives "" and not null when there is no request, as for a purchase that arrives without
    /// passthrough data.
    /// </summary>
    private static string IdOf(Option<PassthroughData> passthroughData) => passthroughData.Value?.PurchaseRequestId ?? "";
    private static Option<PurchaseRequestInfo> InfoOf(Option<PassthroughData> passthroughData) =>
        passthroughData.Map(static data => data.ToPurchaseRequestInfo());

    private void Forget(Option<PassthroughData> passthroughData)
    {
        // Looks the request up first and removes only what is found.
        if (_passthroughDataRepository.FindByPurchaseRequestId(passthroughData.Value?.PurchaseRequestId) is { Value: { } known })
            _passthroughDataRepository.Remove(known.PurchaseRequestId);
    }

    /// <summary>Tells the game of everything that is paid and not finished, also what it has heard of before.</summary>
    private Task<Result> CompleteTransaction()
    {
        // The error is the signal to try again later; the stored purchases stay untouched.
        if (PurchaseCompleted == null) return Task.FromResult(Result.Error(null, "Complete Transaction task cannot complete"));
        // Loops over a copy, since a listener may finish a transaction or bring in a new one
        // during the event, and adding to a dictionary while it is enumerated makes the loop
        // throw. A purchase finished midway is therefore still told of in this run.
        foreach (var (data, passthrough) in _transactionsPendingCompletion.Values.ToList())
        {
            // Never null here, as OnPurchaseCompletedEvent stores only transactions that have a
            // purchase.
            var purchase = data.Purchase.Value!;
            EventsUtil.SafeInvoke(PurchaseCompleted, _logger, this, new PurchaseCompleteEventArgs(
                data.ProductId, InfoOf(passthrough), purchase.TransactionId, purchase.ReceiptData, purchase.Date, purchase.GooglePlay.Value?.Signature));
            _tracker.LogCount(
                passthrough.Value?.PurchaseRequestId, passthrough.Value?.MillsecondsSinceStartTime,
                ["purchase", "completed", data.SanitizedProductId, SessionId, purchase.TransactionId]);
        }
        // Success ends the retries. It means the game was told, not that anything is finished, so
        // no entry is removed.
        return Task.FromResult(Result.Success());
    }
}
