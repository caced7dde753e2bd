namespace Orvane.Payments.IAP;

/// <summary>The terms on which a subscription begins.</summary>
public sealed class IntroductoryPricing(
    IntroductoryPricing.IntroductoryTypes introductoryType, BillingPeriod.UnitOfTimeTypes unitOfTime, int duration, double price)
    : IEquatable<IntroductoryPricing>
{
    public enum IntroductoryTypes
    {
        Free_Trial = 0,
    }

    public IntroductoryTypes IntroductoryType { get; } = introductoryType;
    public BillingPeriod.UnitOfTimeTypes UnitOfTime { get; } = unitOfTime;
    public int Duration { get; } = duration;
    public double Price { get; } = price;

    /// <summary>None for a record that is missing or empty; one with an unknown type or unit is an error.</summary>
    public static IntroductoryPricing? FromDictionary(JsonMap? dictionary) => CollectionsUtil.IsEmpty(dictionary)
        ? null
        : new IntroductoryPricing(
            BillingPeriod.Read<IntroductoryTypes>(dictionary, SubscriptionProductConstants.INTRODUCTORY_TYPE_KEY),
            BillingPeriod.Read<BillingPeriod.UnitOfTimeTypes>(dictionary, SubscriptionProductConstants.UNIT_OF_TIME_KEY),
            CollectionsUtil.GetInt(dictionary, SubscriptionProductConstants.DURATION_KEY),
            CollectionsUtil.GetDouble(dictionary, SubscriptionProductConstants.INTRODUCTORY_TYPE_PRICE_KEY));

    public JsonMap AsDictionary() => new()
    {
        [SubscriptionProductConstants.UNIT_OF_TIME_KEY] = UnitOfTime.ToString(),
        [SubscriptionProductConstants.DURATION_KEY] = Duration,
        [SubscriptionProductConstants.INTRODUCTORY_TYPE_KEY] = IntroductoryType.ToString(),
        [SubscriptionProductConstants.INTRODUCTORY_TYPE_PRICE_KEY] = Price,
    };

    public bool Equals(IntroductoryPricing? other) =>
        other is not null
            && UnitOfTime == other.UnitOfTime
            && Duration == other.Duration
            && Price.Equals(other.Price)
            && IntroductoryType == other.IntroductoryType;

    public override bool Equals(object? obj) => Equals(obj as IntroductoryPricing);
    public override int GetHashCode() => unchecked(Duration.GetHashCode() + UnitOfTime.GetHashCode() + Price.GetHashCode() + IntroductoryType.GetHashCode());
    public static bool operator ==(IntroductoryPricing? one, IntroductoryPricing? other) => one?.Equals(other) ?? other is null;
    public static bool operator !=(IntroductoryPricing? one, IntroductoryPricing? other) => !(one == other);
}
