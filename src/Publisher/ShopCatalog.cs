using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

/// <summary>What the shop sells: as lines that people write, and as games read it.</summary>
public static class ShopCatalog
{
    private const int Columns = 5;

    private static readonly string[] _times = ["day", "week", "month", "year"];

    /// <summary>That of the game with which this publisher was built.</summary>
    public static string Own { get; } = Write([.. TextLines.ReadOwn("shop/catalog").Select(Read)], TextLines.ReadOwn("shop/key").First());

    /// <summary>Signed, so that a game notices one that was cut off or belongs to another game.</summary>
    /// <param name="written">The newer one counts; without a time it is as new as the moment in which it is read.</param>
    public static string Write(JsonList products, string key, DateTimeOffset? written = null)
    {
        var catalog = new JsonMap
        {
            ["catalog"] = products,
            ["digest"] = Convert.ToHexString(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(Json.Serialize(products)!)))
        };
        if (written is { } time) catalog["generatedTimestamp"] = time.ToUnixTimeSeconds();
        return Json.Serialize(catalog)!;
    }

    /// <exception cref="FormatException">Says what is wrong with the line.</exception>
    public static JsonMap Read(string line)
    {
        var (code, rest) = TextLines.Split(line, '=');
        var values = rest.Split('|', StringSplitOptions.TrimEntries);
        if (code == "" || values.Length != Columns || values.Contains("")) throw new FormatException("write code = id | dollars | kind | name | description");
        if (!decimal.TryParse(values[1], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var price) || price <= 0)
            throw new FormatException($"{values[1]} is no price");
        var product = new JsonMap
        {
            ["product_code"] = code,
            ["product_id"] = values[0],
            ["usd_amount"] = (double)price,
            ["type"] = "consumable",
            ["name"] = values[3],
            ["metadata"] = new JsonMap { ["description"] = values[4] },
        };
        if (values[2] == "consumable") return product;
        if (values[2].Split(' ') is not [var count, var unit]
            || !int.TryParse(count, NumberStyles.None, CultureInfo.InvariantCulture, out var duration)
            || duration < 1
            || !_times.Contains(unit))
            throw new FormatException($"\"{values[2]}\" is neither \"consumable\" nor a time like \"1 month\"");
        (product["type"], product["subscription"]) = ("subscription", true);
        product["billing_period"] = new JsonMap { ["unit_of_time"] = unit, ["duration"] = duration };
        return product;
    }
}
