namespace Orvane.Qkit.Services.Common;

/// <summary>Ids travel as texts.</summary>
internal static class IdText
{
    /// <summary>The number, or 0 for what is no positive number; <paramref name="rule"/> is reported then.</summary>
    public static long Parse(string? text, string rule)
    {
        if (!StringUtil.TryParseInvariant(text, out long number))
        {
            Preconditions.True(false, "unable to parse '{0}' as long", text ?? "");
            return 0;
        }
        return Preconditions.True(number > 0, rule) ? number : 0;
    }
}
