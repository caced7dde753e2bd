/*
 * Holds url, verb, headers and body for one exchange until Send builds a WebRequest from them and
 * starts it. Before Send the status readers answer zero, null or false; afterwards they read
 * through to that request. Whatever is set after Send no longer reaches the request.
 */
using Stage;

namespace Orvane.Qkit.Net;

/// <summary>Carries a request over the network.</summary>
public sealed class OstelWebRequestProxy : IOstelWebRequestProxy
{
    private readonly Dictionary<string, string> _headers = [];
    private string _url = "";
    private string _verb = "";
    private WebRequest? _request;

    public static IOstelWebRequestProxy CreateProxy() => new OstelWebRequestProxy();

    /// <summary>
    /// Null until the request is done, and null again when it ended with an error, so partial data
    /// isn't given out.
    /// </summary>
    public byte[]? downloadHandler => isDone && _request!.Error == null ? _request.Bytes : null;
    public byte[]? uploadHandler { get; set; }
    public float uploadProgress => _request?.UploadProgress ?? 0;
    public float downloadProgress => _request?.DownloadProgress ?? 0;
    public long responseCode => _request?.Status ?? 0;
    public string? error => _request?.Error;
    public bool isDone => _request is { IsDone: true };
    public int timeout { get; set; }
    public bool IsSent => _request != null;
    public DateTime SendDateTime { get; private set; }
    /// <summary>
    /// A TimedOut error alone isn't enough: with timeout 10, a read 9 seconds after Send gives
    /// false. Zero turns the check off.
    /// </summary>
    public bool IsTimedOut => isDone && timeout > 0 && error == NetworkErrors.TimedOut && (WallClock.UtcNow - SendDateTime).TotalSeconds >= timeout;

    public void InitializeOstelWebRequestProxy(string url, string verb)
    {
        _url = url;
        _verb = verb;
    }

    public void SetRequestHeader(string name, string value) => _headers[name] = value;

    public Dictionary<string, string>? GetResponseHeaders() => isDone && _request!.Error == null ? _request.AnswerHeaders : null;

    public void Send()
    {
        // A second call does nothing, so another try needs a new proxy.
        if (IsSent) return;
        SendDateTime = WallClock.UtcNow;
        _request = new WebRequest(_verb, _url, uploadHandler) { Timeout = timeout };
        foreach (var (name, value) in _headers) _request.Headers[name] = value;
        _request.Send();
    }

    public void Dispose() => _request?.Dispose();
}
