using System.Globalization;
using System.Numerics;

namespace Orvane.Core.Util;

public static class OrvaneConvert
{
    /// <summary>Only the exact name of a value counts, no number.</summary>
    public static bool EnumTryParse<T>(string? value, out T result) where T : struct, Enum
    {
        result = default;
        return value is { Length: > 0 } && Enum.IsDefined(typeof(T), value) && Enum.TryParse(value, out result);
    }

    /// <summary>Takes signs, parentheses, groups, exponents and currencies, as the invariant culture writes them or else the player's.</summary>
    public static bool TryParseFlexible<T>(string? s, out T result) where T : struct, INumber<T>
    {
        foreach (var culture in (CultureInfo[])[CultureInfo.InvariantCulture, CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture])
            if (T.TryParse(s, NumberStyles.Any, culture, out result)) return true;
        result = default;
        return false;
    }
}
