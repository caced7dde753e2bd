/*
 * Carries a web request to an OwnPublisher and shows the outcome through properties that the
 * caller polls. Address, verb, headers and body are set first, then Send queues the work. The
 * answer may come on another thread, so it passes through two volatile fields.
 */
using Orvane.Publishing;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

/// <summary>Carries a request to the publisher in the game's own process.</summary>
public sealed class OwnPublisherRequest(OwnPublisher publisher) : IOstelWebRequestProxy
{
    private readonly Dictionary<string, string> _headers = [];
    private string _target = "";
    private string _verb = "";
    private volatile PublisherReply? _reply;
    private volatile bool _isDone;

    public byte[]? downloadHandler => _reply?.Body;
    public byte[]? uploadHandler { get; set; }
    public float uploadProgress => _isDone ? 1 : 0;
    public float downloadProgress => _isDone ? 1 : 0;
    public long responseCode => _reply?.Status ?? 0;
    /// <summary>
    /// A null reply counts as a lost connection only once the request is done; before that it just
    /// means waiting.
    /// </summary>
    public string? error => _isDone && _reply == null ? NetworkErrors.Lost : null;
    public bool isDone => _isDone;
    public int timeout { get; set; }
    public bool IsTimedOut => false;

    public void InitializeOstelWebRequestProxy(string url, string verb)
    {
        _target = new Uri(url).PathAndQuery;
        _verb = verb;
    }

    public void SetRequestHeader(string name, string value) => _headers[name] = value;

    public Dictionary<string, string>? GetResponseHeaders() => _reply?.Headers;

    public void Send() => publisher.Ask(() => new PublisherRequest(_verb, _target, _headers, uploadHandler), reply =>
    {
        // The reply is stored before the flag, or a poller could briefly see a finished request
        // without one.
        _reply = reply;
        _isDone = true;
    });

    public void Dispose()
    {
    }
}
