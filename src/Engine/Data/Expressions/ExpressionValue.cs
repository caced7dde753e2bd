using System.Globalization;

namespace MarzelMatch.Data;

/// <summary>The arithmetic and the conversions of expressions, which every stored expression counts on.</summary>
public static class ExpressionValue
{
    private const NumberStyles FloatStyle = NumberStyles.Float | NumberStyles.AllowThousands;

    /// <summary>Both operands in the widest kind among them; integers wrap around, and dividing them by zero gives 0.</summary>
    public static object Calculate(string op, object? left, object? right)
    {
        CheckNumeric(op, left, right);
        if (left is double || right is double) return Calculate(op, ToDouble(left), ToDouble(right));
        if (left is float || right is float) return Calculate(op, ToSingle(left), ToSingle(right));
        if (left is long || right is long) return Calculate(op, ToInt64(left), ToInt64(right));
        return Calculate(op, (int)left!, (int)right!);
    }

    public static bool Compare(string op, object? left, object? right)
    {
        CheckNumeric(op, left, right);
        if (left is double || right is double) return Compare(op, ToDouble(left), ToDouble(right));
        if (left is float || right is float) return Compare(op, ToSingle(left), ToSingle(right));
        return Compare(op, ToInt64(left), ToInt64(right));
    }

    public static bool AreEqual(object? left, object? right)
    {
        if (left is bool || right is bool) return left is bool a && right is bool b ? a == b : throw Mismatch("Operator == can't compare ", left, right);
        if (left is double || right is double) return ToDouble(left) == ToDouble(right);
        if (left is float || right is float) return ToSingle(left) == ToSingle(right);
        if (left is long || right is long) return ToInt64(left) == ToInt64(right);
        if (left is string || right is string) return ToText(left) == ToText(right);
        return ToInt32(left) == ToInt32(right);
    }

    public static bool ToFlag(object? value) => value switch
    {
        null => false,
        bool flag => flag,
        string text => bool.Parse(text),
        float number => number != 0,
        double number => number != 0,
        _ => ToInt64(value) != 0,
    };

    public static int ToInt32(object? value) => value switch
    {
        int number => number,
        string text => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture),
        _ => Convert.ToInt32(value, CultureInfo.InvariantCulture),
    };

    public static long ToInt64(object? value) => value switch
    {
        long number => number,
        string text => long.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture),
        _ => Convert.ToInt64(value, CultureInfo.InvariantCulture),
    };

    public static float ToSingle(object? value) => value switch
    {
        float number => number,
        string text => float.Parse(text, FloatStyle, CultureInfo.InvariantCulture),
        _ => Convert.ToSingle(value, CultureInfo.InvariantCulture),
    };

    public static double ToDouble(object? value) => value switch
    {
        double number => number,
        string text => double.Parse(text, FloatStyle, CultureInfo.InvariantCulture),
        _ => Convert.ToDouble(value, CultureInfo.InvariantCulture),
    };

    public static string ToText(object? value) => value switch
    {
        null => "",
        float number => number.ToString("G7", CultureInfo.InvariantCulture),
        double number => number.ToString("G15", CultureInfo.InvariantCulture),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
    };

    public static Exception Mismatch(string message, params object?[] operands) =>
        new InvalidOperationException(message + string.Join(" and ", operands.Select(o => o?.GetType().Name ?? "nothing")));

    private static void CheckNumeric(string op, object? left, object? right)
    {
        if (left is not (int or long or float or double) || right is not (int or long or float or double))
            throw Mismatch($"Operator {op} expects numeric operands, but got ", left, right);
    }

    private static object Calculate(string op, int a, int b) => op switch
    {
        "+" => unchecked(a + b),
        "-" => unchecked(a - b),
        "*" => unchecked(a * b),
        "/" => b == 0 ? 0 : b == -1 ? unchecked(-a) : a / b,
        _ => b == 0 ? a : b == -1 ? 0 : a % b,
    };

    private static object Calculate(string op, long a, long b) => op switch
    {
        "+" => unchecked(a + b),
        "-" => unchecked(a - b),
        "*" => unchecked(a * b),
        "/" => b == 0 ? 0L : b == -1 ? unchecked(-a) : a / b,
        _ => b == 0 ? a : b == -1 ? 0L : a % b,
    };

    private static object Calculate(string op, float a, float b) => op switch
    {
        "+" => a + b,
        "-" => a - b,
        "*" => a * b,
        "/" => a / b,
        _ => a % b,
    };

    private static object Calculate(string op, double a, double b) => op switch
    {
        "+" => a + b,
        "-" => a - b,
        "*" => a * b,
        "/" => a / b,
        _ => a % b,
    };

    private static bool Compare<T>(string op, T a, T b) where T : System.Numerics.IComparisonOperators<T, T, bool> => op switch
    {
        "<" => a < b,
        ">" => a > b,
        "<=" => a <= b,
        _ => a >= b,
    };
}
