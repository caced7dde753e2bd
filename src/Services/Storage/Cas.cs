using System.Globalization;

namespace Orvane.Qkit.Services.Storage;

/// <summary>The version of a blob. Who writes says which one he has seen, and is refused when there is a newer one.</summary>
public readonly record struct Cas
{
    private readonly long _cas;

    public Cas(long value) => _cas = value;

    /// <summary>0 for a text that is no number.</summary>
    public Cas(string? text)
    {
        if (!string.IsNullOrEmpty(text) && !StringUtil.TryParseInvariant(text, out _cas)) Preconditions.Fail("", "unable to parse '{0}' as long", text);
    }

    public long ToLong() => _cas;
    public override string ToString() => _cas.ToString(CultureInfo.InvariantCulture);
    public override int GetHashCode() => _cas.GetHashCode();
}
