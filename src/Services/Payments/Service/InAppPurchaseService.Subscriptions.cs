/*
 * Asks the payments service to reclaim subscriptions and purchases, whether the player can have an
 * introductory price, and which subscriptions the player has. A call checks what it needs, sends
 * its request through Ask or AskForText, and waits with Ended, which hands back the finished task
 * so that a fault or cancellation can be looked at instead of caught. Failures come back as error
 * results. Both forms of SubscriptionReclaim leave the reading of the answer to
 * HandleSubscriptionReclaimTask, and ReclaimBody gives the reclaim requests their common fields.
 */
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Payments.IAP.Impl;

public sealed partial class InAppPurchaseService
{
    private const string IOSReclaimResource = "/v3/subscriptions/ios/reclaim";
    private const string AndroidReclaimResource = "/v3/subscriptions/google_play/reclaim";
    private const string ReclaimResource = "/v3/reclaim";
    private const string SubscriptionIntroductoryPricingEligibilityResource = "/v3/subscriptions/{0}/getSubscriptionIntroPriceEligible";
    private const string UserSubscriptionInformation = "/v3/subscriptions/getUserSubscriptions?active={0}";

    private static ErrorInfo NotAuthorized => Invalid("Not Authorized", "Client does not have user authentication.");

    /// <summary>
    /// Takes one receipt as text and sends it to the iOS resource. Missing user auth is reported
    /// before a missing receipt, and neither case sends a request.
    /// </summary>
    public override async Task<Result> SubscriptionReclaim(string? appReceipt)
    {
        if (!_serviceClient.HasUserAuth) return Result.Error(NotAuthorized);
        if (string.IsNullOrEmpty(appReceipt)) return Result.Error(Invalid("Invalid Receipt", $"Receipt is invalid. Receipt = {appReceipt}"));
        return HandleSubscriptionReclaimTask(await AskForText(IOSReclaimResource, ReclaimBody("receipt", appReceipt)).Ended());
    }

    /// <summary>
    /// Takes receipts as a list of maps for the Google Play resource. The list goes out as it is,
    /// even when empty.
    /// </summary>
    public override async Task<Result> SubscriptionReclaim(List<JsonMap> receipts) => _serviceClient.HasUserAuth
        ? HandleSubscriptionReclaimTask(await AskForText(AndroidReclaimResource, ReclaimBody("receipts", receipts)).Ended())
        : Result.Error(NotAuthorized);

    /// <summary>
    /// Needs at least one of the two kinds of receipts; when both are given they travel in the same
    /// body. An empty string or list is not null, so it passes the check and is sent.
    /// </summary>
    public override async Task<RestorePurchasesResult> Reclaim(string? receipts = null, List<JsonMap>? receiptPairs = null)
    {
        if (!_serviceClient.HasUserAuth) return new RestorePurchasesResult(NotAuthorized);
        if (receipts == null && receiptPairs == null) return new RestorePurchasesResult(Invalid("Invalid Receipts", "Invalid Receipts."));
        var body = ReclaimBody("store", _settings.ActiveStoreName);
        if (receipts != null) body["receipts"] = receipts;
        if (receiptPairs != null) body["receipt_pairs"] = receiptPairs;
        var ended = await Ask(WebMethod.Post, ReclaimResource, body).Ended();
        // Must come before Result is touched, since reading the result of a faulted or cancelled
        // task throws.
        if (!ended.IsCompletedSuccessfully) return Failed("Reclaim:: Task is faulted or canceled.");
        if (ended.Result?.Response is not { } response) return Failed("Reclaim:: Task response was null.");
        if (response.Status != 200) return Failed($"Reclaim:: Default case with response status = {response.Status}");
        if (ended.Result.ResponseValue is not { } answer) return Failed("Reclaim:: ResponseValue is null");
        // A missing product list counts as an empty one, so the result is a success without
        // purchases. Absent texts are read as empty, and the filter then drops the entry: one with
        // a product id and a type but no transaction id falls out, while its neighbours stay.
        return new RestorePurchasesResult([.. (CollectionsUtil.GetObject(answer, "products") as JsonList ?? []).OfType<JsonMap>()
            .Select(static entry => new RestoredPurchase(
                CollectionsUtil.GetString(entry, "product_id", ""), CollectionsUtil.GetString(entry, "type", ""),
                CollectionsUtil.GetString(entry, "transaction_id", "")))
            .Where(static entry => entry is { ProductId: not "", Type: not "", TransactionId: not "" })]);

        static RestorePurchasesResult Failed(string message) => new(new ErrorInfo(null, message));
    }

    public override async Task<SubscriptionIntroductoryPricingEligibilityResult> GetSubscriptionIntroductoryPricingStatus()
    {
        const string Name = nameof(GetSubscriptionIntroductoryPricingStatus) + "::";
        if (string.IsNullOrEmpty(_settings.GameSku)) return Failed("Game SKU was null or empty.");
        // The SKU becomes one segment of the path, so it is escaped: a/b goes out as a%2Fb instead
        // of adding a segment.
        var ended =
            await Ask(WebMethod.Get, string.Format(SubscriptionIntroductoryPricingEligibilityResource, Uri.EscapeDataString(_settings.GameSku))).Ended();
        // The exception is null when the task was cancelled, so the error carries one only after a
        // fault.
        if (!ended.IsCompletedSuccessfully) return Failed("Task is either cancelled or faulted.", ended.Exception);
        if (ended.Result.Response is not { } response) return Failed("Task response was null.");
        return response.Status == 200 && ended.Result.IsSuccessful
            ? new SubscriptionIntroductoryPricingEligibilityResult(ended.Result.ResponseValue)
            : Failed($"Default case with response status = {response.Status}");

        static SubscriptionIntroductoryPricingEligibilityResult Failed(string message, Exception? exception = null) =>
            new(new ErrorInfo(null, $"{Name} {message}", null, exception));
    }

    /// <summary>
    /// Gives one subscription for each product id. When a product comes more than once, the entry
    /// that expires last wins: of two that end on day 10 and day 40, the second is returned.
    /// </summary>
    public override async Task<Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>> GetUserSubscriptionsInformation(bool active)
    {
        const string Name = nameof(GetUserSubscriptionsInformation) + "::";
        if (string.IsNullOrEmpty(_settings.GameSku)) return Failed($"{Name} Game SKU was null or empty.");
        // The bool is formatted by .NET, so the query says active=True or active=False, with a
        // capital letter.
        var ended = await Ask(WebMethod.Get, string.Format(UserSubscriptionInformation, active)).Ended();
        if (!ended.IsCompletedSuccessfully) return Failed("Task faulted or cancelled.");
        // The client's own error is passed on unchanged and takes precedence over the status check
        // below.
        if (!ended.Result.IsSuccessful) return Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>.Error(ended.Result.ErrorInfo!, useErrorInfo: true);
        // Matches only a response that is there and has another status; without a response the
        // reading goes on with the value.
        if (ended.Result.Response is { Status: not 200 } response) return Failed($"{Name} Default case with response status = {response.Status}");
        if (CollectionsUtil.GetObject(ended.Result.ResponseValue, "subscriptions") is not JsonList subscriptions)
            return Failed("Could not parse subscription array. Array is null.");
        // Who begins anew has two.
        return Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>.Success(
            subscriptions.Cast<JsonMap>().Select(SubscriptionInfo.FromDictionary).GroupBy(static subscription => subscription.ProductId)
                .ToDictionary(static product => product.Key, static product => product.MaxBy(static subscription => subscription.ExpiresAt)!));

        static Result<Dictionary<string, SubscriptionInfo>, ErrorInfo> Failed(string message) =>
            Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>.Error(new ErrorInfo(null, message), useErrorInfo: true);
    }

    /// <summary>
    /// The exception isn't thrown; it carries the short reason inside the error, next to the longer
    /// message.
    /// </summary>
    private static ErrorInfo Invalid(string reason, string message) => new(new InvalidOperationException(reason), message);

    /// <summary>
    /// Expects a task that has already ended, as Ended returns it; with one still running, reading
    /// Result would block the thread.
    /// </summary>
    private static Result HandleSubscriptionReclaimTask(Task<ServiceClientResult<string?>> ended)
    {
        const string Name = $"{nameof(InAppPurchaseService)}.{nameof(HandleSubscriptionReclaimTask)}::";
        // A task wraps what it threw in an AggregateException, so the inner one is passed on as
        // the real cause.
        if (ended.IsFaulted) return Result.Error(ended.Exception!.InnerException, $"{Name} Task is faulted.");
        if (ended.IsCanceled) return Result.Error(null, $"{Name} Task is cancelled.");
        // A missing result or response falls through to the null case. The four listed codes are
        // cast to ReclaimResult so that the caller can tell them apart. Only 200 is a success:
        // even 201 ends as an unhandled status.
        return ended.Result?.Response?.Status switch
        {
            null => Result.Error(null, "Task result response is null"),
            200 => Result.Success(),
            403 or 404 or 422 or 500 =>
                Result.Error((ReclaimResult)ended.Result.Response.Status, $"{Name} Something went wrong with code = {ended.Result.Response.Status} "),
            _ => Result.Error(null, "Unhandled Status code."),
        };
    }

    /// <summary>
    /// Builds a new map for each call, so Reclaim can add its receipts to it. The one varying entry
    /// is the receipt data for SubscriptionReclaim and the store name for Reclaim.
    /// </summary>
    private JsonMap ReclaimBody(string key, object value) =>
        new() { ["gameSku"] = _settings.GameSku, ["device"] = DeviceDict, ["clientId"] = ClientId, [key] = value };
}
