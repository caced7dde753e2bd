using System.Globalization;

namespace Orvane.Qkit.Services.Common;

/// <summary>A player's account with the publisher. 0 is none.</summary>
public readonly struct Qid : IEquatable<Qid>, IComparable<Qid>
{
    private readonly long qid;

    public Qid(long value) => qid = Preconditions.True(value > 0, "qid > 0") ? value : 0;

    public Qid(string? text) => qid = IdText.Parse(text, "qid > 0");

    public long Value => qid;

    public override string ToString() => qid.ToString(CultureInfo.InvariantCulture);
    public override int GetHashCode() => qid.GetHashCode();
    public override bool Equals(object? other) => other is Qid id && Equals(id);
    public bool Equals(Qid other) => qid == other.qid;
    public int CompareTo(Qid other) => qid.CompareTo(other.qid);

    public static bool operator ==(Qid one, Qid other) => one.qid == other.qid;
    public static bool operator !=(Qid one, Qid other) => one.qid != other.qid;
    public static bool operator <(Qid one, Qid other) => one.qid < other.qid;
    public static bool operator >(Qid one, Qid other) => one.qid > other.qid;
    public static bool operator <=(Qid one, Qid other) => one.qid <= other.qid;
    public static bool operator >=(Qid one, Qid other) => one.qid >= other.qid;
}
