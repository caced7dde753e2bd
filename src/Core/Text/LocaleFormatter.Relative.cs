/*
 * Turns a number of seconds into words of the active locale. The public methods choose units and
 * style as flags and end in formatRelativeTimeRaw, which lets Split divide the duration into
 * units, UnitText write each one, and a frame text enclose them all. The words come from the
 * locale's texts through Needed, which throws when one is missing. A new unit needs a flag, a
 * letter, a row in reltimeUnits and its texts.
 */
using System.Globalization;

namespace Orvane.Qkit.QLocalization;

/// <summary>Durations in words: "2 h 5 min", "in 3 days".</summary>
public static partial class LocaleFormatter
{
    /// <summary>
    /// Each flag is a bit of its own, so that they can be combined with | in one int.
    /// </summary>
    public const int RELTIME_AGO = 1;
    public const int RELTIME_IN = 2;
    public const int RELTIME_DECIMAL = 4;
    public const int RELTIME_SEC = 8;
    public const int RELTIME_MIN = 16;
    public const int RELTIME_HRS = 32;
    public const int RELTIME_DAY = 64;
    public const int RELTIME_WKS = 128;
    public const int RELTIME_MTH = 256;
    public const int RELTIME_YRS = 512;
    public const int RELTIME_DEFAULT = 1024;
    public const int RELTIME_MEDIUM = 2048;
    public const int RELTIME_SHORT = 4096;

    private const int MinuteSeconds = 60;
    private const int HourSeconds = 3600;
    private const int DaySeconds = 86400;

    /// <summary>
    /// Case matters: "m" is minutes and "M" is months. A letter that isn't listed makes
    /// formatRelativeTime throw.
    /// </summary>
    private static Dictionary<char, int> reltimeFlags = new()
    {
        ['-'] = RELTIME_AGO, ['+'] = RELTIME_IN, ['.'] = RELTIME_DECIMAL, ['s'] = RELTIME_SEC, ['m'] = RELTIME_MIN,
        ['h'] = RELTIME_HRS, ['d'] = RELTIME_DAY, ['w'] = RELTIME_WKS, ['M'] = RELTIME_MTH, ['y'] = RELTIME_YRS,
        ['$'] = RELTIME_DEFAULT, ['#'] = RELTIME_MEDIUM, ['%'] = RELTIME_SHORT,
    };

    /// <summary>
    /// The order from largest to smallest matters: Split hands each remainder on to the next row,
    /// and its fallback takes the first unit that fits. Seconds must stay last, as they serve for a
    /// duration of 0. A year counts 365 days and a month 30.
    /// </summary>
    private static (int flag, string name, int seconds)[] reltimeUnits =
    [
        (RELTIME_YRS, "YRS", 31536000), (RELTIME_MTH, "MTH", 2592000), (RELTIME_WKS, "WKS", 604800), (RELTIME_DAY, "DAY", DaySeconds),
        (RELTIME_HRS, "HRS", HourSeconds), (RELTIME_MIN, "MIN", MinuteSeconds), (RELTIME_SEC, "SEC", 1),
    ];

    /// <param name="flags">
    /// The units to use (s m h d w M y), "-" for past, "+" for future, "%" for short words, "#" for medium ones, "." for a
    /// decimal, "$" for the two largest units.
    /// </param>
    public static string formatRelativeTime(long seconds, string flags, bool defaultDoubleDigit = false)
    {
        var value = 0;
        foreach (var flag in flags) value |= reltimeFlags[flag];
        return formatRelativeTimeRaw(seconds, value, defaultDoubleDigit);
    }

    public static string formatRelativeTimeRaw(long seconds, int flags, bool defaultDoubleDigit = false)
    {
        const int units = RELTIME_SEC | RELTIME_MIN | RELTIME_HRS | RELTIME_DAY | RELTIME_WKS | RELTIME_MTH | RELTIME_YRS;
        // Without a named unit all but weeks are allowed and the two-unit limit applies, so "%"
        // alone means the short form of "$".
        if ((flags & units) == 0) flags |= RELTIME_DEFAULT | (units & ~RELTIME_WKS);
        var taken = Split(Math.Max(0, seconds), flags);

        // With both directions or neither, the frame is "BLANK".
        var frame = (flags & (RELTIME_IN | RELTIME_AGO)) switch { RELTIME_IN => "IN", RELTIME_AGO => "AGO", _ => "BLANK" };
        // Medium outranks short, and either replaces the frame in the choice of unit words. The
        // frame still encloses the result, so "+%" gives short words inside the "IN" text.
        var form = (flags & RELTIME_MEDIUM) != 0 ? "MEDIUM" : (flags & RELTIME_SHORT) != 0 ? "SHORT" : frame;
        var language = QLoc.Locale?.Language;
        var pieces = taken.Select(unit => UnitText(unit.amount, unit.name, form, language, defaultDoubleDigit));
        var separator = language switch { "he" => " ו-", "ja" or "ko" or "zh" => "", _ => " " };
        return Needed("RELTIME_" + frame).Replace("{time}", string.Join(separator, pieces));
    }

    /// <summary>As many units as the duration really has: "3 d", "1 d 2 h", "5 min".</summary>
    public static string formatRelativeTimeRoundedToMinUnits(long seconds)
    {
        // 86400 gives a day alone and 90000 a day and an hour. Of 86460 the odd minute is dropped,
        // because "dh%" has no unit for it. 0 asks for minutes and ends as 0 seconds through
        // Split's fallback.
        var units = seconds switch
        {
            >= DaySeconds => seconds % DaySeconds == 0 ? "d%" : "dh%",
            >= HourSeconds => seconds % HourSeconds == 0 ? "h%" : "hm%",
            _ => seconds % MinuteSeconds == 0 ? "m%" : "ms%",
        };
        return formatRelativeTime(seconds, units, units.Length > 2); // one alone needs no zero before it
    }

    /// <summary>
    /// The limits belong to the smaller units: 3600 is still written as 60 minutes and 86400 as 24
    /// hours.
    /// </summary>
    public static string formatRelativeTimeRoundedToTwoUnits(long seconds) =>
        formatRelativeTime(seconds, seconds <= HourSeconds ? "ms%" : seconds <= DaySeconds ? "hm%" : "dh%", true);

    public static string formatRelativeTimeRoundedToThreeUnits(long seconds) =>
        formatRelativeTime(seconds, seconds <= HourSeconds ? "ms%" : seconds <= DaySeconds ? "hms%" : "dhm%", true);

    /// <summary>How long ago a chat message was written, or its date when that is more than a day.</summary>
    /// <param name="creationTime">Unix seconds.</param>
    /// <param name="now">By the same clock.</param>
    public static string formatRelativeTimeOfChatDuration(long creationTime, long now)
    {
        var age = now - creationTime;
        // A creation time ahead of now gives a negative age and also lands here.
        if (age < MinuteSeconds) return QLoc.T("Dialogs", "JustNow");
        // Whole units are counted and the rest is dropped: 119 seconds are 1 minute.
        if (age < HourSeconds) return formatRelativeTime(age, "m%");
        if (age < DaySeconds) return formatRelativeTime(age, "h%");
        return formatDate(DateTimeOffset.FromUnixTimeSeconds(creationTime).LocalDateTime, "shortDate");
    }

    /// <summary>The words for each count: "singular:{n} day|plural:{n} days".</summary>
    public static Dictionary<string, string> parseReltimeDefinition(string definition)
    {
        var words = new Dictionary<string, string>();
        foreach (var entry in definition.Split('|'))
        {
            // The first colon divides, so the words may contain others. An entry without a colon
            // throws, and a repeated count name overwrites the earlier one.
            var colon = entry.IndexOf(':');
            words[entry[..colon]] = entry[(colon + 1)..];
        }
        return words;
    }

    /// <summary>
    /// 93780 seconds with days, hours and minutes: 1 day leaves 7380, 2 hours leave 180, and these
    /// make 3 minutes.
    /// </summary>
    private static List<(string name, double amount)> Split(long remaining, int flags)
    {
        var taken = new List<(string name, double amount)>();
        var last = 0;
        foreach (var (flag, name, length) in reltimeUnits)
        {
            // Units longer than the remainder are left out. Seconds are the exception when nothing
            // remains: 120 with "ms" gives 2 minutes and 0 seconds.
            if ((flags & flag) == 0 || (remaining < length && !(flag == RELTIME_SEC && remaining == 0))) continue;
            Take(name, length);
            if ((flags & RELTIME_DEFAULT) != 0 && taken.Count == 2) break;
        }
        // 300 seconds with "h" alone become 5 minutes. For 0 no unit fits, and the last row gives
        // 0 seconds.
        if (taken.Count == 0)
        {
            // Nothing that was asked for is short enough: better an unasked unit than an empty text.
            var unit = reltimeUnits.FirstOrDefault(unit => unit.seconds <= remaining, reltimeUnits[^1]);
            Take(unit.name, unit.seconds);
        }
        // The rest goes into the last unit as a fraction: 5400 with "h." is 1 + 1800 / 3600 = 1.5
        // hours. With "$" it is rounded to a whole number, and without either flag it is dropped.
        if (remaining > 0 && (flags & (RELTIME_DECIMAL | RELTIME_DEFAULT)) != 0)
        {
            var (name, amount) = taken[^1];
            taken[^1] = (name, Math.Round(amount + (double)remaining / last, (flags & RELTIME_DECIMAL) != 0 ? 1 : 0));
        }
        return taken;

        // The amount must be taken before remaining is reduced. The length is kept for the
        // rounding above, which needs the size of the last unit.
        void Take(string name, int length)
        {
            taken.Add((name, remaining / length));
            remaining %= length;
            last = length;
        }
    }

    private static string UnitText(double amount, string unit, string form, string? language, bool doubleDigit)
    {
        // Hebrew has a form of its own for two and Arabic one for one, so their texts must define
        // "two" and "one".
        var category = (language, amount) switch
        {
            ("he", 2) => "two",
            ("ar", 1) => "one",
            _ => PluralizerFactory.NewPluralizer(QLoc.Locale).DeterminePluralType(amount),
        };
        // Minutes and seconds below 10 get a zero, as in "05"; longer units don't.
        var number = doubleDigit && unit is "SEC" or "MIN" && amount < 10
            ? amount.ToString("00", CultureInfo.InvariantCulture)
            : formatNumber(amount);
        // The key is built like "RELTIME_SHORT_MIN". A definition that lacks the count's category
        // throws.
        return parseReltimeDefinition(Needed("RELTIME_" + form + "_" + unit))[category].Replace("{n}", number);
    }
}
