/*
 * Plays a shop inside the game, with no plug-in behind it. Purchase and PostInitialize hand the
 * controller's decision to DoTransaction, which waits for it, lets Decide build a record, notes a
 * completed purchase and saves the record. The note is a request tied to a transaction id in
 * PassthroughDataRepository; PostInitialize looks for such requests and saves their purchases
 * again. Results come straight from these methods, so the plug-in callbacks stay empty.
 */
using Orvane.Core.OstelScriptHelper;
using Orvane.Core.QLogger;

namespace Orvane.Payments.IAP.Impl;

/// <summary>
/// A shop without money: the settings' controller says what becomes of each purchase, everything behind it is as with a real one. Like a real one it
/// remembers what was bought until the game has finished it, and brings it again at the next start: that is a request with a transaction.
/// </summary>
public sealed class SimulationStore : StoreCommon
{
    private readonly LoggerBase _logger = LoggerFactory.Instance.ForType<SimulationStore>();
    private readonly SimulationTransactionFactory _transactionFactory;
    private readonly ISimulatorStoreController _controller;
    /// <summary>
    /// Set by Dispose and read after the wait in DoTransaction, since the controller may decide
    /// only when the store is already gone.
    /// </summary>
    private bool _isClosed;

    public SimulationStore(
        InAppPurchaserBase inAppPurchaser, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseSettings settings,
        IPassthroughDataRepository passthroughDataRepository,
        InAppPurchaseTracker tracker, CatalogServiceBase catalogService, SimulationTransactionFactory? transactionFactory = null)
        : base(inAppPurchaser, settings, inAppPurchaseService, passthroughDataRepository, tracker, catalogService)
    {
        _controller = settings.SimulatorStoreController;
        _transactionFactory = transactionFactory ?? new SimulationTransactionFactory(inAppPurchaser, inAppPurchaseService, tracker, settings);
        // Dispose must take this handler off again; otherwise the purchaser would keep the closed
        // store alive, and it would go on removing requests.
        inAppPurchaser.PurchaseFailed += ForgetRefused;
    }

    public override TransactionFactoryBase TransactionFactory => _transactionFactory;
    protected override string StorePrefix => "simulation_";

    private static StoreProductKeySchema SimulationStoreProductKeySchema =>
        new("product_id", "name", "description", "display_price", "currency", "price_amount");

    public override void Dispose()
    {
        _isClosed = true;
        inAppPurchaser.PurchaseFailed -= ForgetRefused;
    }

    public override Task<Result> Initialize() => Task.FromResult(Result.Success());

    public override bool PostInitialize()
    {
        // Copied into a list first, because saving a record can lead to changes in the repository
        // while it is being walked through.
        foreach (var open in PassthroughDataRepository.SelectMany(static (_, transaction) => transaction.IsSet).ToList()) BringAgain(open);
        if (inAppPurchaser.PurchasableItems is [var first, ..])
        {
            // The first catalogue item serves as the sample about which the controller is asked.
            // The transaction isn't awaited, so a slow decision doesn't hold up the start, and its
            // errors go to the log. An empty catalogue skips this.
            var trial = new PurchaseRequest(first);
            DoTransaction(_controller.OnUnconsumed(trial), trial).LogIfAnyErrors(_logger, nameof(PostInitialize));
        }
        return true;
    }

    public override async Task<FetchStoreProductsResult> FetchStoreProducts(IEnumerable<string> productIds)
    {
        var answer = await inAppPurchaseService.FetchProducts(productIds).LogIfAnyErrors(_logger, nameof(FetchProducts)).InPlace();
        // Both failures below give InvalidResponse, but with different detail: a failed request
        // keeps the service's error as the inner one, while an unreadable product list puts the
        // whole response into the message.
        if (!answer.IsSuccessful) return new FetchStoreProductsResult(FetchStoreProductsError.InvalidResponse, null, answer.ErrorInfo);
        var entries = FetchProductResultToProductsList(answer.Response, "products");
        if (!entries.IsSuccessful)
            return new FetchStoreProductsResult(FetchStoreProductsError.InvalidResponse, $"{entries.ErrorInfo!.Message}: {Json.Serialize(answer.Response)}");
        var products = entries.SuccessValue.Select(static entry => StoreProduct.FromDictionary(entry, SimulationStoreProductKeySchema))
            .ToLookup(static product => product.IsValid);
        return new FetchStoreProductsResult([.. products[true]], [.. products[false]]);
    }

    public override Task<Result> Purchase(PurchaseRequest request, AdditionalPurchaseParams? additionalParams)
    {
        tracker.Track(inAppPurchaser.SessionId, "purchase", "purchase_callback", "", "start");
        // The controller's task is passed on without an await, so that one that fails or is
        // cancelled still ends as a record in DoTransaction.
        return DoTransaction(_controller.OnPurchase(request, additionalParams), request);
    }

    /// <summary>The purchaser forgets the request, and with it all that is left of the purchase.</summary>
    public override Task<Result> FinishPurchase(TransactionData transactionData) => Task.FromResult(Result.Success());

    public override void OnResume()
    {
    }

    public override void OnInitializationCallback(PluginCallbackResult result)
    {
    }

    public override void OnGetProductsCallback(PluginCallbackResult result)
    {
    }

    public override void OnPurchaseCallback(PluginCallbackResult result)
    {
    }

    public override void OnRestorePurchaseCallback(PluginCallbackResult result)
    {
    }

    public override void OnFinishPurchaseCallback(PluginCallbackResult result)
    {
    }

    /// <summary>
    /// Each return gives success, which says only that the decision was dealt with. Whether the
    /// purchase completed, failed or was cancelled stands in the saved record.
    /// </summary>
    private async Task<Result> DoTransaction(Task<SimulatorPurchaseConfig> decision, PurchaseRequest request)
    {
        // Ended waits without throwing, so a cancelled decision can be turned into a cancelled
        // purchase and a faulted one into a failed purchase.
        var ended = await decision.Ended();
        if (_isClosed) return Result.Success(); // nobody would hear of it, and the next shop keeps its own notes: it isn't bought
        var config = ended.IsCompletedSuccessfully
            ? ended.Result
            : new SimulatorPurchaseConfig(ended.IsCanceled ? SimulatorPurchaseStatus.Cancelled : SimulatorPurchaseStatus.Failed);
        // Unknown without a delay means there is nothing to simulate, so nothing is saved or
        // tracked. Unknown with a delay goes on to Decide.
        if (config is { Status: SimulatorPurchaseStatus.Unknown, DelayDuration: null }) return Result.Success();
        var record = Decide(config, request);
        // DropMetadata saves the record without its request. It also skips Remember below, so this
        // store adds no note by which the purchase could come again.
        var passthroughData = config.DropMetadata ? default : TransactionFactoryBase.CreatePassthroughData(request);
        // The note must be made before the record is saved: once saved, the purchase may be handed
        // out, and without a note the next start wouldn't know of it. If noting fails, a failed
        // record takes its place. A request that the repository doesn't hold passes without a
        // note.
        if (record.State == Transaction.TransactionState.Completed && !config.DropMetadata && !Remember(request, record))
            record = _transactionFactory.CreateFailed(
                request.ProductId, TransactionData.FailedData.ErrorType.PurchaseError, "The purchase can't be noted down, so it wasn't made.");
        _transactionFactory.Save(record, passthroughData, record.State == Transaction.TransactionState.Warning ? "Simulated Warning" : "");
        tracker.Track(request.RequestId, "purchase", "purchase_callback", record.SanitizedProductId, "simulator_store", inAppPurchaser.SessionId);
        // The state is tested afresh, because a completed purchase that couldn't be noted has
        // become a failed one by now and mustn't be tracked as complete.
        if (record.State == Transaction.TransactionState.Completed)
            tracker.Track(request.RequestId, "purchase", "purchase_callback", record.SanitizedProductId, "complete", inAppPurchaser.SessionId);
        return Result.Success();
    }

    private TransactionData Decide(SimulatorPurchaseConfig config, PurchaseRequest request)
    {
        var (product, transaction, now) = (request.ProductId, Guid.NewGuid().ToString(), TimeUtil.CurrentDateTime);
        var date = InAppPurchaseServiceBase.FormatDateTime(now);
        // A delay outranks the status: with 30 minutes at 12:00 the record gets 12:30 as its later
        // time, even when the status says Failed.
        if (config.DelayDuration is { } delay) return _transactionFactory.CreateSimulatorComplete(product, transaction, "", date, now + delay);
        // Statuses without a line of their own end as a complete purchase. Unknown never gets this
        // far: without a delay DoTransaction turns it away, and with one the line above has
        // returned.
        return config.Status switch
        {
            SimulatorPurchaseStatus.Failed =>
                _transactionFactory.CreateFailed(product, TransactionData.FailedData.ErrorType.PurchaseError, "Simulated Failure"),
            SimulatorPurchaseStatus.Cancelled => _transactionFactory.CreateCancelled(product),
            SimulatorPurchaseStatus.PurchasePendingApproval => _transactionFactory.CreatePendingApproval(product, transaction, "", date),
            SimulatorPurchaseStatus.PurchaseWarning => _transactionFactory.CreateWarning(product, transaction, "", date),
            _ => _transactionFactory.CreateComplete(product, transaction, "", date),
        };
    }

    /// <summary>From here on it is bought, whatever happens to the game. False when that can't be kept.</summary>
    private bool Remember(PurchaseRequest request, TransactionData record) =>
        PassthroughDataRepository.FindByPurchaseRequestId(request.RequestId).IsEmpty
        || PassthroughDataRepository.Associate(request.RequestId, record.Purchase.Value!.TransactionId!);

    private void BringAgain(PassthroughData request)
    {
        // The noted transaction id and the request's own start time are used again, so that the
        // record stands for the same purchase and not for a new one.
        var transaction = PassthroughDataRepository.FindTransactionId(request.PurchaseRequestId).Value;
        var record = _transactionFactory.CreateComplete(request.ProductId, transaction, "", InAppPurchaseServiceBase.FormatDateTime(request.StartTime));
        // Saved directly rather than through DoTransaction: the controller isn't asked a second
        // time, and the note already exists.
        _transactionFactory.Save(record, Option<PassthroughData>.Some(request), "");
    }

    /// <summary>What the service calls unpaid would otherwise come again at each start.</summary>
    private void ForgetRefused(object? sender, PurchaseFailedEventArgs args)
    {
        // Only a refused receipt clears the note; after other failures it stays, and the purchase
        // comes again at the next start. An event without request information doesn't match the
        // pattern, and an id that the repository doesn't hold is left alone.
        if (args is { Error: PurchaseFailedEventArgs.ErrorType.ReceiptValidationError, PurchaseRequestInfo.Value.RequestId: var id }
            && PassthroughDataRepository.FindByPurchaseRequestId(id).IsSet)
            PassthroughDataRepository.Remove(id);
    }
}
