using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Orvane.Qkit.Net;

/// <summary>
/// Sends itself and, when the network fails below the level of HTTP, tries again at once: all within one time. A failure is a result, never
/// an exception.
/// </summary>
public sealed partial class OstelWebRequest : WebRequestBase
{
    private readonly Action<WebRequestBase>? _rewriteHook;
    private readonly Func<IOstelWebRequestProxy>? _createOstelWebRequestProxy;
    private readonly int _maxRetries;
    private bool _holdCompletion;
    private OstelWebRequestWrapper? _try;

    public OstelWebRequest(NetSettings settings, Action<WebRequestBase>? rewriteHook, Func<IOstelWebRequestProxy>? createProxy)
    {
        _rewriteHook = rewriteHook;
        _createOstelWebRequestProxy = createProxy;
        _maxRetries = settings.MaxInternalErrorRetries;
        TimeoutTimeSpan = settings.DefaultTimeoutTimeSpan;
        ProgressTimeoutTimeSpan = settings.DefaultProgressTimeoutTimeSpan;
    }

    /// <summary>One try failed.</summary>
    public event EventHandler<InternalWebErrorEventArgs>? OnInternalWebError;

    public override bool HoldCompletion
    {
        get => !IsDisposed && _holdCompletion;
        set
        {
            _holdCompletion = value;
            if (_try != null) _try.HoldCompletion = value;
        }
    }

    public override float Progress => WrappedRequest?.DownloadProgress ?? 0;
    public override float UploadProgress => WrappedRequest?.UploadProgress ?? 0;

    /// <summary>The try that runs now.</summary>
    public OstelWebRequestWrapper? WrappedRequest => IsDisposed ? null : _try;

    public override Task<WebResult> Send()
    {
        var checks = new MultiPreconditions();
        checks.False(IsDisposed, "disposed");
        checks.False(HasSent, "sent");
        checks.NotNullOrEmpty(Url, "No URL specified for web request.");
        if (!checks.IsSuccessful) return Task.FromResult(Failed(WebError.UnknownError, checks.ErrorMessage));
        Begin(_rewriteHook);
        Uri address;
        try
        {
            address = new Uri(Url!, UriKind.Absolute);
        }
        catch (UriFormatException error)
        {
            return Task.FromResult(Failed(WebError.UnknownError, $"The URL given was not valid: {Url}.  Exception: {error}"));
        }
        TellStart();
        return SendRequest(address.AbsoluteUri);
    }

    /// <summary>Without the headers' secrets: a token opens an account.</summary>
    public override string ToString()
    {
        var text = new StringBuilder().Append(CultureInfo.InvariantCulture, $"{Method} {Url}");
        if (Bytes != null) text.Append(CultureInfo.InvariantCulture, $"  Payload: {Bytes.Length} bytes");
        text.Append('\n');
        foreach (var name in Headers.Keys.Where(static name => !name.Equals("Authorization", StringComparison.OrdinalIgnoreCase)))
            text.Append(CultureInfo.InvariantCulture, $"request.header: {name} = {Headers[name]}\n");
        return text.ToString();
    }

    protected override void Dispose(bool disposing)
    {
        if (IsDisposed || !disposing) return;
        base.Dispose(disposing);
        _try?.Dispose();
        _try = null;
        OnInternalWebError = null;
    }

    private async Task<WebResult> SendRequest(string filteredUrl)
    {
        for (var retries = _maxRetries; ; retries--)
        {
            var attempt =
                _try = new OstelWebRequestWrapper(filteredUrl, Method, Headers, Bytes, _createOstelWebRequestProxy) { HoldCompletion = _holdCompletion };
            if (CheckTaskTimedOut(out var remaining)) return TimedOut();
            attempt.RequestTimeout = (int)Math.Ceiling(remaining.TotalSeconds);
            attempt.ProgressTimeout = (float)ProgressTimeoutTimeSpan.TotalSeconds;
            var run = await attempt.Run().Ended();
            if (FindLowLevelError(run, attempt) is not { } error)
            {
                var result = GetResult(run, attempt);
                Drop(attempt);
                TellEnd(result);
                return result;
            }
            OnInternalWebError.Tell(this, new InternalWebErrorEventArgs(this, error, retries > 0));
            if (retries <= 0)
            {
                var failure = Failed(NetworkErrors.GetWebError(error), "Gave up retrying after low-level network error: " + error);
                TellEnd(failure);
                return failure;
            }
            Drop(attempt);
            if (IsDisposed) return Failed(WebError.Canceled, "Request canceled.");
        }
    }

    private static string? FindLowLevelError(Task<bool> run, OstelWebRequestWrapper attempt) =>
        !attempt.IsWebRequestTimedOut
            && run is { IsCompletedSuccessfully: true, Result: true }
            && attempt.Error is { } error
            && NetworkErrors.IsRetryableLowLevelNetworkError(error)
            ? error
            : null;

    private WebResult GetResult(Task<bool> run, OstelWebRequestWrapper attempt)
    {
        if (attempt.IsWebRequestTimedOut) return TimedOut();
        if (run.IsCanceled) return Failed(WebError.Canceled, "Request canceled.");
        return run is { IsCompletedSuccessfully: true, Result: true }
            ? GetResult(attempt)
            : Failed(
                WebError.ProgressTimeout,
                string.Create(CultureInfo.InvariantCulture, $"Request made no progress for {ProgressTimeoutTimeSpan.TotalSeconds} seconds and timed out."));
    }

    private void Drop(OstelWebRequestWrapper attempt)
    {
        attempt.Dispose();
        if (_try == attempt) _try = null;
    }

    private WebResult GetResult(OstelWebRequestWrapper attempt)
    {
        var headers = attempt.ResponseHeaders;
        var error = attempt.Error;
        var code = ReadCode((int)attempt.ResponseCode, headers, error);
        var hasBody = code > 399 || error == null;
        var status = Math.Max(0, code);
        var kind = NetworkErrors.GetWebError(error);
        if (kind != WebError.UnknownError) kind = status < 400 ? kind : WebError.Status;
        else kind = status == 200 || code < 1 ? WebError.UnknownError : WebError.Status;
        if (kind == WebError.UnknownError && CheckTaskTimedOut(out _)) kind = WebError.Timeout;
        var isRetryable = status is 502 or 503 or 504
            || kind is WebError.NetworkingError or WebError.ProgressTimeout or WebError.Timeout or WebError.NoDns or WebError.NoInternet;
        var response = new BasicWebResponse(status, hasBody ? attempt.DownloadedText : null, hasBody ? attempt.DownloadedBytes : null, headers);
        return kind == WebError.None ? new WebResult(this, response) : new WebResult(this, response, isRetryable, kind, error);
    }

    /// <summary>Some carriers say the status only in a header, or as the first three digits of their error.</summary>
    private static int ReadCode(int code, Dictionary<string, string>? headers, string? error)
    {
        if (code >= 1) return code;
        if (headers?.GetValueOrDefault("STATUS") is { } line)
        {
            var match = StatusLine().Match(line);
            return Parse(match.Success ? match.Groups[1].Value : line, code);
        }
        return error is { Length: > 4 } && error[3] == ':' ? Parse(error[..3], code) : code;

        static int Parse(string text, int otherwise) =>
            int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : otherwise;
    }

    private bool CheckTaskTimedOut(out TimeSpan remaining)
    {
        remaining = TimeoutTimeSpan == TimeSpan.Zero ? TimeSpan.Zero : TimeoutTimeSpan - AgeTimeSpan;
        return TimeoutTimeSpan != TimeSpan.Zero && remaining <= TimeSpan.Zero;
    }

    private WebResult TimedOut() =>
        Failed(WebError.Timeout, string.Create(CultureInfo.InvariantCulture, $"Request timed out after {TimeoutTimeSpan.TotalSeconds} seconds."));

    private WebResult Failed(WebError error, string message) => new(this, null, true, error, message);

    [GeneratedRegex("HTTP.* ([0-9]+)")]
    private static partial Regex StatusLine();
}
