namespace Orvane.Payments.IAP.Impl;

/// <summary>The shop's own program on this machine.</summary>
public interface IAppleStoreAdapter
{
    void Initialize(string callbackObject, string callbacks);
    void PostInitialize();

    /// <param name="productIds">With commas between them.</param>
    void GetProducts(string productIds);

    void Purchase(string productId, string requestId);
    void RefreshReceipt(bool userInitiated);
    void FinishPurchase(string transactionIdentifier);

    /// <summary>JSON, at once; null when nobody can say.</summary>
    string? GetInflightPurchases();

    void UnregisterCallbacks();

    /// <summary>At once; null when nobody can say.</summary>
    string? GetCountryOfPurchase();
}
