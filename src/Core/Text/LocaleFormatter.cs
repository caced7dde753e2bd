using System.Globalization;
using System.Text.RegularExpressions;

namespace Orvane.Qkit.QLocalization;

/// <summary>
/// Numbers, money, dates and durations as the active locale writes them. Every pattern and word comes from the texts of
/// the bundle "QLocDateTimeFormats", so a locale needs no code.
/// </summary>
public static partial class LocaleFormatter
{
    public const string PACKAGE_NAME = "QLocDateTimeFormats";
    public const string CURRENT_LOCALE = "current_locale";

    private const string DefaultDuration = "{h}:{mm}:{ss}";

    private static Dictionary<string, string> currencyFormats = new()
    {
        ["en_US"] = "${n}", ["fr"] = "{n} €", ["it"] = "€ {n}", ["de"] = "{n} €", ["es"] = "{n} €", ["pt_BR"] = "R$ {n}",
        ["zh_TW"] = "NTD {n}", ["zh_CN"] = "{n}元", ["ar_EG"] = "{n}دولار", ["id"] = "Rp {n}", ["tr"] = "{n} TL", ["ko"] = "₩{n}",
        ["ms"] = "RM {n}", ["ja"] = "￥{n}", ["th"] = "฿ {n}", ["no_NO"] = "{n} kr", ["nb_NO"] = "{n} kr", ["he_IL"] = "{n} ₪",
    };

    private static Dictionary<string, string> dateFormats = new()
    {
        ["{d}"] = "j", ["{dd}"] = "d", ["{m}"] = "n", ["{M}"] = "M", ["{MMM}"] = "MMM", ["{mm}"] = "m", ["{yyyy}"] = "Y",
    };

    private static Dictionary<string, string> timeFormats = new()
    {
        ["{h}"] = "g", ["{hh}"] = "h", ["{mm}"] = "i", ["{ss}"] = "s", ["{H}"] = "G", ["{HH}"] = "H", ["{a}"] = "a", ["{aa}"] = "aa",
    };

    private static string[] monthNames =
    [
        "January", "February", "March", "April", "May", "June",
        "July", "August", "September", "October", "November", "December",
    ];

    /// <summary>A format of the active locale, or nothing when it has none of that name.</summary>
    public static string? getFormat(string type) => QLoc.GetOriginalString(PACKAGE_NAME, type) is { Length: > 0 } format ? format : null;

    /// <param name="type">"number", or "shortNumber" for "12K" in place of "12,345".</param>
    /// <param name="currency">Writes 4.5 as 4.50.</param>
    public static string formatNumber(double raw, string type = "number", bool currency = false)
    {
        var separators = Needed("number").Split('|');
        var pattern = "{n}";
        if (type == "shortNumber" && ShortNumber(raw) is { } entry)
        {
            raw = Math.Truncate(raw / entry.divisor);
            pattern = entry.pattern;
        }
        if (!double.IsFinite(raw)) return raw.ToString(CultureInfo.InvariantCulture);

        var digits = Digits(Math.Abs(raw)).Split('.');
        var fraction = digits.Length > 1 ? digits[1] : "";
        if (currency && fraction.Length == 1) fraction += "0";
        var number = (raw < 0 ? "-" : "") + Group(digits[0], separators[0]) + (fraction == "" ? "" : separators[1] + fraction);
        return pattern.Replace("{n}", number);
    }

    /// <param name="currencyLocale">Whose money it is: a locale code, or <see cref="CURRENT_LOCALE"/>.</param>
    public static string formatCurrency(double raw, string currencyLocale = CURRENT_LOCALE, string type = "number")
    {
        var pattern = currencyLocale == CURRENT_LOCALE ? Needed("currency") : currencyFormats.GetValueOrDefault(currencyLocale);
        if (pattern == null)
        {
            throw new ArgumentException("Locale: " + currencyLocale + ", is unsupported in LocaleFormatter.currencyFormats");
        }
        return pattern.Replace("{n}", formatNumber(raw, type, currency: true));
    }

    /// <param name="type">"date", "longDate", "shortDate" or another date pattern of the locale; an unknown one means "date".</param>
    public static string formatDate(DateTime date, string type = "date") =>
        Placeholder().Replace(getFormat(type) ?? Needed("date"), match => getFormattedDateTime(dateFormats[match.Value], date));

    public static string formatTime(DateTime date, bool hasSeconds)
    {
        var pattern = Needed("time");
        if (!hasSeconds)
        {
            var seconds = pattern.Contains(".{ss}") ? ".{ss}" : ":{ss}"; // "17.04.09" in Danish
            pattern = pattern.Contains(seconds) ? pattern.Replace(seconds, "") : SecondsAndAfter().Replace(pattern, "");
        }

        return Placeholder().Replace(pattern, match =>
        {
            var text = getFormattedDateTime(timeFormats[match.Value], date);
            return text is "am" or "pm" ? Needed(text) : text;
        });
    }

    /// <summary>One piece of a date or time, such as "Y" for the year or "i" for the minutes.</summary>
    public static string getFormattedDateTime(string code, DateTime date) => code switch
    {
        "d" => TwoDigits(date.Day),
        "j" => date.Day + (date.Day == 1 ? getFormat("first") : ""),
        "m" => TwoDigits(date.Month),
        "n" => date.Month.ToString(CultureInfo.InvariantCulture),
        "M" => QLoc.T(PACKAGE_NAME, monthNames[date.Month - 1]),
        "MMM" => QLoc.T(PACKAGE_NAME, monthNames[date.Month - 1] + "_short"),
        "Y" => date.Year.ToString(CultureInfo.InvariantCulture),
        "G" => date.Hour.ToString(CultureInfo.InvariantCulture),
        "H" => TwoDigits(date.Hour),
        "g" => HourOfTwelve(date).ToString(CultureInfo.InvariantCulture),
        "h" => TwoDigits(HourOfTwelve(date)),
        "i" => TwoDigits(date.Minute),
        "s" => TwoDigits(date.Second),
        "a" or "aa" => date.Hour >= 12 ? "pm" : "am",
        _ => "",
    };

    public static string[] getMultiFormattedDateTime(string[] codes, DateTime date) =>
        Array.ConvertAll(codes, code => getFormattedDateTime(code, date));

    /// <summary>A clock that counts seconds: "1:02:05", or "2:05" below an hour.</summary>
    public static string formatDuration(long raw, bool reqHours = false, bool hasSeconds = true)
    {
        raw = Math.Max(0, raw); // a countdown can be read a moment after its end
        var (hours, minutes, seconds) = (raw / 3600, raw / 60 % 60, raw % 60);
        var pattern = getFormat("duriation") ?? DefaultDuration;
        if (hasSeconds) pattern = pattern.Replace("{ss}", TwoDigits(seconds));
        else if (pattern == DefaultDuration) pattern = "{h}:{mm}";
        else pattern = SecondsAndAfter().Replace(pattern, "");

        if (hours == 0 && !reqHours) return AroundHours().Replace(pattern, "").Replace("{mm}", minutes.ToString(CultureInfo.InvariantCulture));
        return pattern.Replace("{mm}", TwoDigits(minutes)).Replace("{h}", hours.ToString(CultureInfo.InvariantCulture));
    }

    private static string Needed(string type) =>
        getFormat(type) ?? throw new KeyNotFoundException($"The texts of {QLoc.Locale?.Code} lack the format \"{type}\" in \"{PACKAGE_NAME}\".");

    private static string TwoDigits(long value) => value.ToString("00", CultureInfo.InvariantCulture);

    private static int HourOfTwelve(DateTime date) => date.Hour % 12 == 0 ? 12 : date.Hour % 12;

    private static (double divisor, string pattern)? ShortNumber(double value)
    {
        foreach (var entry in Needed("shortNumber").Split(','))
        {
            var parts = entry.Split('|');
            if (value < double.Parse(parts[0], CultureInfo.InvariantCulture)) continue;
            return (double.Parse(parts[1], CultureInfo.InvariantCulture), parts[2]);
        }
        return null;
    }

    /// <summary>The shortest digits that mean exactly this value, never with an exponent.</summary>
    private static string Digits(double value)
    {
        var text = value.ToString("R", CultureInfo.InvariantCulture);
        return text.Contains('E') ? value.ToString(value >= 1 ? "F0" : "0.####################", CultureInfo.InvariantCulture) : text;
    }

    private static string Group(string digits, string separator)
    {
        if (digits.Length <= 3) return digits;
        var first = digits.Length % 3;
        var groups = Enumerable.Range(0, digits.Length / 3).Select(i => digits.Substring(first + i * 3, 3));
        return string.Join(separator, first == 0 ? groups : groups.Prepend(digits[..first]));
    }

    [GeneratedRegex("{([^}]+)}")]
    private static partial Regex Placeholder();

    /// <summary>The seconds with the text behind them, up to the next placeholder.</summary>
    [GeneratedRegex("({ss}[^{]*)")]
    private static partial Regex SecondsAndAfter();

    /// <summary>The hours with the text on both sides, up to the neighbouring placeholders.</summary>
    [GeneratedRegex("([^{]*{h}[^{]*)")]
    private static partial Regex AroundHours();
}
