/*
 * Wraps a text that has passed the checks of the constructor, and compares it by ordinal rules. A
 * default value and one whose text was refused both hold null, so they are equal to each other.
 */
namespace Orvane.Qkit.Services.Common;

/// <summary>A player's name with the network through which he is known.</summary>
public readonly struct Snuid : IEquatable<Snuid>, IComparable<Snuid>
{
    private readonly string? _snuid;

    public Snuid(string? text)
    {
        // Null, the empty text, "0" and "1" are refused; "10" passes, since whole texts are
        // compared.
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(text);
        checks.False(text == "0", "'0' is invalid Snuid");
        checks.False(text == "1", "'1' is invalid Snuid");
        if (checks.IsSuccessful) _snuid = text;
    }

    public override string ToString() => _snuid ?? "not set";
    /// <summary>
    /// Ordinal like Equals, so equal values share a hash; an unset one gives 0.
    /// </summary>
    public override int GetHashCode() => _snuid?.GetHashCode(StringComparison.Ordinal) ?? 0;
    public override bool Equals(object? other) => other is Snuid id && Equals(id);
    public bool Equals(Snuid other) => _snuid == other._snuid;
    /// <summary>
    /// Null sorts before any text, and digits go by character: "10" comes before "9".
    /// </summary>
    public int CompareTo(Snuid other) => string.CompareOrdinal(_snuid, other._snuid);

    public static bool operator ==(Snuid one, Snuid other) => one.Equals(other);
    public static bool operator !=(Snuid one, Snuid other) => !one.Equals(other);
    public static bool operator <(Snuid one, Snuid other) => one.CompareTo(other) < 0;
    public static bool operator >(Snuid one, Snuid other) => one.CompareTo(other) > 0;
    public static bool operator <=(Snuid one, Snuid other) => one.CompareTo(other) <= 0;
    public static bool operator >=(Snuid one, Snuid other) => one.CompareTo(other) >= 0;
}
