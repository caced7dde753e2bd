namespace Orvane.Payments.IAP;

/// <summary>Who takes the money.</summary>
public enum Store
{
    Apple = 0,
    AppleMac = 1,
    GooglePlay = 2,
    Amazon = 3,
    Facebook = 4,
    Microsoft = 5,

    /// <summary>Nobody: a shop to try things out, which charges nothing.</summary>
    Simulator = 6,

    DirectPay = 7,
    Stripe = DirectPay,
    Steam = 8,
    MicrosoftUWP = 9,
}

public enum AndroidStore
{
    GooglePlay = 0,
    Amazon = 1,
}

public enum StandaloneStore
{
    Steam = 0,
    MicrosoftUWP = 1,
}

public enum WebStore
{
    Facebook = 0,
    DirectPay = 1,
}

/// <summary>Who charges cards on the web.</summary>
public static class DirectPayVendor
{
    public const string Stripe = "STRIPE";
    public const string Braintree = "BRAINTREE";
}
