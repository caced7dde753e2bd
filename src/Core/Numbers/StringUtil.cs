using System.Globalization;

/// <summary>Numbers and flags from authored text and back, the same on every machine.</summary>
public static class StringUtil
{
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
