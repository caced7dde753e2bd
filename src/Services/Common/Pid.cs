using System.Globalization;

namespace Orvane.Qkit.Services.Common;

/// <summary>A player of this game. Only the number counts; a text that is none is kept for whoever made it.</summary>
public readonly struct Pid : IEquatable<Pid>, IComparable<Pid>
{
    private readonly long pid;
    private readonly string? pidString;

    public Pid(long value)
    {
        pidString = "";
        pid = Preconditions.True(value > 0, "pid > 0") ? value : 0;
    }

    public Pid(string? text)
    {
        pidString = text;
        pid = IdText.Parse(text, "pid > 0");
    }

    public long Value => pid;

    public Qid ToQid() => new(pid);
    public static Pid FromQid(Qid qid) => new(qid.Value);

    public override string? ToString() => pid > 0 ? pid.ToString(CultureInfo.InvariantCulture) : pidString;
    public override int GetHashCode() => pid.GetHashCode();
    public override bool Equals(object? other) => other is Pid id && Equals(id);
    public bool Equals(Pid other) => pid == other.pid;
    public int CompareTo(Pid other) => pid.CompareTo(other.pid);

    public static bool operator ==(Pid one, Pid other) => one.pid == other.pid;
    public static bool operator !=(Pid one, Pid other) => one.pid != other.pid;
    public static bool operator <(Pid one, Pid other) => one.pid < other.pid;
    public static bool operator >(Pid one, Pid other) => one.pid > other.pid;
    public static bool operator <=(Pid one, Pid other) => one.pid <= other.pid;
    public static bool operator >=(Pid one, Pid other) => one.pid >= other.pid;
}
