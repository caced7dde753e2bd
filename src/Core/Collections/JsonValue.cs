using System.Collections;
using System.Globalization;

namespace Orvane.Core.Util;

/// <summary>
/// The standard conversions between the values of a JSON text and the types that code asks for: numbers of any width,
/// numeric text, fractions to the nearest whole number and halves to the even one. A value that doesn't fit is no value.
/// </summary>
internal static class JsonValue
{
    public static bool TryConvert<T>(object? value, out T result)
    {
        if (value is T same)
        {
            result = same;
            return true;
        }
        object? converted = null;
        var type = Nullable.GetUnderlyingType(typeof(T)) ?? typeof(T);
        if (type == typeof(string)) converted = ToText(value);
        else if (type == typeof(long)) converted = TryToLong(value, out var number) ? number : null;
        else if (type == typeof(int)) converted = TryToInt(value, out var number) ? number : null;
        else if (type == typeof(bool)) converted = TryToBool(value, out var flag) ? flag : null;
        else if (type == typeof(double)) converted = TryToDouble(value, out var number) ? number : null;
        else if (type == typeof(float)) converted = TryToDouble(value, out var number) ? (float)number : null;
        else if (type.IsPrimitive || type == typeof(decimal)) converted = Change(value, type);
        result = converted is T wanted ? wanted : default!;
        return converted != null;
    }

    public static bool TryToLong(object? value, out long result)
    {
        switch (value)
        {
            case long number:
                result = number;
                return true;
            case int number:
                result = number;
                return true;
            case double number:
                // The bounds of a long as doubles: the upper one lies just beyond.
                result = 0;
                number = Math.Round(number);
                if (!(number >= -9223372036854775808.0 && number < 9223372036854775808.0)) return false;
                result = (long)number;
                return true;
            case string text:
                return long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out result);
            default:
                var converted = Change(value, typeof(long));
                result = converted is long changed ? changed : 0;
                return converted != null;
        }
    }

    public static bool TryToInt(object? value, out int result)
    {
        var fits = TryToLong(value, out var number) && number is >= int.MinValue and <= int.MaxValue;
        result = fits ? (int)number : 0;
        return fits;
    }

    public static bool TryToDouble(object? value, out double result)
    {
        switch (value)
        {
            case double number:
                result = number;
                return true;
            case long number:
                result = number;
                return true;
            case string text:
                return double.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out result);
            default:
                var converted = Change(value, typeof(double));
                result = converted is double changed ? changed : 0;
                return converted != null;
        }
    }

    public static bool TryToBool(object? value, out bool result)
    {
        switch (value)
        {
            case bool flag:
                result = flag;
                return true;
            case string text:
                return bool.TryParse(text, out result);
            default:
                var isNumber = TryToDouble(value, out var number);
                result = number != 0;
                return isNumber;
        }
    }

    /// <summary>The value's invariant text; null for maps and lists, which have none.</summary>
    public static string? ToText(object? value) => value switch
    {
        string text => text,
        IEnumerable => null,
        _ => Convert.ToString(value, CultureInfo.InvariantCulture),
    };

    private static object? Change(object? value, Type type)
    {
        if (value is not IConvertible) return null;
        try
        {
            return Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or OverflowException)
        {
            return null;
        }
    }
}
