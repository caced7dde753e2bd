using Orvane.Payments.IAP;
using Orvane.Publishing;

namespace ContentBuilder.Shop;

/// <summary>Writes the shop's catalog as the publisher hands it out, signed with the game's key.</summary>
public static class CatalogBuilder
{
    public const string Source = "catalog.txt";
    private const string Key = "key.txt";
    private const string Target = "SIMULATOR.json";

    /// <exception cref="ContentException">Names every problem with its file and line.</exception>
    public static void Build(string sourceFolder, string targetFolder)
    {
        var (source, key) = (Path.Combine(sourceFolder, Source), File.ReadAllText(Path.Combine(sourceFolder, Key)).Trim());
        File.WriteAllText(
            Path.Combine(targetFolder, Target),
            ShopCatalog.Write([.. Read(source).Select(static product => product.AsDictionary())], key, File.GetLastWriteTimeUtc(source)));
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
                var product = CatalogProduct.FromDictionary(ShopCatalog.Read(line));
                if (products.Exists(known => known.ProductCode == product.ProductCode || known.ProductId == product.ProductId))
                    throw new FormatException("its code or id stands here already");
                products.Add(product);
            }
            catch (FormatException error)
            {
                problems.Add(new ContentException($"{path}({i + 1})", error.Message));
            }
        }
        return problems.Count == 0 ? products : throw new ContentException(problems);
    }
}
