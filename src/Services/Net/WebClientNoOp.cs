namespace Orvane.Qkit.Net;

/// <summary>Stands where a client is needed and no network: its requests wait for whoever answers them by hand.</summary>
public sealed class WebClientNoOp : WebClientBase
{
    public override WebRequestBase? CreateRequest(WebMethod method, string? url, byte[]? payload) =>
        CanCreate(url) ? Follow(new WebRequestManual(RewriteHook) { Method = method, Url = url, Bytes = payload, HoldCompletion = HoldCompletion }) : null;
}
