using System.Globalization;

namespace Orvane.Payments.IAP.Impl;

/// <param name="items">What could be bought the last time.</param>
/// <param name="catalogTimestamp">When the publisher made the catalog, or it was fetched.</param>
public sealed class CachedCatalog(IReadOnlyList<PurchasableItem> items, DateTime catalogTimestamp)
{
    public IReadOnlyList<PurchasableItem> Items { get; } = items;
    public DateTime CatalogTimestamp { get; } = catalogTimestamp;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"[Items={Items}, CatalogTimestamp={CatalogTimestamp}]");
}
