namespace Orvane.Payments.IAP.Impl;

/// <summary>The page on which the player pays by card, as the store sees it.</summary>
public interface IStripeAdapter
{
    Result Initialize(string callbackObject, string callbacks, string? staticFilesRootUrl, string? publishableKey);

    /// <summary>Why the page couldn't be opened; empty when it is.</summary>
    string? PromptForPayment(
        PurchaseRequest? request, StripeDisplayParameters? displayParameters, string? localeCode, IReadOnlyDictionary<string, Vendor>? vendors);

    /// <param name="clientSecret">With one, the page has the player prove to his bank who he is; without, it is done.</param>
    Result HandlePurchaseResponse(string? clientSecret);

    void DeleteCardCallback(IReadOnlyList<WebStoreCardInfo>? activeCards);
    void Dispose();
}

/// <summary>The functions of the page itself. Texts that come back say what went wrong; empty ones that nothing did.</summary>
public interface IWebAPIWrapper
{
    string? InitializeCallbackBridge(string callbackObject, string callbacks, string delimiter);
    string? InitializeStore(string? staticFilesRootUrl, string? publishableKey);
    string? Pay(string json);
    string? HandlePurchaseResponse(string? clientSecret);
    void Dispose();
    void DeleteCardCallback(string? json);
}
