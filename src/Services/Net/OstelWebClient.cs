namespace Orvane.Qkit.Net;

/// <summary>The client of the running game.</summary>
public class OstelWebClient(NetSettings settings, ThreadDispatcherBase? threadDispatcher = null) : WebClientBase
{
    /// <summary>Who carries the requests; without one they go over the network.</summary>
    public Func<IOstelWebRequestProxy>? CreateOstelWebRequestProxy { get; set; }

    protected ThreadDispatcherBase? ThreadDispatcher { get; } = threadDispatcher;

    public override WebRequestBase? CreateRequest(WebMethod method, string? url, byte[]? payload)
    {
        if (!CanCreate(url)) return null;
        var request = new OstelWebRequest(settings, RewriteHook, CreateOstelWebRequestProxy)
        {
            Method = method,
            Url = url,
            Bytes = payload,
            HoldCompletion = HoldCompletion,
        };
        Follow(request);
        return request;
    }

    public override WebRequestBase? CreateRequest(string? url, Dictionary<string, string>? parameters)
    {
        if (!CanCreate(url)) return null;
        var request = CreateRequest(WebMethod.Post, url, null)!;
        WriteForm(request, parameters);
        return request;
    }
}
