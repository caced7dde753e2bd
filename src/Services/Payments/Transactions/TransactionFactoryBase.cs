/*
 * Builds the records of a store's answers, and through Save has the payments service validate paid
 * ones. Save wraps InternalSave in a RetryHelper; on each attempt that asks the service, Conclude
 * raises the purchaser's event and returns a Result that settles the matter or calls for another
 * attempt. SaveUntilKnown keeps the retrier in _saveRetriers during its run and reports a failed
 * record if it ends without success. For direct payment this is all skipped, and PostSave picks
 * the event at once.
 */
using Orvane.Core.QLogger;

namespace Orvane.Payments.IAP.Impl;

/// <summary>
/// Makes the records of a store's answers, and has the payments service check what was paid, for hours if need be, before the purchaser hears of it.
/// </summary>
public abstract class TransactionFactoryBase : IDisposable
{
    private readonly LoggerBase _logger = LoggerFactory.Instance.ForType<TransactionFactoryBase>();
    private readonly InAppPurchaserBase _inAppPurchaser;
    private readonly InAppPurchaseServiceBase _inAppPurchaseService;
    private readonly InAppPurchaseTracker _tracker;
    private readonly InAppPurchaseSettings _settings;
    /// <summary>
    /// Handed as it is, null included, to each RetryHelper that Save makes.
    /// </summary>
    private readonly Func<TimeSpan, CancellationToken, ThreadDispatcherBase?, Task>? _delayFunc;
    /// <summary>
    /// Retriers that have not been wound up yet. SaveUntilKnown adds and removes them;
    /// GetSaveRetryingCount and Dispose only read the list.
    /// </summary>
    private readonly List<RetryHelper<Result>> _saveRetriers = [];

    protected TransactionFactoryBase(
        InAppPurchaserBase inAppPurchaser, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseTracker tracker, InAppPurchaseSettings settings,
        Func<TimeSpan, CancellationToken, ThreadDispatcherBase?, Task>? delayFunc = null)
    {
        _inAppPurchaser = inAppPurchaser;
        _inAppPurchaseService = inAppPurchaseService;
        _tracker = tracker;
        _settings = settings;
        _delayFunc = delayFunc;
    }

    /// <summary>
    /// A null request gives an empty option, so later readers of Value must expect null.
    /// </summary>
    public static Option<PassthroughData> CreatePassthroughData(PurchaseRequest? request) => request == null
        ? default
        : Option<PassthroughData>.Some(
            new PassthroughData(request.RequestId, request.ProductId, request.StartTime, request.ReadOnlyMetadata, request.PurchasableItem));

    public abstract Transaction Create(TransactionData data, Option<PassthroughData> passthroughData);
    /// <summary>
    /// Leads to the abstract overload, so a subclass has only that one to write.
    /// </summary>
    public Transaction Create(TransactionData data, PurchaseRequest? request) => Create(data, CreatePassthroughData(request));

    /// <summary>
    /// Has neither failure nor purchase, so InternalSave reports it without asking the service.
    /// </summary>
    public virtual TransactionData CreateCancelled(string? productId) => new(productId, Transaction.TransactionState.Cancelled, null, null);
    public virtual TransactionData CreateUnknown(string? productId) => new(productId, Transaction.TransactionState.Unknown, null, null);

    /// <summary>
    /// Goes through the longer overload, so a subclass that overrides that one changes both.
    /// </summary>
    public virtual TransactionData CreateFailed(string? productId, TransactionData.FailedData.ErrorType error, string? errorMessage) =>
        CreateFailed(productId, error, errorMessage, default);

    /// <summary>
    /// A failure can keep its purchase: a payment whose receipt was refused, or whose check ran out
    /// of attempts, still carries its transaction id and receipt.
    /// </summary>
    public virtual TransactionData CreateFailed(
        string? productId, TransactionData.FailedData.ErrorType error, string? errorMessage, Option<TransactionData.PurchaseData> purchaseData) =>
        new(
            productId, Transaction.TransactionState.Failed,
            Option<TransactionData.FailedData>.Some(new TransactionData.FailedData(error, errorMessage)), purchaseData);

    /// <summary>
    /// Completed is only the store's word at this point. Except with direct payment, Save has such
    /// a record validated just like a Pending one.
    /// </summary>
    public virtual TransactionData CreateComplete(string? productId, string? transactionId, string? receiptData, string? date) =>
        CreatePaid(Transaction.TransactionState.Completed, productId, transactionId, receiptData, date);

    public virtual TransactionData CreatePending(string? productId, string? transactionId, string? receiptData, string? date) =>
        CreatePaid(Transaction.TransactionState.Pending, productId, transactionId, receiptData, date);

    public virtual TransactionData CreatePendingApproval(string? productId, string? transactionId, string? receiptData, string? date) =>
        CreatePaid(Transaction.TransactionState.PendingApproval, productId, transactionId, receiptData, date);

    public virtual TransactionData CreateWarning(string? productId, string? transactionId, string? receiptData, string? date) =>
        CreatePaid(Transaction.TransactionState.Warning, productId, transactionId, receiptData, date);

    /// <summary>
    /// Takes over a purchase that exists already, which lets Conclude warn about a payment without
    /// losing its id and receipt.
    /// </summary>
    public virtual TransactionData CreateWarning(string? productId, Option<TransactionData.PurchaseData> purchaseData) =>
        new(productId, Transaction.TransactionState.Warning, default, purchaseData);

    /// <summary>Has the record checked, if something was paid, and tells the purchaser what became of it.</summary>
    public virtual void Save(TransactionData transactionData, Option<PassthroughData> passthroughData, string warningMessage)
    {
        // No retrier is made on this way, so any event is raised before Save returns.
        if (_settings.Store == Store.DirectPay)
        {
            PostSave(transactionData, passthroughData, ""); // the service took the money itself
            return;
        }
        // All attempts work on the same transactionData object, so an id that one attempt fills in
        // is still there in the next.
        var retrier = new RetryHelper<Result>(
            () => InternalSave(transactionData, passthroughData, warningMessage), _settings.TransactionMaxRetries, _settings.TransactionRetryInitialDelay,
            _settings.TransactionRetryIntervalMultiplier, _settings.TransactionMaxRetryDelay, _logger, _settings.ThreadDispatcher, _delayFunc);
        // Not awaited: Save returns while the checking goes on, and errors that escape from it are
        // logged.
        SaveUntilKnown(retrier, transactionData, passthroughData).LogIfAnyErrors(_logger, nameof(Save));
    }

    /// <summary>How many records are still being checked.</summary>
    public virtual int GetSaveRetryingCount() => _saveRetriers.Count;

    public virtual void Dispose()
    {
        foreach (var retrier in _saveRetriers) retrier.Stop();
        // This class has no finalizer; the call matters only to a subclass that adds one.
        GC.SuppressFinalize(this);
    }

    private static TransactionData CreatePaid(
        Transaction.TransactionState state, string? productId, string? transactionId, string? receiptData, string? date) =>
        new(productId, state, null, new TransactionData.PurchaseData(transactionId, receiptData, date));

    private async Task SaveUntilKnown(RetryHelper<Result> retrier, TransactionData? transactionData, Option<PassthroughData> passthroughData)
    {
        // Listed before the run starts, so the count and Dispose take in the retrier from its
        // first attempt on.
        _saveRetriers.Add(retrier);
        var ended = await retrier.RunTask().Ended();
        // Fault and cancellation are tested first, because reading Result of such a task would
        // throw.
        var fault = ended.IsFaulted ? $"Validate Transaction Retry Task has faulted. transactionData={transactionData}"
            : ended.IsCanceled ? $"Validate Transaction Retry Task was canceled. transactionData={transactionData}"
            : !ended.Result.IsSuccessful ? $"Validate Transaction Retry Task was unsuccessful. errorInfo={ended.Result.ErrorInfo}, transactionData={transactionData}"
            : null;
        // After a successful run there is nothing to add, as the last attempt has done its own
        // reporting. Otherwise this is the closing word on the purchase, and the purchase data
        // goes along so that the payment can still be traced.
        if (fault != null)
            PostSave(
                CreateFailed(transactionData?.ProductId, TransactionData.FailedData.ErrorType.FinishRetryExceeded, fault, transactionData?.Purchase ?? default),
                passthroughData, "");
        _saveRetriers.Remove(retrier);
    }

    private void PostSave(TransactionData? transactionData, Option<PassthroughData> passthroughData, string warningMessage)
    {
        // Unknown, Pending and a null record have no case and raise no event. Conclude therefore
        // raises the pending event itself, and a new state needs a case here to be heard of.
        switch (transactionData?.State)
        {
            case Transaction.TransactionState.Failed: _inAppPurchaser.OnPurchaseFailedEvent(transactionData, passthroughData); break;
            case Transaction.TransactionState.PendingApproval: _inAppPurchaser.OnPurchasePendingApprovalEvent(transactionData, passthroughData); break;
            case Transaction.TransactionState.Cancelled: _inAppPurchaser.OnPurchaseCancelledEvent(transactionData, passthroughData); break;
            case Transaction.TransactionState.Warning: _inAppPurchaser.OnPurchaseWarningEvent(transactionData, passthroughData, warningMessage); break;
            case Transaction.TransactionState.Completed: _inAppPurchaser.OnPurchaseCompletedEvent(transactionData, passthroughData); break;
        }
    }

    private async Task<Result> InternalSave(TransactionData? transactionData, Option<PassthroughData> passthroughData, string warningMessage)
    {
        // A warning text goes out only together with a purchase; without one it is emptied.
        if (transactionData is not { Purchase.IsSet: true }) warningMessage = "";
        // Only Pending or Completed with a purchase goes to the service. Anything else, such as a
        // cancelled record, or PendingApproval even with a purchase, is reported as it stands, and
        // success keeps the retrier from repeating the event.
        if (transactionData is not { Purchase.IsSet: true, State: Transaction.TransactionState.Pending or Transaction.TransactionState.Completed })
        {
            PostSave(transactionData, passthroughData, warningMessage);
            return Result.Success();
        }
        // Runs once for each attempt that reaches the service, so one purchase can be tracked as
        // started several times.
        _tracker.Track(passthroughData.Value?.PurchaseRequestId, "purchase", "validation_started", transactionData.SanitizedProductId);
        // Ended passes on the finished task itself, even a faulted or cancelled one, and Conclude
        // tells these cases apart.
        return Conclude(await _inAppPurchaseService.CreateTransaction(transactionData, passthroughData).Ended(), transactionData, passthroughData);
    }

    /// <summary>Tells the purchaser what the service has said. An unsuccessful result makes the retry helper ask again.</summary>
    private Result Conclude(Task<CreateTransactionResult> ended, TransactionData data, Option<PassthroughData> passthroughData)
    {
        var request = passthroughData.Value;
        var requestId = request?.PurchaseRequestId ?? "";
        var product = data.SanitizedProductId;
        var names = $"request_id={requestId} transaction_id={data.Purchase.Value?.TransactionId} product_id={product}";
        try
        {
            if (ended.IsFaulted)
            {
                // A faulted task wraps its error in an AggregateException; the inner one is what
                // really went wrong.
                var error = ended.Exception.InnerException;
                _tracker.Track(requestId, "save_transaction", "failed", product, error?.Message ?? "");
                // The warning is for this attempt only. The error result below asks for another,
                // so a purchase can bring several warnings and still end as completed.
                PostSave(CreateWarning(data.ProductId, data.Purchase), passthroughData, "Exception during validation.");
                return Result.Error(null, $"Exception during validation, code=validating_transaction_exception, {names}", null, error);
            }
            if (ended.IsCanceled)
            {
                _tracker.Track(requestId, "save_transaction", "canceled", product, "validate_transaction_canceled");
                PostSave(CreateWarning(data.ProductId, data.Purchase), passthroughData, "Validation canceled.");
                return Result.Error(null, $"Validate transaction canceled, code=validating_transaction_canceled {names}");
            }
            if (ended.Result.IsSuccessful)
            {
                // The service's id is taken only if the store gave none. It has to be set before
                // the count and the event below, which both carry it.
                data.SetTransactionId(ended.Result.TransactionId);
                _tracker.LogCount(
                    requestId, request?.MillsecondsSinceStartTime, ["purchase", "validation_success", product, data.Purchase.Value?.TransactionId]);
                // InternalSave let only records with a purchase through, so ToCompleted turns a
                // Pending one into Completed here and PostSave finds a case for it.
                PostSave(data.ToCompleted(), passthroughData, "");
                return Result.Success();
            }
            switch (ended.Result.ErrorValue)
            {
                case CreateTransactionError.Pending:
                    // Raised directly, because PostSave has no case for Pending. The error result
                    // then keeps the retrier asking until the service decides or the attempts run
                    // out.
                    _inAppPurchaser.OnPurchasePendingEvent(data, passthroughData, true);
                    return Result.Error(null, "Validate Transaction Pending.");
                case CreateTransactionError.InvalidTransaction:
                    _tracker.Track(requestId, "purchase", "validation_failed", product);
                    PostSave(
                        CreateFailed(
                            data.ProductId, TransactionData.FailedData.ErrorType.ReceiptValidationError, "Server receipt validation failed", data.Purchase),
                        passthroughData, "");
                    // Success means that the question is settled, not that the receipt is good:
                    // the failed event is out, and an error here would have the same receipt
                    // checked again.
                    return Result.Success();
                case CreateTransactionError.NetworkFailure:
                    PostSave(CreateWarning(data.ProductId, data.Purchase), passthroughData, "Validation failed.");
                    return Result.Error(null, $"Validate transaction failed, code=validating_transaction_failed, {names}");
                default:
                    // Nobody is signed in just now: whoever has paid must hear that it goes on, or he waits for ever.
                    _inAppPurchaser.OnPurchasePendingEvent(data, passthroughData, true);
                    return Result.Error(null, "Unhandled Create Transaction Request.");
            }
        }
        catch (Exception error)
        {
            // Reached also when the tracker or a purchaser's event throws above. Even after a good
            // validation, such an exception leads to a warning and, through the error result, to
            // another attempt.
            _tracker.Track(null, "save_transaction", "failed", product, error.Message);
            PostSave(CreateWarning(data.ProductId, data.Purchase), passthroughData, "Exception during saving transaction.");
            return Result.Error(null, $"Error saving transaction, code=saving_transaction_failure {names}", null, error);
        }
    }
}
