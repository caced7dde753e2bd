using System.Text;

namespace Orvane.Qkit.Net;

/// <summary>One try of a request, watched once a frame.</summary>
public sealed class OstelWebRequestWrapper : IDisposable
{
    private readonly IOstelWebRequestProxy _proxy;
    private TaskCompletionSource<bool>? taskSource;
    private string? fakeText;
    private string? fakeError;
    private bool fakeTimeout;
    private Dictionary<string, string>? fakeResponseHeaders;
    private float lastProgress;
    private float lastProgressChangeTime;
    private bool disposed;

    public OstelWebRequestWrapper(string url, WebMethod method, Dictionary<string, string> headers, byte[]? payload, Func<IOstelWebRequestProxy>? createProxy)
    {
        Url = url;
        lastProgressChangeTime = TimeUtil.CurrentTime;
        _proxy = (createProxy ?? OstelWebRequestProxy.CreateProxy)();
        _proxy.InitializeOstelWebRequestProxy(url, method.ToString().ToUpperInvariant());
        if (payload is { Length: > 0 }) _proxy.uploadHandler = payload;
        foreach (var (name, value) in headers) _proxy.SetRequestHeader(name, value);
    }

    public string Url { get; }
    public bool HoldCompletion { get; set; }

    /// <summary>In seconds; 0 is no limit.</summary>
    public float ProgressTimeout { get; set; }

    public float? FakeProgress { get; set; }

    public string? Error => disposed ? null : fakeError ?? _proxy.error;
    public Dictionary<string, string>? ResponseHeaders => disposed ? null : fakeResponseHeaders ?? _proxy.GetResponseHeaders();
    public byte[]? DownloadedBytes => disposed ? null : fakeText != null ? Encoding.UTF8.GetBytes(fakeText) : _proxy.downloadHandler;
    public string? DownloadedText => disposed ? null : fakeText ?? (_proxy.downloadHandler is { } bytes ? Encoding.UTF8.GetString(bytes) : null);
    public long ResponseCode => disposed ? 0 : _proxy.responseCode;
    public float DownloadProgress => disposed ? 0 : _proxy.downloadProgress;
    public float UploadProgress => disposed ? 0 : _proxy.uploadProgress;

    public int RequestTimeout
    {
        get => disposed ? 0 : _proxy.timeout;
        set
        {
            if (!disposed) _proxy.timeout = value;
        }
    }

    public bool IsWebRequestTimedOut => fakeTimeout || (!disposed && _proxy.IsTimedOut);

    /// <summary>True when an answer has come, false when there was no progress for too long.</summary>
    public Task<bool> Run()
    {
        if (disposed) return Task.FromResult(false);
        taskSource = new TaskCompletionSource<bool>();
        var source = taskSource;
        OstelTaskUtil.Run(Watch()).Callback(_ => source.TrySetResult(!disposed && _proxy.isDone && !HoldCompletion));
        return source.Task;
    }

    /// <summary>As if this had come.</summary>
    public void FakeResponse(string? error, Dictionary<string, string>? responseHeaders, string? text)
    {
        fakeError = error;
        fakeResponseHeaders = responseHeaders;
        fakeText = text;
        taskSource?.TrySetResult(true);
    }

    public void FakeTimeout() => fakeTimeout = true;

    public void Dispose()
    {
        if (disposed) return;
        disposed = true;
        _proxy.Dispose();
    }

    private System.Collections.IEnumerator Watch()
    {
        _proxy.Send();
        while (!IsWebRequestTimedOut && !IsStuck() && (!_proxy.isDone || HoldCompletion))
        {
            yield return null;
            if (disposed) yield break;
            var progress = FakeProgress ?? DownloadProgress + UploadProgress;
            if (progress == lastProgress) continue;
            lastProgress = progress;
            lastProgressChangeTime = TimeUtil.CurrentTime;
        }
    }

    private bool IsStuck() => ProgressTimeout != 0 && TimeUtil.CurrentTime - lastProgressChangeTime > ProgressTimeout;
}
