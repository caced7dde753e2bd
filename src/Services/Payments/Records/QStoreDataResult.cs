namespace Orvane.Payments.IAP;

/// <summary>Where a player finds the publisher's shop on the web, and in which currency it sells to him.</summary>
public sealed class QStoreDataResult : Result
{
    public QStoreDataResult(string? qStoreURI, string? countryOfPurchase, string? currency) : base(null)
    {
        QStoreURI = qStoreURI;
        CountryOfPurchase = countryOfPurchase;
        Currency = currency;
    }

    public QStoreDataResult(ErrorInfo error) : base(error)
    {
    }

    /// <summary>Holds the player's token: neither log nor show it.</summary>
    public string? QStoreURI { get; }

    public string? CountryOfPurchase { get; }
    public string? Currency { get; }
}
