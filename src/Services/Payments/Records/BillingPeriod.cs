namespace Orvane.Payments.IAP;

/// <summary>How often a subscription is paid, and on what terms it begins.</summary>
public sealed class BillingPeriod(BillingPeriod.UnitOfTimeTypes unitOfTime, int duration, IntroductoryPricing? introPricing = null) : IEquatable<BillingPeriod>
{
    public enum UnitOfTimeTypes
    {
        Day = 0,
        Week = 1,
        Month = 2,
        Year = 3,
    }

    public UnitOfTimeTypes UnitOfTime { get; } = unitOfTime;

    /// <summary>In units of time.</summary>
    public int Duration { get; } = duration;

    public IntroductoryPricing? IntroPricing { get; } = introPricing;

    /// <summary>None for a record that is missing or empty; one with an unknown unit is an error.</summary>
    public static BillingPeriod? FromDictionary(JsonMap? dictionary) => CollectionsUtil.IsEmpty(dictionary)
        ? null
        : new BillingPeriod(
            Read<UnitOfTimeTypes>(dictionary, SubscriptionProductConstants.UNIT_OF_TIME_KEY),
            CollectionsUtil.GetInt(dictionary, SubscriptionProductConstants.DURATION_KEY),
            IntroductoryPricing.FromDictionary(CollectionsUtil.GetDictionary(dictionary, SubscriptionProductConstants.INTRODUCTORY_PRICING_KEY)));

    public JsonMap AsDictionary()
    {
        var dictionary = new JsonMap
        {
            [SubscriptionProductConstants.UNIT_OF_TIME_KEY] = UnitOfTime.ToString(),
            [SubscriptionProductConstants.DURATION_KEY] = Duration,
        };
        if (IntroPricing != null) dictionary[SubscriptionProductConstants.INTRODUCTORY_PRICING_KEY] = IntroPricing.AsDictionary();
        return dictionary;
    }

    public bool Equals(BillingPeriod? other) =>
        other is not null && UnitOfTime == other.UnitOfTime && Duration == other.Duration && IntroPricing == other.IntroPricing;
    public override bool Equals(object? obj) => Equals(obj as BillingPeriod);
    public override int GetHashCode() => unchecked(Duration.GetHashCode() + UnitOfTime.GetHashCode() + (IntroPricing?.GetHashCode() ?? 0));
    public static bool operator ==(BillingPeriod? one, BillingPeriod? other) => one?.Equals(other) ?? other is null;
    public static bool operator !=(BillingPeriod? one, BillingPeriod? other) => !(one == other);

    internal static T Read<T>(JsonMap dictionary, string key) where T : struct, Enum
    {
        var text = CollectionsUtil.GetString(dictionary, key);
        return Enum.TryParse<T>(text, ignoreCase: true, out var value) && Enum.IsDefined(value)
            ? value
            : throw new FormatException($"{key} is no {typeof(T).Name}: {text}");
    }
}
