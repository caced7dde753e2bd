namespace Orvane.Qkit.Net;

/// <summary>Learns from every request of a client, and asks by itself now and then.</summary>
public class NetStatus : NetStatusCommon
{
    private readonly WebClientBase _webClient;
    private readonly string _testConnectUrl;

    public NetStatus(WebClientBase webClient, ThreadDispatcherBase threadDispatcher, NetSettings settings) : base(settings, threadDispatcher)
    {
        _webClient = webClient;
        _testConnectUrl = $"https://{settings.ActiveCheckUrl.ToUpperInvariant()}/";
        webClient.OnError += OnError;
        webClient.OnSuccess += OnSuccess;
        webClient.OnRequestStarted += OnStarted;
    }

    /// <summary>For tests: each check finds nothing.</summary>
    public bool ForceFailPeriodicCheck { get; set; }

    public override async Task ActiveCheck()
    {
        if (IsDisposed || _webClient.CreateRequest(_testConnectUrl, null) is not { } request)
        {
            IsOnline = false;
            return;
        }
        request.Method = WebMethod.Get;
        request.TimeoutTimeSpan = Settings.ActiveCheckTimeoutTimeSpan;
        var ended = await request.Send().Ended();
        request.Dispose();
        IsOnline = !ForceFailPeriodicCheck && ended.IsCompletedSuccessfully && ended.Result is { IsSuccessful: true, Response.Status: 200 or 0 };
    }

    protected override void Dispose(bool disposing)
    {
        if (IsDisposed) return;
        IsOnline = false;
        base.Dispose(disposing);
        if (!disposing) return;
        _webClient.OnError -= OnError;
        _webClient.OnSuccess -= OnSuccess;
        _webClient.OnRequestStarted -= OnStarted;
    }

    private void OnStarted(object? sender, WebRequestEventArgs args) => NotifyRequestStarted(args.Request!.TimeoutTimeSpan);

    private void OnSuccess(object? sender, WebRequestEventArgs args) => NotifyRequestSuccess(args, false);

    /// <summary>An error that a server has told is a sign of a network that works.</summary>
    private void OnError(object? sender, WebRequestEventArgs args)
    {
        var error = args.Result!.ErrorValue!.ErrorType;
        if (error is WebError.SslError or WebError.ProgressTimeout or WebError.Timeout or WebError.NoDns or WebError.NoInternet) NotifyRequestError();
        else NotifyRequestSuccess(args, error == WebError.UnknownError);
    }
}
