using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>What a property of a view model holds, whatever its type. Numbers, colours and vectors are kept without a box.</summary>
public readonly struct BindableValue : IEquatable<BindableValue>
{
    private readonly ValueKind _kind;
    private readonly Vector4 _bits;

    private BindableValue(ValueKind kind, object? reference, Vector4 bits) => (_kind, Reference, _bits) = (kind, reference, bits);

    private enum ValueKind : byte
    {
        None,
        Reference,
        Bool,
        Int,
        Long,
        Float,
        Double,
        Color,
        Vector2,
    }

    /// <summary>A text, a list or any object; null for nothing and for what is kept without a box.</summary>
    public object? Reference { get; }

    public bool IsNone => _kind == ValueKind.None;

    public static BindableValue Of<T>(T value)
    {
        if (typeof(T) == typeof(bool)) return Plain(ValueKind.Bool, value);
        if (typeof(T) == typeof(int)) return Plain(ValueKind.Int, value);
        if (typeof(T) == typeof(long)) return Plain(ValueKind.Long, value);
        if (typeof(T) == typeof(float)) return Plain(ValueKind.Float, value);
        if (typeof(T) == typeof(double)) return Plain(ValueKind.Double, value);
        if (typeof(T) == typeof(Color)) return Plain(ValueKind.Color, value);
        if (typeof(T) == typeof(Vector2)) return Plain(ValueKind.Vector2, value);
        return OfObject(value);
    }

    /// <summary>What a box holds is taken out of it; something destroyed is nothing.</summary>
    public static BindableValue OfObject(object? value) => value switch
    {
        null => default,
        bool flag => Of(flag),
        int number => Of(number),
        long number => Of(number),
        float number => Of(number),
        double number => Of(number),
        Color color => Of(color),
        Vector2 vector => Of(vector),
        SceneNode node when !node.Exists() => default,
        _ => new(ValueKind.Reference, value, default),
    };

    /// <summary>Only if it is of that very type.</summary>
    public bool Is<T>(out T value)
    {
        if (typeof(T) == typeof(bool) && _kind == ValueKind.Bool || typeof(T) == typeof(int) && _kind == ValueKind.Int
            || typeof(T) == typeof(long) && _kind == ValueKind.Long || typeof(T) == typeof(float) && _kind == ValueKind.Float
            || typeof(T) == typeof(double) && _kind == ValueKind.Double || typeof(T) == typeof(Color) && _kind == ValueKind.Color
            || typeof(T) == typeof(Vector2) && _kind == ValueKind.Vector2)
        {
            value = Read<T>();
            return true;
        }

        if (Reference is T match)
        {
            value = match;
            return true;
        }

        value = default!;
        return false;
    }

    /// <summary>As a number; nothing is 0. False if it is none.</summary>
    public bool TryGetNumber(out double number)
    {
        number = _kind switch
        {
            ValueKind.Bool => Read<bool>() ? 1 : 0,
            ValueKind.Int => Read<int>(),
            ValueKind.Long => Read<long>(),
            ValueKind.Float => Read<float>(),
            ValueKind.Double => Read<double>(),
            _ => 0,
        };
        return Reference switch
        {
            null => _kind is not (ValueKind.Color or ValueKind.Vector2),
            string text => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number),
            Enum value => (number = Convert.ToDouble(value, CultureInfo.InvariantCulture)) == number,
            _ => false,
        };
    }

    public object? ToObject() => _kind switch
    {
        ValueKind.Bool => Read<bool>(),
        ValueKind.Int => Read<int>(),
        ValueKind.Long => Read<long>(),
        ValueKind.Float => Read<float>(),
        ValueKind.Double => Read<double>(),
        ValueKind.Color => Read<Color>(),
        ValueKind.Vector2 => Read<Vector2>(),
        _ => Reference,
    };

    public override string ToString() => Reference as string ?? Convert.ToString(ToObject(), CultureInfo.InvariantCulture) ?? "";

    public bool Equals(BindableValue other) => _kind == other._kind && BitsEqual(other) && Equals(Reference, other.Reference);

    public override bool Equals(object? obj) => obj is BindableValue other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(_kind, _bits, Reference);

    public static bool operator ==(BindableValue a, BindableValue b) => a.Equals(b);

    public static bool operator !=(BindableValue a, BindableValue b) => !a.Equals(b);

    private static BindableValue Plain<T>(ValueKind kind, T value)
    {
        Vector4 bits = default;
        Unsafe.As<Vector4, T>(ref bits) = value;
        return new(kind, null, bits);
    }

    private T Read<T>()
    {
        var bits = _bits;
        return Unsafe.As<Vector4, T>(ref bits);
    }

    /// <summary>As they lie in memory: the bits of a whole number may be those of "not a number", which never equals itself.</summary>
    private bool BitsEqual(BindableValue other) => Unsafe.BitCast<Vector4, Int128>(_bits) == Unsafe.BitCast<Vector4, Int128>(other._bits);
}
