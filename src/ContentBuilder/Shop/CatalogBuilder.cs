using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Payments.IAP;
using Orvane.Payments.IAP.Impl;

namespace ContentBuilder.Shop;

/// <summary>Writes the shop's catalog as the publisher hands it out, signed with the game's key.</summary>
public static class CatalogBuilder
{
    public const string Source = "catalog.txt";
    private const string Key = "key.txt";
    private const string Target = "SIMULATOR.json";
    private const int Columns = 5;

    /// <exception cref="ContentException">Names every problem with its file and line.</exception>
    public static void Build(string sourceFolder, string targetFolder)
    {
        var source = Path.Combine(sourceFolder, Source);
        var key = File.ReadAllText(Path.Combine(sourceFolder, Key)).Trim();
        var catalog = new JsonList(Read(source).Select(static product => product.AsDictionary()));
        File.WriteAllText(Path.Combine(targetFolder, Target), Json.Serialize(new JsonMap
        {
            ["catalog"] = catalog,
            ["digest"] = CatalogDigest.Of(catalog, key),
            ["generatedTimestamp"] = new DateTimeOffset(File.GetLastWriteTimeUtc(source)).ToUnixTimeSeconds(),
        }));
        File.WriteAllText(Path.Combine(targetFolder, Key), key);
    }

    /// <summary>The products in the order in which they were written.</summary>
    public static List<CatalogProduct> Read(string path)
    {
        var (products, problems) = (new List<CatalogProduct>(), new List<ContentException>());
        var lines = File.ReadAllLines(path);
        for (var i = 0; i < lines.Length; i++)
        {
            if (lines[i].Trim() is not { Length: > 0 } line || line[0] == '#') continue;
            try
            {
                var product = ReadProduct(line);
                if (products.Exists(known => known.ProductCode == product.ProductCode || known.ProductId == product.ProductId)) throw new FormatException("its code or id stands here already");
                products.Add(product);
            }
            catch (FormatException error)
            {
                problems.Add(new ContentException($"{path}({i + 1})", error.Message));
            }
        }
        return problems.Count == 0 ? products : throw new ContentException(problems);
    }

    private static CatalogProduct ReadProduct(string line)
    {
        var parts = line.Split('=', 2);
        var values = parts.Length == 2 ? parts[1].Split('|', StringSplitOptions.TrimEntries) : [];
        if (values.Length != Columns || values.Contains("") || parts[0].Trim() == "") throw new FormatException("write code = id | dollars | kind | name | description");
        if (!decimal.TryParse(values[1], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var price) || price <= 0) throw new FormatException($"{values[1]} is no price");
        var product = new JsonMap
        {
            [ProductConstants.PRODUCT_CODE_KEY] = parts[0].Trim(), [ProductConstants.PRODUCT_ID_KEY] = values[0], [ProductConstants.USD_AMOUNT_KEY] = price,
            [ProductConstants.TYPE_KEY] = ProductTypeConstants.CONSUMABLE, [ProductConstants.NAME_KEY] = values[3],
            [ProductConstants.METADATA_KEY] = new JsonMap { [ProductConstants.DESCRIPTION_KEY] = values[4] },
        };
        if (values[2] != ProductTypeConstants.CONSUMABLE)
        {
            if (values[2].Split(' ') is not [var count, var unit] || !int.TryParse(count, out var duration) || duration < 1 || !Enum.TryParse<BillingPeriod.UnitOfTimeTypes>(unit, true, out var time))
                throw new FormatException($"\"{values[2]}\" is neither \"consumable\" nor a time like \"1 month\"");
            product[ProductConstants.TYPE_KEY] = ProductTypeConstants.SUBSCRIPTION;
            product[ProductConstants.SUBSCRIPTION_KEY] = true;
            product[ProductConstants.BILLING_PERIOD_KEY] = new BillingPeriod(time, duration).AsDictionary();
        }
        return CatalogProduct.FromDictionary(product);
    }
}
