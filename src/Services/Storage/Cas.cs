using System.Globalization;

namespace Orvane.Qkit.Services.Storage;

/// <summary>The version of a blob. Who writes says which one he has seen, and is refused when there is a newer one.</summary>
public readonly record struct Cas
{
    private readonly long cas;

    public Cas(long value) => cas = value;

    /// <summary>0 for a text that is no number.</summary>
    public Cas(string? text)
    {
        if (!string.IsNullOrEmpty(text) && !StringUtil.TryParseInvariant(text, out cas)) Preconditions.Fail("", "unable to parse '{0}' as long", text);
    }

    public long ToLong() => cas;
    public override string ToString() => cas.ToString(CultureInfo.InvariantCulture);
    public override int GetHashCode() => cas.GetHashCode();
}
