using Orvane.Payments.IAP;

namespace ContentBuilder.Data;

/// <summary>
/// Follows each package of the store to its end: place in the store, exchange, package, product of the catalog. Where one of them leads nowhere, the
/// package isn't shown, and nobody would notice; or somebody pays and gets nothing.
/// </summary>
internal sealed class StoreChecker(
    IReadOnlyDictionary<string, ProtoData> records, IReadOnlyDictionary<string, Outline> lines, IReadOnlyList<CatalogProduct> catalog,
    List<ContentException> problems)
{
    private const string Variant = "gold_exchange_";
    private const string Bundles = "bundles";

    /// <summary>Each has a number behind it.</summary>
    private static readonly string[] Places = ["coins_store_package_", "bundles_store_package_"];

    /// <summary>Each names several, with commas between them.</summary>
    private static readonly string[] Lists = ["starterpack_master_lp_pack_codes", "starterpack_master_pp_pack_code"];

    public void Check()
    {
        foreach (var setting in records.Values.OfType<ProtoSetting>())
        {
            if (setting.id == "subscription_bundle_name") CheckExchange(setting, setting.stringValue + "_pack");
            var isList = Lists.Contains(setting.id);
            if (!isList && !Places.Any(setting.id.StartsWith)) continue;
            foreach (var exchange in isList ? (setting.stringValue ?? "").Split(',', StringSplitOptions.TrimEntries) : [setting.stringValue ?? ""])
                CheckExchange(setting, exchange);
        }

        var packages = records.Values.OfType<ProtoInAppPurchase>().ToList();
        foreach (var package in packages) CheckPackage(package);
        foreach (var exchange in records.Values.OfType<ProtoStoreExchange>())
            foreach (var package in exchange.packsForVariants ?? [])
                if (records.GetValueOrDefault(package) is not ProtoInAppPurchase) Report(exchange, $"there is no InAppPurchase \"{package}\"");
        foreach (var product in catalog)
            if (!product.Subscription && !packages.Exists(package => package.itemCode == product.ProductCode))
                problems.Add(
                    new ContentException(
                        "content/IAP/catalog.txt", $"who buys \"{product.ProductCode}\" gets nothing: there is no InAppPurchase with this itemCode"));
    }

    private void CheckExchange(ProtoSetting place, string id)
    {
        if (records.GetValueOrDefault(id) is not ProtoStoreExchange exchange) Report(place, $"there is no StoreExchange \"{id}\"");
        else if (exchange.packsForVariants is not { Length: > 0 } packages) Report(exchange, "it needs packsForVariants");
        else if (records.GetValueOrDefault(Variant + id) is not ProtoSetting variant)
            Report(exchange, $"the setting \"{Variant}{id}\" must say which of its packages is sold: 1 is the first");
        else if (!int.TryParse(variant.stringValue, out var number) || number < 1 || number > packages.Length)
            Report(variant, $"{variant.stringValue} is none of the packages of \"{id}\"");
    }

    private void CheckPackage(ProtoInAppPurchase package)
    {
        if (!catalog.Any(product => product.ProductCode == package.itemCode))
            Report(package, $"the shop sells no \"{package.itemCode}\": see content/IAP/catalog.txt");
        if (package.currencyAmounts is not { Length: > 0 } amounts) Report(package, "it needs currencyAmounts, or its purchase never ends");
        else
            foreach (var (currency, amount) in amounts)
                if (amount < 1 || records.GetValueOrDefault(currency) is not ProtoInventoryItem) Report(package, $"{amount} \"{currency}\" can't be given");
        if (package.itemCode?.Contains(Bundles) == true && records.GetValueOrDefault(package.itemCode) is not ProtoInventoryBundle)
            Report(package, $"there is no InventoryBundle \"{package.itemCode}\"");
    }

    private void Report(ProtoData record, string problem) => lines[record.id].Report(problem);
}
