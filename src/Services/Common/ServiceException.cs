namespace Orvane.Qkit.Services.Common;

/// <summary>A service has refused something: for callers who would rather catch than look at results.</summary>
public sealed class ServiceException(string category, string msg, IReadOnlyDictionary<string, string>? responseHeaders = null)
    : Exception($"Service error: {category} - {msg}")
{
    public string ErrorCategory { get; } = category;
    public string ServiceMessage { get; } = msg;
    public IReadOnlyDictionary<string, string>? ResponseHeaders { get; } = responseHeaders;
}
