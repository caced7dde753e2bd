namespace Orvane.Qkit.Net;

public interface IWebResponse
{
    string? Text { get; }
    byte[]? Bytes { get; }
    int Status { get; }
    IReadOnlyDictionary<string, string>? Headers { get; }

    /// <summary>The header, however its name is written; null when there is none.</summary>
    string? GetHeader(string name);
}
