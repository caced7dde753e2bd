namespace Orvane.Qkit.Net;

/// <summary>The client of the running game.</summary>
public class OstelWebClient(NetSettings settings) : WebClientBase
{
    /// <summary>Who carries the requests; without one they go over the network.</summary>
    public Func<IOstelWebRequestProxy>? CreateOstelWebRequestProxy { get; set; }

    public override WebRequestBase? CreateRequest(WebMethod method, string? url, byte[]? payload) => CanCreate(url)
        ? Follow(new OstelWebRequest(settings, RewriteHook, CreateOstelWebRequestProxy)
        {
            Method = method, Url = url, Bytes = payload, HoldCompletion = HoldCompletion,
        })
        : null;
}
