using Orvane.Core.Tasks;

namespace Orvane.Qkit.Net;

/// <summary>Makes requests, and passes on what happens to all of them.</summary>
public abstract class WebClientBase : Disposable
{
    public virtual event EventHandler<WebRequestEventArgs>? OnRequestStarted;
    public virtual event EventHandler<WebRequestEventArgs>? OnError;
    public virtual event EventHandler<WebRequestEventArgs>? OnSuccess;

    /// <summary>Changes each request just before it is sent.</summary>
    public virtual Action<WebRequestBase>? RewriteHook { get; set; }

    /// <summary>Given to each request that is made.</summary>
    public virtual bool HoldCompletion { get; set; }

    protected bool IsDisposed { get; private set; }

    public abstract WebRequestBase? CreateRequest(WebMethod method, string? url, byte[]? payload);

    /// <summary>A request whose body is a form.</summary>
    public virtual WebRequestBase? CreateRequest(string? url, Dictionary<string, string>? parameters)
    {
        var request = CreateRequest(WebMethod.Post, url, null);
        if (request == null || parameters == null) return request;
        request.Parameters = new Dictionary<string, string>(parameters);
        request.Text = string.Join('&', parameters.Select(static pair => $"{Uri.EscapeDataString(pair.Key)}={Uri.EscapeDataString(pair.Value)}"));
        request.Headers["Content-Type"] = "application/x-www-form-urlencoded";
        return request;
    }

    /// <summary>Requests that were made already go on.</summary>
    protected override void Dispose(bool disposing)
    {
        IsDisposed = true;
        if (!disposing) return;
        OnRequestStarted = null;
        OnError = null;
        OnSuccess = null;
    }

    protected bool CanCreate(string? url)
    {
        var checks = new MultiPreconditions();
        checks.False(IsDisposed, "disposed");
        checks.NotNull(url, "url");
        return checks.IsSuccessful;
    }

    /// <summary>Each event is heard once, whatever becomes of the request afterwards.</summary>
    protected WebRequestBase Follow(WebRequestBase request)
    {
        request.OnError += PassError;
        request.OnSuccess += PassSuccess;
        request.OnRequestStarted += PassStart;
        return request;
    }

    private void PassStart(object? sender, WebRequestEventArgs args)
    {
        ((WebRequestBase)sender!).OnRequestStarted -= PassStart;
        OnRequestStarted.Tell(this, args);
    }

    private void PassError(object? sender, WebRequestEventArgs args)
    {
        ((WebRequestBase)sender!).OnError -= PassError;
        OnError.Tell(this, args);
    }

    private void PassSuccess(object? sender, WebRequestEventArgs args)
    {
        ((WebRequestBase)sender!).OnSuccess -= PassSuccess;
        OnSuccess.Tell(this, args);
    }
}
