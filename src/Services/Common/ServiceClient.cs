/*
 * Turns service calls into web requests and their outcomes into results. DoRequest goes through
 * Authorize, which adds the headers that say who calls, to DoSimpleRequest, which builds, sends
 * and times the request; Read then makes the result. Watch looks at each authorized answer and
 * raises an event when the session has expired or the account is gone. If the client's own token
 * was refused and RenewSession is set, DoRequest renews it and asks once more. The request counter
 * and _isSessionValid link answers to the session they belong to.
 */
using System.Globalization;
using System.IO.Compression;
using System.Text;
using Orvane.Core.Platform;
using Orvane.Core.QLogger;
using Orvane.Qkit.Net;

namespace Orvane.Qkit.Services.Common;

/// <summary>Sends the calls as web requests, and notices in the answers that a token or an account is no longer good.</summary>
public class ServiceClient : ServiceClientCommon
{
    private readonly LoggerBase _logger = LoggerFactory.Instance.ForType<ServiceClient>();
    private readonly WebClientBase? _webClient;
    private readonly ServicesSettings? _settings;
    private readonly DeviceInfoBase _deviceInfo;
    /// <summary>
    /// How many requests have been sent; its value before a request serves as that request's id.
    /// </summary>
    private int _currentRequestId;
    /// <summary>
    /// The counter when the session last became ready. Lower ids belong to an earlier session.
    /// </summary>
    private int _sessionRestoredRequestId = -1;
    /// <summary>
    /// Set by Ready and cleared by the first refusal, so that many refused calls raise one event.
    /// </summary>
    private bool _isSessionValid;
    private bool _disposed;
    private Task<bool>? _renewal;

    public ServiceClient(WebClientBase? webClient, ServicesSettings? settings, DeviceInfoBase? deviceInfo = null)
    {
        _deviceInfo = deviceInfo ?? DeviceInfo.Instance;
        var checks = new MultiPreconditions();
        checks.NotNull(webClient);
        checks.NotNull(settings);
        // Both are kept or neither, so no half-equipped client comes about.
        if (checks.IsSuccessful)
        {
            _webClient = webClient;
            _settings = settings;
        }
        Ready += HandleServiceSessionReady;
    }

    public override ServicesSettings? Settings => _disposed ? null : _settings;

    protected override async Task<ServiceClientResult<string?>> DoRequest(
        string uri, WebMethod method, string? jsonStr, ServiceSession? overrideSession, ServicesSettings? overrideSettings, Dictionary<string, string>? headers)
    {
        // Stays null when a renewal couldn't help: nobody can renew, the app itself is the caller,
        // or the call uses another session than the client's own.
        var token = RenewSession != null && !HasInternalAuth && (overrideSession == null || overrideSession == Session) ? Session?.Token : null;
        var first = await Authorize(uri, method, jsonStr, overrideSession, overrideSettings, headers).InPlace();
        if (token == null || !HasExpired(first.Response)) return first;
        var renewal = await Renew(token).Ended();
        // If the renewal fails, is cancelled or says no, the caller gets the first refusal. The
        // second answer is final, even if it is refused too. It passes no session, so that the
        // current one is used.
        return renewal is { IsCompletedSuccessfully: true, Result: true }
            ? await Authorize(uri, method, jsonStr, null, overrideSettings, headers).InPlace()
            : first;
    }

    private async Task<ServiceClientResult<string?>> Authorize(
        string uri, WebMethod method, string? jsonStr, ServiceSession? overrideSession, ServicesSettings? overrideSettings, Dictionary<string, string>? headers)
    {
        headers ??= [];
        // Written into the caller's own dictionary when there is one. On a second try the new
        // token thus replaces the old.
        headers["app-id"] = (overrideSettings ?? Settings)?.OrvaneAppId ?? "";
        if (HasInternalAuth) headers["auth-type"] = "app";
        else if ((overrideSession ?? Session) is { HasToken: true } session)
        {
            headers["Authorization"] = "token " + session.Token;
            headers["network-id"] = ((int)session.Snid).ToString(CultureInfo.InvariantCulture);
        }
        // Taken before DoSimpleRequest counts up. If a session gets ready at 5, a request still
        // under way has at most id 4 and is ignored, while the next one has 5 and is watched.
        var id = _currentRequestId;
        var answer = await DoSimpleRequest(uri, method, jsonStr, headers, overrideSettings).InPlace();
        Watch(answer.Response, id);
        return answer;
    }

    protected override async Task<ServiceClientResult<string?>> DoSimpleRequest(
        string uri, WebMethod method, string? jsonStr, Dictionary<string, string>? headers, ServicesSettings? overrideSettings)
    {
        var used = overrideSettings ?? Settings!;
        // A GET has no body, even when JSON is given.
        var body = method == WebMethod.Get || jsonStr == null ? null : Encoding.UTF8.GetBytes(jsonStr);
        var isCompressed = CompressPayload(ref body, used.MinimumCompressionLength);
        // A leading slash is dropped, so the service's address has to end with one.
        var request = _webClient!.CreateRequest(method, used.OrvaneServiceUrl + (uri.StartsWith('/') ? uri[1..] : uri), body)!;
        if (body != null) request.Headers["Content-Type"] = "application/json";
        foreach (var (name, value) in headers ?? []) request.Headers[name] = value;
        if (isCompressed) request.Headers["Content-Encoding"] = "gzip";
        // Only added if missing: Authorize may have set the id from other settings, while direct
        // calls have none yet.
        request.Headers.TryAdd("app-id", used.OrvaneAppId ?? "");
        request.Headers["client-id"] = ((int)_deviceInfo.GetClientId()).ToString(CultureInfo.InvariantCulture);
        if (VtAppLoadId is { } load) request.Headers["Vt-App-Load-Id"] = load.ToString(CultureInfo.InvariantCulture);
        _currentRequestId++;
        var wait = await request.Send().Timeout(used.ServiceTimeoutTimeSpan, used.ThreadDispatcher).Ended();
        if (wait.IsCanceled)
        {
            request.Dispose(); // who calls again doesn't want it done twice
            return new ServiceClientResult<string?>(TransportError.Timeout, request, null, isRetryable: true);
        }
        // Two tasks are nested: wait ends with the request or with the time, web is the request
        // itself and may have been cancelled on its own.
        var web = wait.Result;
        return web.IsCanceled
            ? new ServiceClientResult<string?>(TransportError.Unknown, request, null, "Web request canceled.")
            : Read(request, await web.InPlace());
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing && !_disposed)
        {
            _disposed = true;
            Ready -= HandleServiceSessionReady;
        }
        base.Dispose(disposing);
    }

    /// <summary>True when the body is shorter now.</summary>
    private static bool CompressPayload(ref byte[]? body, uint? minimum)
    {
        // Without a minimum nothing is compressed. With 1024, a body of 1023 bytes stays plain and
        // one of 1024 is tried.
        if (body == null || minimum == null || body.Length < minimum) return false;
        using var buffer = new MemoryStream();
        // gzip writes its last bytes when disposed, so it has to end before the length is read;
        // leaveOpen keeps the buffer usable after that.
        using (var gzip = new GZipStream(buffer, CompressionLevel.Fastest, leaveOpen: true)) gzip.Write(body);
        // Small or dense bodies can grow; they are sent as they were, without the gzip header.
        if (buffer.Length >= body.Length) return false;
        body = buffer.ToArray();
        return true;
    }

    /// <summary>All calls that were refused with the same token wait for one new one.</summary>
    private Task<bool> Renew(string refused)
    {
        // Two calls go out with T1 and the first one's renewal brings T2. When the second is
        // refused, T2 is already there and it can ask again at once.
        if (Session is { HasToken: true } now && now.Token != refused) return Task.FromResult(true);
        // Only a renewal still running is shared; a finished one, good or bad, is replaced by a
        // new one.
        if (_renewal is { IsCompleted: false }) return _renewal;
        return _renewal = RenewSession!();
    }


    private ServiceClientResult<string?> Read(WebRequestBase request, WebResult web)
    {
        if (!web.IsSuccessful)
            return new ServiceClientResult<string?>(TransportError.InternalError, request, web.Response, "Web request error.", web.ErrorInfo, web.IsRetryable);
        // An empty text is a success like others; only null depends on AllowNullHttpResponses.
        if (web.Response?.Text is { } text) return new ServiceClientResult<string?>(text, request, web.Response);
        return _settings!.AllowNullHttpResponses
            ? new ServiceClientResult<string?>((string?)null, request, web.Response)
            : new ServiceClientResult<string?>(
                TransportError.InternalError, request, web.Response, "Response text is null, which is not allowed by ServicesSettings.",
                web.ErrorInfo, web.IsRetryable);
    }

    /// <summary>Answers to what was asked with an older token say nothing about this one.</summary>
    private void Watch(IWebResponse? response, int id)
    {
        // Runs before DoRequest renews, so the expiry is told even if the second try succeeds.
        if (!_isSessionValid || id < _sessionRestoredRequestId || response is not { Status: 403 }) return;
        var hasExpired = HasExpired(response);
        if (!hasExpired && !(Is(response, "ERROR-CATEGORY", "pbr.auth.Exception") && Is(response, "ERROR-MESSAGE", "qis.account.accountNotFound"))) return;
        // Cleared before the event, so that a handler whose own calls are refused doesn't set it
        // off again.
        _isSessionValid = false;
        if (hasExpired) RaiseSessionExpired(_logger);
        else RaiseAccountDeleted(_logger);
    }

    /// <summary>
    /// Only these two categories lead to a renewal; a deleted account gets none, as a new token
    /// wouldn't bring it back.
    /// </summary>
    private static bool HasExpired(IWebResponse? response) =>
        response is { Status: 403 } && (Is(response, "ERROR-CATEGORY", "pbr.auth.Expired") || Is(response, "ERROR-CATEGORY", "pbr.auth.NetworkTokenInvalid"));

    private static bool Is(IWebResponse response, string header, string expected) =>
        string.Equals(response.GetHeader(header), expected, StringComparison.OrdinalIgnoreCase);

    private void HandleServiceSessionReady(object? sender, EventArgs args)
    {
        _isSessionValid = true;
        // The next request gets exactly this id and is the first to be watched for the new
        // session.
        _sessionRestoredRequestId = _currentRequestId;
    }
}
