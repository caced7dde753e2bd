/*
 * Wraps an account's number in a type of its own, so that it can't be taken for a Pid by mistake.
 * Both constructors turn what isn't positive into 0, and equality, hash and order follow the
 * number.
 */
using System.Globalization;

namespace Orvane.Qkit.Services.Common;

/// <summary>A player's account with the publisher. 0 is none.</summary>
public readonly struct Qid : IEquatable<Qid>, IComparable<Qid>
{
    private readonly long _qid;

    public Qid(long value) => _qid = Preconditions.True(value > 0, "qid > 0") ? value : 0;

    /// <summary>
    /// Unlike Pid it doesn't keep the text: "abc" becomes 0 and is shown as "0".
    /// </summary>
    public Qid(string? text) => _qid = IdText.Parse(text, "qid > 0");

    public long Value => _qid;

    public override string ToString() => _qid.ToString(CultureInfo.InvariantCulture);
    public override int GetHashCode() => _qid.GetHashCode();
    public override bool Equals(object? other) => other is Qid id && Equals(id);
    public bool Equals(Qid other) => _qid == other._qid;
    public int CompareTo(Qid other) => _qid.CompareTo(other._qid);

    /// <summary>
    /// Two ids without an account are equal, so check Value &gt; 0 before taking a match for the
    /// same player.
    /// </summary>
    public static bool operator ==(Qid one, Qid other) => one._qid == other._qid;
    public static bool operator !=(Qid one, Qid other) => one._qid != other._qid;
    public static bool operator <(Qid one, Qid other) => one._qid < other._qid;
    public static bool operator >(Qid one, Qid other) => one._qid > other._qid;
    public static bool operator <=(Qid one, Qid other) => one._qid <= other._qid;
    public static bool operator >=(Qid one, Qid other) => one._qid >= other._qid;
}
