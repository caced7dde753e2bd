namespace Orvane.Payments.IAP.Impl;

/// <summary>The programs of shops outside the game, as far as this machine has them.</summary>
public sealed class StorePlugins
{
    /// <summary>Gets the name of a class and what its constructor is told.</summary>
    public Func<string, string?[], IBillingPlugin>? CreateBillingPlugin { get; init; }

    public IAppleStoreAdapter? AppleAdapter { get; init; }
    public IWebAPIWrapper? PaymentPage { get; init; }
}
