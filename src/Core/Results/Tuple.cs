namespace Util;

/// <summary>An immutable pair with value equality.</summary>
public sealed class Tuple<T1, T2>(T1 first, T2 second)
{
    private readonly T1 _value1 = first;
    private readonly T2 _value2 = second;

    public static bool operator ==(Tuple<T1, T2>? left, Tuple<T1, T2>? right) =>
        ReferenceEquals(left, right) || (left is not null && right is not null
            && EqualityComparer<T1>.Default.Equals(left._value1, right._value1)
            && EqualityComparer<T2>.Default.Equals(left._value2, right._value2));

    public static bool operator !=(Tuple<T1, T2>? left, Tuple<T1, T2>? right) => !(left == right);

    public override bool Equals(object? obj) => obj is Tuple<T1, T2> other && this == other;

    public override int GetHashCode() => unchecked((_value1?.GetHashCode() ?? 0) * 101 + (_value2?.GetHashCode() ?? 0) * 199);

    public override string ToString() => string.Format(System.Globalization.CultureInfo.InvariantCulture, "({0}, {1})", _value1, _value2);
}
