namespace Orvane.Qkit.Net;

/// <summary>One try of a request failed below the level of HTTP.</summary>
public sealed class InternalWebErrorEventArgs(WebRequestBase request, string error, bool willRetry) : EventArgs
{
    public WebRequestBase Request { get; } = request;
    public string Error { get; } = error;
    public bool WillRetry { get; } = willRetry;
}
