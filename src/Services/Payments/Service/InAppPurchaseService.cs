/*
 * Sends the payments service what a single purchase needs: products, the start of a purchase, its
 * transaction or failure, and the consuming of what was bought. Methods build a JSON body and send
 * it through Ask or AskForText, which add the service name, the settings override and the headers.
 * Forward then passes the answer on, or the method reads the status itself and picks an error
 * value. Created and failed transactions share TransactionToRequestArgs. Between calls the class
 * keeps the device description, built at first use, and the override chosen in the constructor.
 */
using System.Runtime.InteropServices;
using Orvane.Core.Platform;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Payments.IAP.Impl;

/// <summary>Asks the payments service. What belongs to single purchases is here; subscriptions, restores and cards stand in the other files.</summary>
public sealed partial class InAppPurchaseService : InAppPurchaseServiceBase
{
    private const string InitializePurchaseResource = "/v3/transactions/initialize";
    private const string ProductsResource = "/v3/products";
    private const string TransactionsResource = "/v3/transactions";
    private const string FailedTransactionResource = "/v3/failed_transactions";
    /// <summary>
    /// The first place is empty or a slash with the store name, the second the escaped transaction
    /// id. With the store it gives /unconsumed/store/id/consume, without it /unconsumed/id/consume.
    /// </summary>
    private const string ConsumeResource = "/v3/transactions/unconsumed{0}/{1}/consume";
    private const string DefaultCurrency = "USD";
    private const string DefaultLocale = "en_US";
    private const string LocaleArg = "locale";
    private const string LocalizedCurrencyArg = "localized_currency";

    private readonly ServiceClientBase _serviceClient;
    private readonly InAppPurchaseSettings _settings;
    private readonly DeviceInfoBase _deviceInfo;
    /// <summary>
    /// Null unless the constructor found a local environment with an address; it goes along with
    /// each request.
    /// </summary>
    private readonly ServicesSettings? _overrideSettings;
    /// <summary>
    /// Filled by DeviceDict at first use and then shared by the bodies that contain it. Later
    /// changes to the settings don't reach it, and code that builds a body must not write into it.
    /// </summary>
    private JsonMap? _device;

    public InAppPurchaseService(ServiceClientBase serviceClient, InAppPurchaseSettings settings, DeviceInfoBase? deviceInfo = null)
    {
        _serviceClient = serviceClient;
        _settings = settings;
        _deviceInfo = deviceInfo ?? DeviceInfo.Instance;
        // All three conditions are needed: the local environment, an address for it, and client
        // settings to start from. The builder begins with those settings, and only the service
        // address is replaced.
        if (settings.Environment == Environment.Local && !string.IsNullOrEmpty(settings.LocalEnvironmentIp) && serviceClient.Settings is { } usual)
            _overrideSettings = new ServicesSettings.Builder(usual) { OrvaneServiceUrl = settings.LocalEnvironmentIp }.Build();
    }

    public static string IapUserAgent => "IAP/" + PackageInfo.PackageVersion;

    /// <summary>
    /// Put before the resource to form the address: in staging, /v3/products becomes
    /// iap-staging/v3/products. Environments not listed, the local one among them, use plain iap.
    /// </summary>
    public string ServiceName => _settings.Environment switch
    {
        Environment.Staging => "iap-staging",
        Environment.Smoke => "iap-smoke",
        Environment.Smoke2 => "iap-smoke-2",
        Environment.Smoke3 => "iap-smoke-3",
        Environment.Smoke4 => "iap-smoke-4",
        _ => "iap",
    };

    /// <summary>The computer on which somebody buys, as the service wants it described. Maker and model stay empty: they are nobody's business.</summary>
    private JsonMap DeviceDict => _device ??= new JsonMap
    {
        ["device_id"] = _deviceInfo.DeviceUniqueIdentifier,
        ["os"] = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Unknown",
        ["os_version"] = RuntimeInformation.OSDescription,
        ["form_factor"] = "Desktop",
        ["manufacturer"] = "",
        ["model"] = "",
        ["game_version"] = _settings.GameVersion ?? "",
        ["sdk_version"] = PackageInfo.PackageVersion,
        ["store"] = _settings.ActiveStoreName,
    };

    private int ClientId => (int)_deviceInfo.GetClientId();

    /// <summary>
    /// Announces a purchase before the store handles it. A missing request or missing user auth is
    /// answered with a finished task that holds the error, and nothing is sent.
    /// </summary>
    public override Task<InAppPurchaseServiceResult> InitializePurchase(
        PurchaseRequest? purchaseRequest, string? locale = null, string? currency = null, HashSet<string>? vendors = null, string? language = null,
        string? token = null)
    {
        if (purchaseRequest == null) return Refused("Unable to complete Initialize Purchase because PurchaseRequest is null");
        if (!_serviceClient.HasUserAuth) return Refused("No session is available to screen the user for risk.");
        // Vendors, language and token stay in the body even when they are null. Locale and
        // currency are added below only when they have a value.
        var body = new JsonMap
        {
            ["store"] = _settings.ActiveStoreName,
            ["product_id"] = purchaseRequest.ProductId!,
            ["request_id"] = purchaseRequest.RequestId,
            ["request_date"] = FormatDateTime(purchaseRequest.StartTime),
            ["custom_attributes"] = purchaseRequest.ReadOnlyMetadata,
            ["client_id"] = ClientId,
            ["vendors"] = vendors!,
            ["language"] = language!,
            ["token"] = token!,
        };
        if (!string.IsNullOrEmpty(locale)) body[LocaleArg] = locale;
        if (!string.IsNullOrEmpty(currency)) body[LocalizedCurrencyArg] = currency;
        return Forward(Ask(WebMethod.Post, InitializePurchaseResource, body));
    }

    /// <summary>
    /// Works without a check for user auth, but waits until the client is ready before it sends.
    /// Only a null locale or currency gets the default; an empty string goes out as it is.
    /// </summary>
    public override async Task<InAppPurchaseServiceResult> FetchProducts(IEnumerable<string> productIds, string? currency = null, string? locale = null)
    {
        // The ids are copied into a list at once, so a lazy sequence is read before the first wait
        // and not while the body is being written.
        var body = new JsonMap
        {
            ["product_ids"] = productIds.ToList(),
            [LocaleArg] = locale ?? DefaultLocale,
            ["currency"] = currency ?? DefaultCurrency,
            ["device"] = DeviceDict,
        };
        if (!string.IsNullOrEmpty(_settings.GameSkuLabel)) body["game_sku"] = _settings.GameSku;
        // WaitForReady can return null. A cancelled task then takes its place, so this method ends
        // as cancelled instead of failing on a null reference. Task.FromCanceled accepts only a
        // token that is already cancelled, hence the true.
        await (_serviceClient.WaitForReady() ?? Task.FromCanceled<bool>(new CancellationToken(true))).InPlace();
        return await Forward(Ask(WebMethod.Post, ProductsResource, body)).InPlace();
    }

    /// <summary>
    /// Sends what the store knows of its products and gets the matching catalog entries back. A
    /// fault, a cancellation and an unsuccessful answer share one error value and differ in the
    /// message.
    /// </summary>
    public override async Task<FetchCatalogProductsResult> FetchCatalogProducts(IEnumerable<StoreProduct> storeProducts)
    {
        // The field names under which the service reads each store product.
        var keys = new StoreProductKeySchema("product_id", "name", "description", "display_price", "currency", "price_amount");
        var body = new JsonMap { ["store_products"] = storeProducts.Select(product => product.ToDictionary(keys)).ToList() };
        var ended = await Ask(WebMethod.Post, $"{ProductsResource}/{_settings.ActiveStoreName}", body).Ended();
        if (!ended.IsCompletedSuccessfully) return new FetchCatalogProductsResult(FetchCatalogProductsError.RequestFailed, "Request faulted/canceled");
        if (!ended.Result.IsSuccessful) return new FetchCatalogProductsResult(FetchCatalogProductsError.RequestFailed, "Request failed");
        // Entries that aren't valid are left out without an error, and an answer without a catalog
        // gives a success with no products. The query runs when the list in the next line is
        // built.
        var products = Objects(ended.Result.ResponseValue, "catalog").Select(CatalogProduct.FromDictionary).Where(static product => product.IsValid);
        return new FetchCatalogProductsResult([.. products], TimeUtil.CurrentDateTime);
    }

    /// <summary>
    /// Reports a store's purchase to the service and returns the transaction id. User auth and the
    /// presence of a purchase are checked first, so a transaction without one never reaches the
    /// service. Without a completed task and a response there is no status to judge, and that
    /// counts as a network failure.
    /// </summary>
    public override async Task<CreateTransactionResult> CreateTransaction(TransactionData? transactionData, Option<PassthroughData> passthroughData)
    {
        if (!_serviceClient.HasUserAuth) return new CreateTransactionResult(CreateTransactionError.NoUserAuth);
        if (transactionData is not { Purchase.IsSet: true }) return new CreateTransactionResult(CreateTransactionError.InvalidTransaction);
        var ended = await Ask(WebMethod.Post, TransactionsResource, TransactionToRequestArgs(transactionData, passthroughData)).Ended();
        if (!ended.IsCompletedSuccessfully || ended.Result.Response is not { } response)
            return new CreateTransactionResult(CreateTransactionError.NetworkFailure);
        if (response.Status == 200) return ReadTransaction(ended.Result.ResponseValue, passthroughData);
        // The members of the enum are matched with HTTP status codes. The cast accepts any number,
        // so IsDefined is needed: a status without a member of its own becomes NetworkFailure
        // instead of a value that no caller knows.
        var error = (CreateTransactionError)response.Status;
        return new CreateTransactionResult(Enum.IsDefined(error) ? error : CreateTransactionError.NetworkFailure, null, ended.Result.ErrorInfo);
    }

    public override Task<InAppPurchaseServiceResult> FailedTransaction(TransactionData? transactionData, Option<PassthroughData> passthroughData)
    {
        // Both checks run before the verdict. The state is therefore read with a null-conditional
        // access: null data fails the second check too, but doesn't throw.
        var checks = new MultiPreconditions();
        checks.NotNull(transactionData, "transactionData");
        checks.True(transactionData?.State == Transaction.TransactionState.Failed, "transactionData.State");
        if (!checks.IsSuccessful) return Refused(checks.ErrorMessage);
        return _serviceClient.HasUserAuth
            ? Forward(Ask(WebMethod.Post, FailedTransactionResource, TransactionToRequestArgs(transactionData!, passthroughData)))
            : Refused("No session is available to fail the transaction.");
    }

    public override Task<InAppPurchaseServiceResult> FetchTransactionHistory(int page, int perPage)
    {
        if (!_serviceClient.HasUserAuth) return Refused("No session is available with a user to get transaction history for.");
        // History belongs to a player, so user auth alone isn't enough: the session must have a
        // player id too.
        if (_serviceClient.Session is not { HasPlayerId: true }) return Refused("User does not have a player ID to get transaction history for.");
        // Pages start at 1, and a size outside 0 to 99 becomes 100. Page 0 with 250 entries is
        // asked as page=1&per_page=100; a size of 0 is passed on as 0.
        return Forward(Ask(WebMethod.Get, $"{TransactionsResource}?page={Math.Max(page, 1)}&per_page={(perPage is >= 0 and <= 99 ? perPage : 100)}"));
    }

    /// <summary>
    /// Lists the purchases that were paid for but not yet consumed in the active store. It awaits
    /// the request directly instead of using Ended, so a fault or cancellation reaches the caller
    /// as an exception; the other failures come back as error values.
    /// </summary>
    public override async Task<Result<List<UnconsumedTransaction>, FetchUnconsumedError>> FetchUnconsumed(string? token = null)
    {
        if (!_serviceClient.HasUserAuth) return Failed(FetchUnconsumedError.NoUserAuth);
        var ended = await Ask(
            WebMethod.Get,
            $"{TransactionsResource}/unconsumed?store={_settings.ActiveStoreName}{(token == null ? "" : "&token=" + Uri.EscapeDataString(token))}").InPlace();
        // Looked at before the general failure check, which would otherwise report this status as
        // RequestFailed and hide that the store isn't supported.
        if (ended.Response is { Status: 403 })
            return Failed(FetchUnconsumedError.UnsupportedStore, "FetchUnconsumed Unsupported Store - " + _settings.ActiveStoreName);
        if (!ended.IsSuccessful) return Failed(FetchUnconsumedError.RequestFailed, "FetchUnconsumed Task Unsuccessful", ended.ErrorInfo);
        if (ended.ResponseValue is not { } answer) return Failed(FetchUnconsumedError.EmptyResponse, "FetchUnconsumed Empty Response");
        // Entries that aren't maps are skipped, and the second OfType removes the nulls that
        // ReadUnconsumed returns for incomplete ones. An empty list is a success, a missing one an
        // error.
        return CollectionsUtil.GetObject(answer, "transactions") is JsonList transactions
            ? Result<List<UnconsumedTransaction>, FetchUnconsumedError>.Success(
                [.. transactions.OfType<JsonMap>().Select(ReadUnconsumed).OfType<UnconsumedTransaction>()])
            : Failed(FetchUnconsumedError.EmptyResponse, "FetchUnconsumed Response missing transactions");

        static Result<List<UnconsumedTransaction>, FetchUnconsumedError> Failed(
            FetchUnconsumedError error, string? message = null, ErrorInfo? innerError = null) =>
            Result<List<UnconsumedTransaction>, FetchUnconsumedError>.Error(error, message, innerError);
    }

    /// <summary>
    /// Tells the service that a purchase has been handed out. The outcome is the HTTP status
    /// itself, read as a ConsumeResult.
    /// </summary>
    public override async Task<ConsumeResult> Consume(string transactionId, bool includeStore = false)
    {
        if (!_serviceClient.HasUserAuth) return ConsumeResult.Failed;
        // The id is escaped because it becomes a segment of the path. The body is empty, as the
        // address says it all.
        var ended = await AskForText(
            string.Format(ConsumeResource, includeStore ? "/" + _settings.ActiveStoreName : "", Uri.EscapeDataString(transactionId)),
            []).Ended();
        // A status that the enum doesn't define gives Failed, as do a faulted task and a missing
        // response.
        return ended is { IsCompletedSuccessfully: true, Result.Response: { } response } && Enum.IsDefined((ConsumeResult)response.Status)
            ? (ConsumeResult)response.Status
            : ConsumeResult.Failed;
    }

    /// <summary>
    /// Reads an answer with status 200. It returns the transaction id and, when the service sends
    /// attributes, also gives the request new metadata.
    /// </summary>
    private static CreateTransactionResult ReadTransaction(JsonMap? answer, Option<PassthroughData> passthroughData)
    {
        if (answer == null) return new CreateTransactionResult(CreateTransactionError.NetworkFailure); // somebody else on the way has answered
        // Both the transaction and its identifier must be there; without either, the answer counts
        // as an invalid transaction.
        if (CollectionsUtil.GetDictionary(answer, "transaction") is not { } transaction
            || CollectionsUtil.GetString(transaction, "transaction_identifier") is not { } id)
            return new CreateTransactionResult(CreateTransactionError.InvalidTransaction);
        if (transaction.TryGetValue("customAttributes", out var attributes))
        {
            // The attributes arrive as JSON text inside the JSON, so they are parsed a second
            // time. Text that holds no JSON object throws, and the task of CreateTransaction then
            // ends as faulted.
            var metadata = Json.Deserialize(attributes as string) as JsonMap
                ?? throw new InvalidDataException("The service returned custom attributes that are no JSON object.");
            // Changes the request object that was passed in, so others who hold the same object
            // see the new metadata. Nothing is stored here.
            if (passthroughData.Value is { } request) request.Metadata = metadata.AsReadOnly();
        }
        return new CreateTransactionResult(id);
    }

    /// <summary>
    /// Returns null unless all five required texts are there. The receipt may be missing.
    /// </summary>
    private static UnconsumedTransaction? ReadUnconsumed(JsonMap entry)
    {
        // The positions count: the constructor call below takes these texts by index, so a key
        // that is moved or inserted here changes the indexes there. An entry without a product id
        // gets an empty texts[4] and is refused.
        string[] texts = [.. ((string[])["transaction_id", "transaction_date", "purchase_request_id", "purchase_request_date", "product_id"]).Select(
            key => CollectionsUtil.GetString(entry, key, ""))];
        return texts.Contains("")
            ? null
            : new UnconsumedTransaction(
                texts[0], texts[1], CollectionsUtil.GetString(entry, "receipt_data"), texts[2], SubscriptionInfo.ToDate(texts[3]), texts[4],
                CollectionsUtil.GetDictionaryOrDefault(entry, "custom_attributes"));
    }

    /// <summary>
    /// Builds the body for both created and failed transactions. The common fields come first; each
    /// later part adds its keys only when the transaction or the request has that part.
    /// </summary>
    private JsonMap TransactionToRequestArgs(TransactionData transaction, Option<PassthroughData> passthroughData)
    {
        var body = new JsonMap { ["game_sku"] = _settings.GameSku, ["product_id"] = transaction.ProductId!, ["device"] = DeviceDict, ["client_id"] = ClientId };
        // Null when there is no purchase, which a failed transaction may lack. That is why the
        // store-specific parts at the end use null-conditional access.
        var purchase = transaction.Purchase.Value;
        if (purchase != null)
        {
            body["transaction_identifier"] = purchase.TransactionId!;
            body["receipt_data"] = purchase.ReceiptData!;
            body["transaction_date"] = purchase.Date!;
        }
        if (transaction.Failed.Value is { } failure)
        {
            body["error_code"] = failure.Error.ToString();
            body["error_message"] = failure.ErrorMessage!;
        }
        // Links the transaction to what the game asked for. Without a known request the body goes
        // out without these fields, for example when a store reports a purchase that no stored
        // request matches.
        if (passthroughData.Value is { } request)
        {
            body["request_id"] = request.PurchaseRequestId;
            // Left out when the settings say that metadata goes only with InitializePurchase,
            // which sends it as custom_attributes.
            if (!_settings.SendMetadataOnlyInInitialize) body["metadata"] = request.Metadata;
            if (request.PurchasableItem is { } item)
            {
                body["game_sku_id"] = item.GameSkuId;
                body["localized_amount"] = item.PriceAmount;
                body["localized_currency"] = item.Currency!;
            }
        }
        // What only one kind of store supplies: a signature for Google Play, a user id and the
        // sandbox flag for Amazon, and a delay for the simulator.
        if (purchase?.GooglePlay.Value is { } googlePlay) body["receipt_signature"] = googlePlay.Signature!;
        if (purchase?.Amazon.Value is { } amazon)
        {
            body["receipt_user_id"] = amazon.UserId!;
            body["sandbox"] = amazon.Sandbox;
        }
        if (purchase?.Simulator.Value is { } simulator) body["delayed_until"] = FormatDateTime(simulator.DelayedUntil);
        return body;
    }

    /// <summary>
    /// The way out for requests whose answer is a JSON map. The service name is read anew for each
    /// call, so the environment in the settings at that moment counts.
    /// </summary>
    private Task<ServiceClientResult<JsonMap>> Ask(WebMethod method, string resource, JsonMap? body = null) =>
        _serviceClient.RequestJson(ServiceName + resource, method, body, null, _overrideSettings, Headers()).CallbackDisposeRequestOnSuccess();

    /// <summary>
    /// Like Ask, but it posts and leaves the answer as text. Its callers, Consume and the
    /// subscription reclaims, go by the status and don't read the text.
    /// </summary>
    private Task<ServiceClientResult<string?>> AskForText(string resource, JsonMap body) =>
        _serviceClient.RequestString(ServiceName + resource, WebMethod.Post, body, null, _overrideSettings, Headers()).CallbackDisposeRequestOnSuccess();

    /// <summary>New ones for each request, since the client writes the player's token into them.</summary>
    private static Dictionary<string, string> Headers() => new() { ["IAP-User-Agent"] = IapUserAgent };

    /// <summary>
    /// A missing list gives no objects. Cast expects maps and throws, once the result is read, on
    /// an entry of another kind; where such entries should be skipped, the callers elsewhere use
    /// OfType.
    /// </summary>
    private static IEnumerable<JsonMap> Objects(JsonMap answer, string key) => (CollectionsUtil.GetObject(answer, key) as JsonList ?? []).Cast<JsonMap>();

    /// <summary>
    /// A finished task, so methods that aren't async can turn a call down without sending a
    /// request.
    /// </summary>
    private static Task<InAppPurchaseServiceResult> Refused(string message) => Task.FromResult(new InAppPurchaseServiceResult(new ErrorInfo(null, message)));

    /// <summary>The answer as it came.</summary>
    private static async Task<InAppPurchaseServiceResult> Forward(Task<ServiceClientResult<JsonMap>> call)
    {
        // A fault or cancellation of the request passes through this await to the caller. Only an
        // answer that came back unsuccessful is turned into an error result.
        var answer = await call.InPlace();
        return answer.IsSuccessful ? new InAppPurchaseServiceResult(answer.ResponseValue) : new InAppPurchaseServiceResult(answer.ErrorInfo!);
    }
}
