using System.Text;
using Orvane.Core.Tasks;

namespace Orvane.Qkit.Net;

/// <summary>One request: filled in, sent once, and disposed by whoever made it.</summary>
public abstract class WebRequestBase : Disposable
{
    private float _sentTime;
    private bool _sent;

    public event EventHandler<WebRequestEventArgs>? OnRequestStarted;
    public event EventHandler<WebRequestEventArgs>? OnError;
    public event EventHandler<WebRequestEventArgs>? OnSuccess;

    /// <summary>Answered on this machine although the services are elsewhere: that says nothing about the network.</summary>
    public bool StaysHere { get; set; }

    public string? Url { get; set; }
    public WebMethod Method { get; set; }
    public Dictionary<string, string> Headers { get; } = [];
    public Dictionary<string, string>? Parameters { get; set; }
    public byte[]? Bytes { get; set; }

    public string? Text
    {
        get => IsDisposed || Bytes == null ? null : Encoding.UTF8.GetString(Bytes);
        set => Bytes = value == null ? null : Encoding.UTF8.GetBytes(value);
    }

    /// <summary>Since it was sent.</summary>
    public TimeSpan AgeTimeSpan => TimeSpan.FromSeconds(TimeUtil.CurrentTime - _sentTime);

    /// <summary>For all tries together; zero is no limit.</summary>
    public TimeSpan TimeoutTimeSpan { get; set; }

    /// <summary>Without any progress; zero is no limit.</summary>
    public TimeSpan ProgressTimeoutTimeSpan { get; set; }

    /// <summary>While it is set, an answer that has come isn't given out yet.</summary>
    public abstract bool HoldCompletion { get; set; }

    public bool HasSent => !IsDisposed && _sent;
    public virtual float Progress => 0;
    public virtual float UploadProgress => 0;

    protected bool IsDisposed { get; private set; }

    public abstract Task<WebResult> Send();

    protected override void Dispose(bool disposing)
    {
        IsDisposed = true;
        OnRequestStarted = null;
        OnError = null;
        OnSuccess = null;
    }

    /// <summary>From now on it has been sent, and its time runs.</summary>
    protected void Begin(Action<WebRequestBase>? rewriteHook)
    {
        _sent = true;
        rewriteHook?.Invoke(this);
        _sentTime = TimeUtil.CurrentTime;
    }

    protected void TellStart() => OnRequestStarted.Tell(this, new WebRequestEventArgs(null, this));

    protected void TellEnd(WebResult result) => (result.PeekSuccessful ? OnSuccess : OnError).Tell(this, new WebRequestEventArgs(result, this));
}
