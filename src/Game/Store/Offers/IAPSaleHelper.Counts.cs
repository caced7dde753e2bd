using System.Globalization;

/// <summary>Each package of a special offer can be bought once. What was bought is kept with what the player has paid, by the sale's start.</summary>
public partial class IAPSaleHelper
{
    private const int MAX_SPECIAL_OFFER_PURCHASE = 1;
    private const long BLOB_MAXDAYS_EXPIRE = 7776000; // seconds: 90 days
    private const string BLOB_TOTAL_SALESPURCHASES = "totalSalePurchases";
    private const string BLOB_SALESPURCHASES = "salePurchases";

    private readonly Dictionary<string, Dictionary<string, int>> _totalPurchasedSalePacks = [];
    private int _totalSalePacks;

    private static string SaleKey => Text(Special + "start");

    public void SalesSpecialOffer_DoPurchase(string productId)
    {
        if (!IsOnOffer(productId)) return;
        if (!_totalPurchasedSalePacks.TryGetValue(SaleKey, out var counts)) _totalPurchasedSalePacks[SaleKey] = counts = [];
        counts[productId] = counts.GetValueOrDefault(productId) + 1;
        _totalSalePacks++;
    }

    public bool IsSalesSpecialOffer_MaxPurchased(string productId) =>
        IsOnOffer(productId) && _totalPurchasedSalePacks.GetValueOrDefault(SaleKey)?.GetValueOrDefault(productId) >= MAX_SPECIAL_OFFER_PURCHASE;

    public void GetBlobDataToSave(BlobSaveDictionary section)
    {
        section.Add(BLOB_TOTAL_SALESPURCHASES, _totalSalePacks);
        if (_totalPurchasedSalePacks.Count == 0) return;
        var sales = new BlobSaveDictionary();
        foreach (var (sale, counts) in _totalPurchasedSalePacks)
        {
            var products = new BlobSaveDictionary();
            foreach (var (product, count) in counts) products.Add(product, count);
            sales.Add(sale, products);
        }

        section.Add(BLOB_SALESPURCHASES, sales);
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        _totalSalePacks = CollectionsUtil.GetInt(data, BLOB_TOTAL_SALESPURCHASES);
        foreach (var (sale, counts) in CollectionsUtil.GetDictionary(data, BLOB_SALESPURCHASES) ?? new JsonMap())
        {
            if (counts is not JsonMap products
                || !long.TryParse(sale, NumberStyles.Integer, CultureInfo.InvariantCulture, out var start)
                || JXTime.CurrentUnix() - start >= BLOB_MAXDAYS_EXPIRE)
                continue;
            _totalPurchasedSalePacks[sale] = products.Keys.ToDictionary(static product => product, product => CollectionsUtil.GetInt(products, product));
        }
    }

    /// <summary>Wherever it is bought: nobody need have seen the sale.</summary>
    private bool IsOnOffer(string productId)
    {
        if (CurrentSaleState == SaleStateEnum.saleNone) UpdateActiveSale();
        return CurrentSaleState == SaleStateEnum.saleSpecialOffer
            && IsSalesSpecialOffer_Enabled(true)
            && GetActiveSale_SpotPackages().Exists(package => package.ItemCode == productId);
    }
}
