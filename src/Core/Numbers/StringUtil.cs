using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>Numbers and flags from authored text and back, the same on every machine; and what others have written, fit to be shown.</summary>
public static class StringUtil
{
    /// <summary>What belongs in no text of one line: also the signs that turn around what stands behind them, in other people's lists as well.</summary>
    public static bool IsOdd(char letter) =>
        char.IsControl(letter) || letter is (>= '\u202a' and <= '\u202e') or (>= '\u2066' and <= '\u2069') or '\u2028' or '\u2029';

    /// <summary>What somebody else has written, in one line and not without end.</summary>
    [return: NotNullIfNotNull(nameof(text))]
    public static string? OneLine(string? text, int longest)
    {
        if (text == null) return null;
        var plain = string.Concat(text.Where(static letter => !IsOdd(letter)).Take(2 * longest)).Trim();
        return plain.Length <= longest ? plain : plain[..(char.IsHighSurrogate(plain[longest - 1]) ? longest - 1 : longest)];
    }

    public static int ParseInt(string? text, int defaultValue) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    /// <summary>Reads any invariant notation: exponents, thousands and currency signs included.</summary>
    public static float ParseFloat(string? text, float defaultValue) =>
        float.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static bool ParseBool(string? text, bool defaultValue) => bool.TryParse(text, out var value) ? value : defaultValue;

    public static bool TryParseInvariant(string? text, out long value) =>
        long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    public static bool TryParseInvariant(string? text, out float value) =>
        float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out value);
}
