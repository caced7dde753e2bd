using System.Globalization;

/// <summary>Amounts as they are written where their currency is at home.</summary>
public static partial class JXInAppPurchaseUtilities
{
    private const char Narrow = '\u202f';
    private const char Hard = '\u00a0';

    private static readonly Dictionary<string, CurrencyLook> _currencies = new()
    {
        ["USD"] = new("$"),
        ["CAD"] = new("$"),
        ["MXN"] = new("$"),
        ["AUD"] = new("$"),
        ["NZD"] = new("$"),
        ["GBP"] = new("£"),
        ["CNY"] = new("¥"),
        ["SGD"] = new("$"),
        ["HKD"] = new("HK$"),
        ["TWD"] = new("$"),
        ["ILS"] = new("₪", true),
        ["ZAR"] = new("R", false, ',', Hard),
        ["JPY"] = new("¥") { Decimals = 0 },
        ["KRW"] = new("₩") { Decimals = 0 },
        ["IDR"] = new("Rp", false, ',', '.') { Decimals = 0 },
        ["EUR"] = new("€", true, ',', Narrow),
        ["CHF"] = new("CHF", true, ',', Narrow),
        ["RUB"] = new("₽", true, ',', Hard),
        ["NOK"] = new("kr", true, ',', Hard),
        ["SEK"] = new("kr", true, ',', Hard),
        ["DKK"] = new("kr.", true, ',', '.'),
        ["TRY"] = new("₺", false, ',', '.'),
        ["SAR"] = new("SAR", true),
        ["AED"] = new("AED", true),
        [IndianRupee] = new("Rs. ") { Decimals = 0, Groups = [3, 2] },
    };

    /// <summary>One that nobody has described goes by its code.</summary>
    public static string GetPriceInStoreLocale(decimal price, string? inputCurrencyCode)
    {
        var code = (inputCurrencyCode ?? "").ToUpperInvariant();
        return _currencies.TryGetValue(code, out var look) ? look.Write(price) : string.Create(CultureInfo.InvariantCulture, $"{code} {price:F2}");
    }

    private sealed record CurrencyLook(string Sign, bool IsBehind = false, char Point = '.', char Group = ',')
    {
        public int Decimals { get; init; } = 2;
        public int[] Groups { get; init; } = [3];

        public string Write(decimal price)
        {
            var format = new NumberFormatInfo
            {
                NumberDecimalSeparator = $"{Point}",
                NumberGroupSeparator = $"{Group}",
                NumberGroupSizes = Groups,
                NumberDecimalDigits = Decimals
            };
            var number = price.ToString("N", format);
            return IsBehind ? $"{number}{Hard}{Sign}" : Sign + number;
        }
    }
}
