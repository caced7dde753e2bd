namespace Orvane.Payments.IAP.Impl;

/// <summary>The programs of shops outside the game, as far as this machine has them.</summary>
public sealed class StorePlugins
{
    public IWebAPIWrapper? PaymentPage { get; init; }
}
