/*
 * Carries the talk between a store and its plug-in. Callbacks are registered once and their ids
 * handed over as one string; answers come back in a data half and an error half, which are merged
 * into one map before they are read. Callers wait on task sources, for a purchase under its
 * product id and for a finish under an id of its own, and the answer takes the entry out of its
 * dictionary. Old receipts are looked through in the background, with retries.
 */
using Orvane.Core.OstelScriptHelper;

namespace Orvane.Payments.IAP.Impl;

public abstract partial class StoreCommon
{
    /// <summary>
    /// Keyed by product id, so a product has at most one open purchase. An answer removes its
    /// entry; one completed by an exception stays until the next purchase of that product replaces
    /// it.
    /// </summary>
    private readonly Dictionary<string, TaskCompletionSource<Result>> _currentPurchasesTaskDict = [];
    private readonly Dictionary<string, TaskCompletionSource<Result>> _currentFinishTaskDict = [];
    /// <summary>
    /// The registered ids joined by '|'; null before they are registered and again after
    /// UnregisterCallbacks.
    /// </summary>
    private string? _pluginBridgeCallbacks;

    /// <summary>Begins the codes at the end of its messages.</summary>
    protected abstract string StorePrefix { get; }

    /// <summary>
    /// The prefix must bring its own separator: "shop_" gives "shop_purchase_failure".
    /// </summary>
    protected string PurchaseFailureString => StorePrefix + "purchase_failure";
    protected string GetProductsFailureString => StorePrefix + "get_products_failure";
    protected string FinishPurchaseFailureString => StorePrefix + "finish_purchase_failure";
    protected string GetInflightPurchasesFailureString => StorePrefix + "get_inflight_purchases_failure";
    protected string PurchaseRequestIsNullString => StorePrefix + "purchase_request_is_null";

    /// <summary>
    /// Code 5 with the message "busy" ends in "ResponseCode=5 NativeMessage=busy"; a null or empty
    /// message leaves out the last part. The text in front comes from GetMessageForNativeLogCode,
    /// which a shop overrides to explain its codes.
    /// </summary>
    public string GetNativeLogCodeMessage(int nativeCode, string? nativeMessage) =>
        $"{GetMessageForNativeLogCode(nativeCode)} ResponseCode={nativeCode}{(string.IsNullOrEmpty(nativeMessage) ? "" : $" NativeMessage={nativeMessage}")}";

    public override void OnNativeLogCallback(PluginCallbackResult result)
    {
        // An answer that can't be read, or whose code is 0, is not logged.
        if (GetMergedDataErrorDictionary(result) is { } log && CollectionsUtil.GetInt(log, "logCode") is not 0 and var code)
            _logger.Debug("{0}: {1}",
                CollectionsUtil.GetString(log, "logTag", "UndefinedTag"),
                GetNativeLogCodeMessage(code, CollectionsUtil.GetString(log, "logMessage", "")));
    }

    public override void OnGetUserDataCallback(PluginCallbackResult result)
    {
    }

    protected virtual string GetMessageForNativeLogCode(int nativeCode) => "";

    /// <summary>Where a plug-in sends its answers: a place for each kind, always in this order.</summary>
    protected string GetCallbacksInString()
    {
        // Asking again returns the same ids, so that the callbacks are not registered twice.
        if (string.IsNullOrEmpty(_pluginBridgeCallbacks))
        {
            Action<PluginCallbackResult>[] callbacks =
            [
                OnInitializationCallback,
                OnGetProductsCallback,
                OnPurchaseCallback,
                OnRestorePurchaseCallback,
                OnFinishPurchaseCallback,
                OnNativeLogCallback,
                OnGetUserDataCallback,
            ];
            // They stay registered after a call because a plug-in can answer the same kind more
            // than once; UnregisterCallbacks has to take them out.
            _pluginBridgeCallbacks = string.Join('|',
                callbacks.Select(static callback => PluginCallbackBridge.RegisterPluginCallback(callback, keepRegisteredOnCallback: true)));
        }
        return _pluginBridgeCallbacks;
    }

    protected void UnregisterCallbacks()
    {
        // With nothing registered the empty text splits into no ids, so this may be called early
        // or twice.
        foreach (var id in (_pluginBridgeCallbacks ?? "").Split('|', StringSplitOptions.RemoveEmptyEntries)) PluginCallbackBridge.UnregisterCallback(id);
        _pluginBridgeCallbacks = null;
    }

    /// <summary>A plug-in may say what went wrong in either half of its answer. Null when the answer can't be read.</summary>
    protected static JsonMap? GetMergedDataErrorDictionary(PluginCallbackResult? result)
    {
        // Without a readable data half the answer is null, even if the error half could be read.
        if (result == null || Read(result.DataAsDictionary, result.Data) is not { } merged) return null;
        // On a key that both halves have, data wins: {"code":1} and {"code":2,"why":"x"} give code
        // 1 and why "x". An unreadable error half adds nothing.
        foreach (var (key, value) in Read(result.ErrorAsDictionary, result.Error) ?? []) merged.TryAdd(key, value);
        return merged;

        static JsonMap? Read(JsonMap? map, string? text) => map ?? Json.Deserialize(text) as JsonMap;
    }

    protected static string? GetMergedDataErrorDictionaryAsString(PluginCallbackResult? result) => Json.Serialize(GetMergedDataErrorDictionary(result));

    /// <summary>Has the plug-in connect to its shop. Its answer completes the task, or the time runs out.</summary>
    protected Task<Result> Connect(TaskCompletionSource<Result> source, Action connect, string tooLate)
    {
        try
        {
            // The clock is set before connecting, so a plug-in that never answers is covered too.
            // Answer and timeout both try to complete the source: the first one counts and the
            // other has no effect.
            source.Task.CallbackWithTimeout((_, timedOut) =>
            {
                if (timedOut) source.TrySetResult(Result.Error(null, tooLate));
            }, inAppPurchaseSettings.StoreInitTimeout, inAppPurchaseSettings.ThreadDispatcher);
            connect();
        }
        catch (Exception error)
        {
            // A throwing connect becomes an error result, so the caller has one task to look at
            // and no exception to catch.
            FinalizeTaskWithException(source, error, "Exception in {0}.Initialize: {1}", GetType().Name, error.Message);
        }
        return source.Task;
    }

    /// <summary>True for the first who buys this; who buys it again meanwhile waits for the same answer.</summary>
    protected bool CreateOrGetPurchaseTaskForProductId(string productId, out TaskCompletionSource<Result> source)
    {
        if (_currentPurchasesTaskDict.TryGetValue(productId, out source!) && !source.Task.IsCompleted) return false; // one that couldn't begin is over
        _currentPurchasesTaskDict[productId] = source = new TaskCompletionSource<Result>();
        return true;
    }

    /// <summary>
    /// A dictionary throws on a null key, hence the check.
    /// </summary>
    protected TaskCompletionSource<Result>? GetPurchaseCompletionSourceForProductId(string? productId) =>
        productId == null ? null : _currentPurchasesTaskDict.GetValueOrDefault(productId);

    protected TaskCompletionSource<Result> CreateOrGetFinishTaskForId(string id)
    {
        // Callers with the same id share one source until CheckAndSetFinishTaskResult removes it.
        if (!_currentFinishTaskDict.TryGetValue(id, out var source)) _currentFinishTaskDict[id] = source = new TaskCompletionSource<Result>();
        return source;
    }

    protected TaskCompletionSource<Result>? GetFinishCompletionSourceForId(string? id) => id == null ? null : _currentFinishTaskDict.GetValueOrDefault(id);

    /// <summary>The shop has answered whoever is buying this; what it said goes another way.</summary>
    protected bool CheckAndCompletePurchaseTask(TransactionData? transactionData)
    {
        // The state is checked before the entry is removed, so a record in another state leaves
        // the buyer waiting. False also when the product id is empty or no entry exists for it.
        if (transactionData is not
            {
                ProductId: { Length: > 0 } productId,
                State: Transaction.TransactionState.Completed or Transaction.TransactionState.Failed or Transaction.TransactionState.Cancelled
                    or Transaction.TransactionState.Pending,
            }
            || !_currentPurchasesTaskDict.Remove(productId, out var source)) return false;
        // Success even for a failed or cancelled purchase: it means only that the shop has
        // answered.
        source.TrySetResult(Result.Success());
        return true;
    }

    protected bool CheckAndSetFinishTaskResult(string? id, Result result)
    {
        if (string.IsNullOrEmpty(id)) return false;
        // The return value tells whether there was an id, not whether anybody was waiting for it.
        if (_currentFinishTaskDict.Remove(id, out var source)) source.TrySetResult(result);
        return true;
    }

    /// <param name="message">Names the operation that failed: "Exception in GooglePlayStore.Purchase: {0}".</param>
    protected void FinalizeTaskWithException(TaskCompletionSource<Result>? source, Exception exception, string message, params object?[] arguments)
    {
        _logger.Warn(message, arguments);
        // Without a source there is only the log entry. The source is not taken out of its
        // dictionary here.
        source?.TrySetResult(Result.Error(null, exception.Message, null, exception));
    }

    /// <summary>Has a shop read what its plug-in says of a purchase, and counts what it found.</summary>
    protected void ReadPurchase(PluginCallbackResult? result, string shop, Action<JsonMap, PurchaseAnswer> read)
    {
        if (result == null) return;
        tracker.Track(inAppPurchaser.SessionId, "purchase", "purchase_callback", "", "start");
        // Created outside the try, so that what the shop's reader filled in before an exception is
        // still there for the catch and the tracking below.
        var purchase = new PurchaseAnswer();
        try
        {
            if (GetMergedDataErrorDictionary(result) is { } answer) read(answer, purchase);
        }
        catch (Exception error)
        {
            // The waiting buyer can be found only if the product id was read before the failure;
            // otherwise his task is not touched.
            FinalizeTaskWithException(
                GetPurchaseCompletionSourceForProductId(purchase.ProductId), error, "Exception in {0}.OnPurchaseCallback: {1}", GetType().Name, error.Message);
        }
        var product = Transaction.GetSanitizedProductId(purchase.ProductId);
        tracker.Track(purchase.RequestId, "purchase", "purchase_callback", product, shop, purchase.Detail);
        if (purchase.IsComplete) tracker.Track(purchase.RequestId, "purchase", "purchase_callback", product, "complete", inAppPurchaser.SessionId);
    }

    /// <summary>Has the service look through receipts of earlier purchases, for hours if need be.</summary>
    /// <param name="isAwaited">The player has asked for it, so he hears what came of it.</param>
    protected void Reclaim(Func<Task<RestorePurchasesResult>> ask, int maxRetries, bool isAwaited = true) =>
        ReclaimUntilKnown(ask, maxRetries, isAwaited).LogIfAnyErrors(_logger, nameof(Reclaim));

    private async Task ReclaimUntilKnown(Func<Task<RestorePurchasesResult>> ask, int maxRetries, bool isAwaited)
    {
        var settings = inAppPurchaseSettings;
        // Ended hands back the finished task instead of throwing, so failure and cancellation are
        // judged below like an unsuccessful result.
        var ended = await new RetryHelper<RestorePurchasesResult>(
            ask, maxRetries, settings.TransactionRetryInitialDelay, settings.TransactionRetryIntervalMultiplier, settings.TransactionMaxRetryDelay,
            _logger, settings.ThreadDispatcher)
            .RunTask()
            .Ended();
        if (!isAwaited) return;
        var isKnown = ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true };
        // Sent on failure as well, with false and no list, so that the player who asked is not
        // left without an answer.
        inAppPurchaser.OnPurchaseRestoredEvent(isKnown,
            isKnown ? [.. ended.Result.RestoredPurchases.Select(static one => new PurchaseRestored(one.ProductId, one.Type, one.TransactionId))] : null);
    }

    /// <summary>What is known of it so far: it also counts when the rest can't be read.</summary>
    protected sealed class PurchaseAnswer
    {
        /// <summary>
        /// Set it before anything that can throw: ReadPurchase finds the waiting task by it.
        /// </summary>
        public string? ProductId { get; set; }
        public string? RequestId { get; set; }
        public string? Detail { get; set; }
        /// <summary>
        /// Adds a second "complete" entry to the tracking, after the shop's own.
        /// </summary>
        public bool IsComplete { get; set; }
    }
}
