using System.Globalization;

namespace Orvane.Qkit.Net;

/// <summary>Asks the services themselves, and brings their clock along.</summary>
/// <param name="checkUrl">Any answer from there will do.</param>
public sealed class NetStatusWithServerTime(WebClientBase webClient, ThreadDispatcherBase threadDispatcher, NetSettings settings, string checkUrl)
    : NetStatus(webClient, threadDispatcher, settings)
{
    private readonly WebClientBase _webClient = webClient;

    public event Action? onServerTimeUpdated;

    /// <summary>In seconds since 1970, as the last answer had it.</summary>
    public long? ServerTime { get; private set; }

    public void RaiseServerTimeUpdated() => onServerTimeUpdated.Tell();

    public override async Task ActiveCheck()
    {
        if (IsDisposed || _webClient.CreateRequest(WebMethod.Get, checkUrl, null) is not { } request)
        {
            IsOnline = false;
            return;
        }
        request.ProgressTimeoutTimeSpan = Settings.ActiveCheckTimeoutTimeSpan;
        var ended = await request.Send().Ended();
        var response = ended.IsCompletedSuccessfully ? ended.Result.Response : null;
        request.Dispose();
        IsOnline = response is { Status: not 0 };
        if (!IsOnline || !long.TryParse(response!.GetHeader("x-timestamp"), NumberStyles.Integer, CultureInfo.InvariantCulture, out var time) || time <= 0)
            return;
        ServerTime = time;
        ThreadDispatcher!.Invoke(RaiseServerTimeUpdated); // the answer comes on any thread, and clocks go on meanwhile
    }
}
