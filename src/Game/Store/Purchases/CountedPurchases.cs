using Orvane.Payments.IAP.Impl;

/// <summary>Counts the steps of purchases where everything else is counted.</summary>
public sealed class CountedPurchases : InAppPurchaseTracker
{
    public override void LogCount(string counter, string? attribute, long? value, string?[] taxonomy) => StatManager.TrackCount(
        counter, taxonomy.ElementAtOrDefault(0), taxonomy.ElementAtOrDefault(1), taxonomy.ElementAtOrDefault(2),
        taxonomy.ElementAtOrDefault(3), taxonomy.ElementAtOrDefault(4),
        (int)Math.Clamp(value ?? 0, 0, int.MaxValue));
}
