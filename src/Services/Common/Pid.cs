/*
 * Wraps a player's number so that it can't be mixed up with other longs. Both constructors let
 * only positive numbers through and store 0 otherwise, and comparing, hashing and ordering use
 * that number alone. Hence two ids made from different unreadable texts are equal.
 */
using System.Globalization;

namespace Orvane.Qkit.Services.Common;

/// <summary>A player of this game. Only the number counts; a text that is none is kept for whoever made it.</summary>
public readonly struct Pid : IEquatable<Pid>, IComparable<Pid>
{
    private readonly long _pid;
    /// <summary>
    /// Shown only when the number is 0: the text as given, "" after the constructor for numbers,
    /// null in default(Pid).
    /// </summary>
    private readonly string? _pidString;

    public Pid(long value)
    {
        _pidString = "";
        _pid = Preconditions.True(value > 0, "pid > 0") ? value : 0;
    }

    public Pid(string? text)
    {
        _pidString = text;
        _pid = IdText.Parse(text, "pid > 0");
    }

    public long Value => _pid;

    /// <summary>
    /// The number is checked again by Qid's constructor, so 0 is reported there and stays 0.
    /// </summary>
    public Qid ToQid() => new(_pid);
    public static Pid FromQid(Qid qid) => new(qid.Value);

    /// <summary>
    /// new Pid("abc") gives "abc", new Pid(-5) gives "".
    /// </summary>
    public override string? ToString() => _pid > 0 ? _pid.ToString(CultureInfo.InvariantCulture) : _pidString;
    public override int GetHashCode() => _pid.GetHashCode();
    public override bool Equals(object? other) => other is Pid id && Equals(id);
    public bool Equals(Pid other) => _pid == other._pid;
    public int CompareTo(Pid other) => _pid.CompareTo(other._pid);

    public static bool operator ==(Pid one, Pid other) => one._pid == other._pid;
    public static bool operator !=(Pid one, Pid other) => one._pid != other._pid;
    public static bool operator <(Pid one, Pid other) => one._pid < other._pid;
    public static bool operator >(Pid one, Pid other) => one._pid > other._pid;
    public static bool operator <=(Pid one, Pid other) => one._pid <= other._pid;
    public static bool operator >=(Pid one, Pid other) => one._pid >= other._pid;
}
