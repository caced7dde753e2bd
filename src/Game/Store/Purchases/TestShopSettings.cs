using Orvane.Payments.IAP;

/// <summary>Nobody takes money for this game: everything is as in a real shop, and at its end stands one that charges nothing.</summary>
public sealed class TestShopSettings(InAppPurchaseSettings.Builder builder) : InAppPurchaseSettings(builder)
{
    protected override Store DetermineStore() => Store.Simulator;
}
