/*
 * Translates between the store and the payment page: it checks arguments, writes them as JSON with
 * the keys the page is given, and turns the page's error texts into results. Initialize connects
 * the callbacks and then the page's store, and has to come before a payment is prompted. What the
 * player does on the page doesn't return through these methods but through the callbacks
 * registered there.
 */
namespace Orvane.Payments.IAP.Impl;

/// <summary>Tells the page what to show.</summary>
public sealed class StripeAdapter(InAppPurchaseSettings inAppPurchaseSettings, IWebAPIWrapper jsAPI) : IStripeAdapter
{
    private const string Start = "StripeAdapter.Initialize() - Invalid";

    /// <summary>
    /// The static files URL may be missing; the other three may not, and they are checked before
    /// the page is called at all.
    /// </summary>
    public Result Initialize(string callbackObject, string callbacks, string? staticFilesRootUrl, string? publishableKey)
    {
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(callbacks, $"{Start} callback strings provided; cannot be null/empty");
        checks.NotNullOrEmpty(callbackObject, $"{Start} pluginBridge Game Object Name provided; cannot be null/empty");
        checks.NotNullOrEmpty(publishableKey, $"{Start} Stripe Publishable Key provided; cannot be null/empty");
        if (!checks.IsSuccessful) return Result.Error(null, checks.ErrorMessage);
        try
        {
            // The delimiter must be the one with which the store joined its callback ids. If the
            // bridge fails, the page's store is not started, since its answers would have no way
            // back.
            if (jsAPI.InitializeCallbackBridge(callbackObject, callbacks, "|") is { Length: > 0 } fault)
                return Result.Error(null, "StripeStore: Could not initialize Plugin callback bridge. Error=" + fault);
            jsAPI.InitializeStore(staticFilesRootUrl, publishableKey);
            return Result.Success();
        }
        catch (Exception error)
        {
            // A page function that throws gives an error result, with the exception kept in it.
            return Result.Error(null, "Could not initialize stripe store", null, error);
        }
    }

    /// <summary>
    /// Returns either the message of the failed checks, without calling the page, or the page's own
    /// text.
    /// </summary>
    public string? PromptForPayment(
        PurchaseRequest? request, StripeDisplayParameters? displayParameters, string? localeCode, IReadOnlyDictionary<string, Vendor>? vendors)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(request, "A purchase request must be provided. None provided");
        checks.NotNull(displayParameters, "Display Parameters must be provided. None provided");
        if (!checks.IsSuccessful) return checks.ErrorMessage;
        // A vendor that is missing, or no vendors at all, gives null. It is then written as not
        // authorized and not preferred, with empty texts for its token and environment.
        var (stripe, braintree) = (vendors?.GetValueOrDefault(DirectPayVendor.Stripe), vendors?.GetValueOrDefault(DirectPayVendor.Braintree));
        // Zip code and email are required if either the vendor's metadata or the settings say so,
        // but only when Stripe is among the vendors: without it both are false, whatever the
        // settings are.
        return jsAPI.Pay(Json.Serialize(new JsonMap
        {
            ["user"] = new JsonMap { ["savedCards"] = Write(displayParameters!.SavedCards), ["email"] = displayParameters.Email },
            ["product"] = new JsonMap
            {
                ["name"] = request!.PurchasableItem?.Name ?? "",
                ["id"] = request.ProductId!,
                ["description"] = request.PurchasableItem?.Description ?? "",
                ["imageUrl"] = displayParameters.IconUrl,
                ["price"] = displayParameters.DisplayPrice,
                ["chargeAmount"] = displayParameters.ChargeAmount,
                ["currency"] = displayParameters.Currency,
                ["taxDescription"] = displayParameters.TaxDescription,
            },
            ["options"] = new JsonMap
            {
                ["localeCode"] = localeCode!,
                ["isZipRequired"] = stripe != null
                    && (CollectionsUtil.GetBool(stripe.Metadata, CustomConstants.ZIP_REQUIRED_KEY) || inAppPurchaseSettings.IsZipRequired),
                ["isEmailRequired"] = stripe != null
                    && (CollectionsUtil.GetBool(stripe.Metadata, CustomConstants.EMAIL_REQUIRED_KEY) || inAppPurchaseSettings.IsEmailRequired),
                ["requestId"] = request.RequestId,
                ["isPreferred"] = stripe?.Preferred ?? false,
                ["isAuthorized"] = stripe != null,
            },
            ["braintree"] = new JsonMap
            {
                ["token"] = braintree == null ? "" : CollectionsUtil.GetString(braintree.Attributes, CustomConstants.TOKEN_KEY, ""),
                ["environment"] = braintree == null ? "" : CollectionsUtil.GetString(braintree.Metadata, CustomConstants.ENVIRONMENT_KEY, ""),
                ["isPreferred"] = braintree?.Preferred ?? false,
                ["isAuthorized"] = braintree != null,
            },
        })!);
    }

    /// <summary>
    /// Null and empty text from the page both count as success.
    /// </summary>
    public Result HandlePurchaseResponse(string? clientSecret) =>
        jsAPI.HandlePurchaseResponse(clientSecret) is { Length: > 0 } fault ? Result.Error(null, fault) : Result.Success();
    /// <summary>
    /// Null is passed on as null and not as an empty list, so the page can tell "no answer" from
    /// "no cards left".
    /// </summary>
    public void DeleteCardCallback(IReadOnlyList<WebStoreCardInfo>? activeCards) =>
        jsAPI.DeleteCardCallback(activeCards == null ? null : Json.Serialize(Write(activeCards)));
    public void Dispose() => jsAPI.Dispose();

    /// <summary>
    /// No cards give an empty list, so "savedCards" is always a list. The cards are written with
    /// the key names meant for the page's script.
    /// </summary>
    private static List<JsonMap> Write(IReadOnlyList<WebStoreCardInfo>? cards) =>
        [.. (cards ?? []).Select(static card => card.ToDictionary(WebStoreCardInfo.JsKeySchema))];
}
