/*
 * Runs one proxy from sending to its end and reports that end as a Task<bool>. The constructor
 * fills the proxy, and Run starts Watch, which sends and then looks once per step for an answer, a
 * timeout or stalled progress. Faked values lie over what the proxy reports. After Dispose the
 * answer's readers give null or zero.
 */
using System.Text;

namespace Orvane.Qkit.Net;

/// <summary>One try of a request, watched once a frame.</summary>
public sealed class OstelWebRequestWrapper : IDisposable
{
    private readonly IOstelWebRequestProxy _proxy;
    private TaskCompletionSource<bool>? _taskSource;
    private string? _fakeText;
    private string? _fakeError;
    private bool _fakeTimeout;
    private Dictionary<string, string>? _fakeResponseHeaders;
    private float _lastProgress;
    private float _lastProgressChangeTime;
    private bool _disposed;

    public OstelWebRequestWrapper(string url, WebMethod method, Dictionary<string, string> headers, byte[]? payload, Func<IOstelWebRequestProxy>? createProxy)
    {
        Url = url;
        // The stall clock starts here, not in Run, so time spent between the two counts towards
        // ProgressTimeout.
        _lastProgressChangeTime = TimeUtil.CurrentTime;
        _proxy = (createProxy ?? OstelWebRequestProxy.CreateProxy)();
        _proxy.InitializeOstelWebRequestProxy(url, method.ToString().ToUpperInvariant());
        // An empty payload is treated like null: the proxy gets no body.
        if (payload is { Length: > 0 }) _proxy.uploadHandler = payload;
        foreach (var (name, value) in headers) _proxy.SetRequestHeader(name, value);
    }

    public string Url { get; }
    public bool HoldCompletion { get; set; }

    /// <summary>In seconds; 0 is no limit.</summary>
    public float ProgressTimeout { get; set; }

    public float? FakeProgress { get; set; }

    /// <summary>
    /// Each faked value wins on its own: FakeResponse with a null error and some text still shows
    /// the proxy's error here.
    /// </summary>
    public string? Error => _disposed ? null : _fakeError ?? _proxy.error;
    public Dictionary<string, string>? ResponseHeaders => _disposed ? null : _fakeResponseHeaders ?? _proxy.GetResponseHeaders();
    public byte[]? DownloadedBytes => _disposed ? null : _fakeText != null ? Encoding.UTF8.GetBytes(_fakeText) : _proxy.downloadHandler;
    public string? DownloadedText => _disposed ? null : _fakeText ?? (_proxy.downloadHandler is { } bytes ? Encoding.UTF8.GetString(bytes) : null);
    public long ResponseCode => _disposed ? 0 : _proxy.responseCode;
    public float DownloadProgress => _disposed ? 0 : _proxy.downloadProgress;
    public float UploadProgress => _disposed ? 0 : _proxy.uploadProgress;

    public int RequestTimeout
    {
        get => _disposed ? 0 : _proxy.timeout;
        set
        {
            if (!_disposed) _proxy.timeout = value;
        }
    }

    public bool IsWebRequestTimedOut => _fakeTimeout || (!_disposed && _proxy.IsTimedOut);

    /// <summary>True when an answer has come, false when there was no progress for too long.</summary>
    public Task<bool> Run()
    {
        if (_disposed) return Task.FromResult(false);
        _taskSource = new TaskCompletionSource<bool>();
        // The local keeps the callback on this run's task, even if another Run replaces the field
        // meanwhile.
        var source = _taskSource;
        // True means that the proxy finished, even with an error. Being disposed, held, or stopped
        // before the proxy is done gives false. TrySetResult is needed because FakeResponse may
        // have completed the task earlier.
        OstelTaskUtil.Run(Watch()).Callback(_ => source.TrySetResult(!_disposed && _proxy.isDone && !HoldCompletion));
        return source.Task;
    }

    /// <summary>As if this had come.</summary>
    public void FakeResponse(string? error, Dictionary<string, string>? responseHeaders, string? text)
    {
        _fakeError = error;
        _fakeResponseHeaders = responseHeaders;
        _fakeText = text;
        // Completes a running task at once, even under HoldCompletion. Before Run there is no
        // task, so only the values are kept.
        _taskSource?.TrySetResult(true);
    }

    public void FakeTimeout() => _fakeTimeout = true;

    public void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        _proxy.Dispose();
    }

    private System.Collections.IEnumerator Watch()
    {
        _proxy.Send();
        // A held answer keeps the loop going, but a timeout or a stall still ends it.
        while (!IsWebRequestTimedOut && !IsStuck() && (!_proxy.isDone || HoldCompletion))
        {
            yield return null;
            // Dispose can come between two steps; leaving here keeps the loop from asking the
            // disposed proxy again.
            if (_disposed) yield break;
            // The sum lets movement in either direction restart the stall clock.
            var progress = FakeProgress ?? DownloadProgress + UploadProgress;
            if (progress == _lastProgress) continue;
            _lastProgress = progress;
            _lastProgressChangeTime = TimeUtil.CurrentTime;
        }
    }

    /// <summary>
    /// Exactly the limit isn't stuck yet: with 5, a pause of 5 seconds passes and 5.1 doesn't.
    /// </summary>
    private bool IsStuck() => ProgressTimeout != 0 && TimeUtil.CurrentTime - _lastProgressChangeTime > ProgressTimeout;
}
