namespace Orvane.Payments.IAP;

/// <summary>Whether the player may still begin a subscription on its introductory terms, in the service's own words.</summary>
public sealed class SubscriptionIntroductoryPricingEligibilityResult : Result
{
    public SubscriptionIntroductoryPricingEligibilityResult(JsonMap response) : base(null) => Response = response;

    public SubscriptionIntroductoryPricingEligibilityResult(ErrorInfo error) : base(error)
    {
    }

    public JsonMap? Response { get; }
}
