using Orvane.Core.Tasks;

namespace Orvane.Qkit.Net;

/// <summary>One request: filled in, sent once, and disposed by whoever made it.</summary>
public abstract class WebRequestBase : Disposable
{
    public abstract event EventHandler<WebRequestEventArgs>? OnRequestStarted;
    public abstract event EventHandler<WebRequestEventArgs>? OnError;
    public abstract event EventHandler<WebRequestEventArgs>? OnSuccess;

    /// <summary>Answered on this machine although the services are elsewhere: that says nothing about the network.</summary>
    public bool StaysHere { get; set; }

    public abstract string? Url { get; set; }
    public abstract WebMethod Method { get; set; }
    public abstract Dictionary<string, string> Headers { get; }
    public virtual Dictionary<string, string>? Parameters { get; set; }

    /// <summary>Since it was sent.</summary>
    public abstract TimeSpan AgeTimeSpan { get; }

    /// <summary>For all tries together; zero is no limit.</summary>
    public abstract TimeSpan TimeoutTimeSpan { get; set; }

    /// <summary>Without any progress; zero is no limit.</summary>
    public abstract TimeSpan ProgressTimeoutTimeSpan { get; set; }

    public abstract byte[]? Bytes { get; set; }
    public abstract string? Text { get; set; }

    /// <summary>While it is set, an answer that has come isn't given out yet.</summary>
    public abstract bool HoldCompletion { get; set; }

    public abstract Task<WebResult> Send();
    public abstract bool HasSent { get; }
    public abstract float Progress { get; }
    public abstract float UploadProgress { get; }
}
