namespace Orvane.Qkit.Net;

/// <summary>The error value of a request that failed, with what was asked and what came back.</summary>
public sealed class WebErrorInfo<T>(T errorType, WebRequestBase? request, IWebResponse? response)
{
    public T ErrorType { get; } = errorType;
    public WebRequestBase? Request { get; } = request;
    public IWebResponse? Response { get; } = response;

    public override string ToString() => $"[WebErrorInfo: ErrorType={ErrorType}, Request={Request}, Response={Response}]";
}
