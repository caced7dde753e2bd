/*
 * Serves purchases made on a web page: charges a card or another payment source, fetches the
 * configuration, deletes saved cards, and asks which country and currency apply. GetConfig passes
 * the answer on through Forward. The others wait with Ended, check that the task completed before
 * they read it, and build their own result types from the answer.
 */
using Orvane.Qkit.Net;

namespace Orvane.Payments.IAP.Impl;

public sealed partial class InAppPurchaseService
{
    private const string WebPurchaseResource = "/v3/purchases";
    private const string WebConfigResource = "/v3/config";
    private const string DeleteResource = "/v3/cards";
    private const string CountryOfPurchaseResource = "/v3/getCountryOfPurchase";

    public override async Task<Result<MakeWebPurchaseResult, ErrorInfo>> MakeWebPurchase(
        string paymentSourceId, string? receiptEmail, string requestId, string productId, bool isUsingSavedCard, bool shouldSaveCard, string vendor,
        JsonMap? metadata = null)
    {
        // The key under which the payment source is sent tells the service what kind it is. The
        // vendor is looked at first, so with Braintree it is a nonce even if a saved card is in
        // use; otherwise a saved card goes as card_to_charge and a new one as payment_source_id.
        var source = vendor == DirectPayVendor.Braintree ? "braintree_nonce" : isUsingSavedCard ? "card_to_charge" : "payment_source_id";
        // Saving is requested only for a card that isn't saved yet: with both flags true,
        // save_card goes out as false.
        var body = new JsonMap
        {
            ["device"] = DeviceDict,
            ["product_id"] = productId,
            ["request_id"] = requestId,
            ["client_id"] = ClientId,
            ["save_card"] = shouldSaveCard && !isUsingSavedCard,
            ["vendor"] = vendor,
            [source] = paymentSourceId,
        };
        // An absent email or absent metadata leaves its key out of the body. An empty metadata map
        // is still sent.
        if (!string.IsNullOrEmpty(receiptEmail)) body["receipt_email"] = receiptEmail;
        if (metadata != null) body["metadata"] = metadata;
        var ended = await Ask(WebMethod.Post, WebPurchaseResource, body).Ended();
        if (!ended.IsCompletedSuccessfully)
            return Result<MakeWebPurchaseResult, ErrorInfo>.Error(
                new ErrorInfo(null, "MakeWebPurchase Web Request task was cancelled or faulted."), useErrorInfo: true);
        // A success without a response is reported with status 0. A failure carries the raw text
        // of the response as its message, or Unknown when there is none.
        return ended.Result.IsSuccessful
            ? Result<MakeWebPurchaseResult, ErrorInfo>.Success(new MakeWebPurchaseResult(ended.Result.Response?.Status ?? 0, ended.Result.ResponseValue))
            : Result<MakeWebPurchaseResult, ErrorInfo>.Error(ended.Result.ErrorInfo!, ended.Result.Response?.Text ?? "Unknown");
    }

    /// <summary>
    /// The store goes into the query. Without user auth nothing is sent, and the caller gets a
    /// finished task that holds the error.
    /// </summary>
    public override Task<InAppPurchaseServiceResult> GetConfig() => _serviceClient.HasUserAuth
        ? Forward(Ask(WebMethod.Get, $"{WebConfigResource}?store={_settings.ActiveStoreName}"))
        : Refused("No session is available to request the IAP SDK config info.");

    /// <summary>
    /// On success the result is the list of cards that the service gives as active. An empty list
    /// means that none are left, while an empty option means that the request failed. The server's
    /// schema is needed because the service writes the number under card_number.
    /// </summary>
    public override async Task<Option<IReadOnlyList<WebStoreCardInfo>>> DeleteSavedCard(IReadOnlyList<string> cardIds)
    {
        var ended = await Ask(WebMethod.Post, DeleteResource, new JsonMap { ["cards_to_delete"] = cardIds }).Ended();
        return ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true }
            ? Option<IReadOnlyList<WebStoreCardInfo>>.Some(
                [.. Objects(ended.Result.ResponseValue, "active_cards")
                    .Select(static card => WebStoreCardInfo.FromDictionary(card, WebStoreCardInfo.ServerKeySchema))])
            : default;
    }

    public override async Task<QStoreDataResult> GetCountryOfPurchase(string? currency, string? preferredCountry)
    {
        if (!_serviceClient.HasUserAuth) return new QStoreDataResult(NotAuthorized);
        // The currency is sent even when null, the country only when there is one.
        var body = new JsonMap { ["currency"] = currency! };
        if (!string.IsNullOrEmpty(preferredCountry)) body["country"] = preferredCountry;
        var ended = await Ask(WebMethod.Post, CountryOfPurchaseResource, body).Ended();
        if (!ended.IsCompletedSuccessfully) return new QStoreDataResult(new ErrorInfo(null, "Task was cancelled or faulted."));
        // If the answer names no currency, the one asked with is used; the country has no such
        // fallback.
        return ended.Result.IsSuccessful
            ? new QStoreDataResult("",
                CollectionsUtil.GetString(ended.Result.ResponseValue, "country"),
                CollectionsUtil.GetString(ended.Result.ResponseValue, "currency", currency))
            : new QStoreDataResult(ended.Result.ErrorInfo!);
    }
}
