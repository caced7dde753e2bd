namespace Orvane.Qkit.Net;

/// <param name="result">Null when the request has only begun.</param>
public sealed class WebRequestEventArgs(WebResult? result, WebRequestBase? request) : EventArgs
{
    public WebRequestBase? Request { get; } = request;
    public WebResult? Result { get; } = result;
    public IWebResponse? Response => Result?.Response;
}
