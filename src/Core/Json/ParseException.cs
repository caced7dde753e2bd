namespace Orvane.Core.JsonUtil;

/// <summary>JSON text that doesn't say what its reader expected, and where.</summary>
public sealed class ParseException(string message, int position = 0, string? lastToken = null) : Exception(message)
{
    /// <summary>The character in the text at which reading stopped.</summary>
    public int Position { get; } = position;
    public string? LastToken { get; } = lastToken;
}
