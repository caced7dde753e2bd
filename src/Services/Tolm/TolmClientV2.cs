using Orvane.Core.JsonUtil;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Stage;

namespace Orvane.Qkit;

/// <summary>
/// The older way to the publisher: many calls in one request, an answer for each. Calls wait until somebody has signed in and the network is there.
/// Whatever counts ("track.") goes to the game's own publisher, also when the player has chosen a server.
/// </summary>
public sealed partial class TolmClientV2 : IDisposable
{
    private const string Version = "1.2";
    private const string Counting = "track.";
    private const int MaxCallsOneBatch = 100;
    private const int LogMultiCountLimit = 100;

    private readonly WebClientBase _web;
    private readonly NetStatusBase _status;
    private readonly Func<ServiceSession?> _session;
    private readonly Func<ServiceSession?> _anonymousSession;
    private readonly List<TolmRequestV2> _inProgressRequests = [];
    private List<TolmCallV2> _batchedTolmCalls = [];
    private double _nextFlush; // by a clock that nobody sets
    private bool _isDisposed;

    /// <param name="session">Who plays.</param>
    /// <param name="anonymousSession">The account that belongs to this computer.</param>
    /// <param name="folder">Where calls outlive the game; null for nowhere.</param>
    public TolmClientV2(WebClientBase web, NetStatusBase status, Func<ServiceSession?> session, Func<ServiceSession?> anonymousSession, string? folder)
    {
        (_web, _status, _session, _anonymousSession) = (web, status, session, anonymousSession);
        _files =
        [
            new TolmFile(folder, "save.txt", "qtrackCallsToBeSavedOffline", "offline_loststats_nodrop"),
            new TolmFile(folder, "tempsave.txt", "qtrackCallsToBeTempSavedOffline", "offline_loststats"),
        ];
        QKITComponent.PerFrameUpdate += Update;
        Singleton = this;
    }

    /// <summary>The one of the game.</summary>
    public static TolmClientV2? Singleton { get; private set; }

    public static float TolmRequestFlushInterval { get; set; } = 45;

    public ServiceSession? CurrentSessionObject => _session();
    public string? PlayerId => CurrentSessionObject is { HasPlayerId: true } session ? session.PlayerId.ToString() : null;

    /// <summary>-1 for nobody.</summary>
    public long Qid => CurrentSessionObject?.Qid.Value ?? -1;

    public int NumInProgressRequests => _inProgressRequests.Count;

    internal string? AnonymousQid => _anonymousSession()?.Qid.ToString();

    public void Call(string method, JsonMap arguments, Action<TolmResponse>? callback = null, string category = "", bool sendImmediately = false) =>
        Call(new TolmCallV2(method, arguments, callback, category), sendImmediately);

    public void Call(TolmCallV2 call, bool sendImmediately = false)
    {
        _batchedTolmCalls.Add(call);
        if (sendImmediately) CheckInternetConnectionAndFlush();
    }

    public void CallImmediate(string method, JsonMap arguments, Action<TolmResponse>? callback) => Call(method, arguments, callback, sendImmediately: true);

    /// <summary>Sends what can be sent. Without a network, what shall outlive it is written down, and the rest hears that there is none.</summary>
    public void CheckInternetConnectionAndFlush()
    {
        if (_isDisposed) return;
        if (!_status.IsOnline)
        {
            SaveQueuedStatsToNonvolatileStorage();
            return;
        }

        if (CurrentSessionObject is not { HasToken: true } session) return; // they wait until somebody has signed in
        AddQueuedStatsToBatchedCalls();
        var batches = new Dictionary<string, List<TolmCallV2>>();
        var waiting = _batchedTolmCalls;
        _batchedTolmCalls = [];
        foreach (var call in waiting)
        {
            call.Update(this);
            if (!call.CanSendNow(this))
            {
                _batchedTolmCalls.Add(call);
                continue;
            }

            var address = call.MethodName.StartsWith(Counting, StringComparison.Ordinal) ? OrvaneServicesUrls.InProcess : OrvaneConstants.TolmUrl;
            if (!batches.TryGetValue(address, out var batch)) batches[address] = batch = [];
            batch.Add(call);
            if (batch.Count < MaxCallsOneBatch) continue;
            Send(address, batch, session);
            batches[address] = [];
        }

        foreach (var (address, batch) in batches)
            if (batch.Count > 0) Send(address, batch, session);
    }

    /// <summary>Writes out first what it was handed.</summary>
    public void Dispose()
    {
        _isDisposed = true;
        QKITComponent.PerFrameUpdate -= Update;
        _status.ConnectionUpdated -= OnGetLatestNetStatus;
        foreach (var file in _files) file.Finish();
    }

    /// <summary>Many counts of one player become one call.</summary>
    private static List<TolmCallV2> ConvertToMultiLogCount(List<TolmCallV2> batch)
    {
        var result = new List<TolmCallV2>();
        var counts = new List<TolmCallV2>();
        foreach (var call in batch)
        {
            var isCount = call.MethodName.Equals("track.logCount", StringComparison.OrdinalIgnoreCase)
                && call.Arguments.ContainsKey("qid")
                && call.Arguments.ContainsKey("clientId");
            if (!isCount || (counts.Count > 0 && !Equals(counts[0].Arguments["qid"], call.Arguments["qid"])))
            {
                result.Add(call);
                continue;
            }

            counts.Add(call);
            if (counts.Count < LogMultiCountLimit) continue;
            result.Add(CreateLogMultiCount(counts));
            counts = [];
        }

        if (counts.Count > 0) result.Add(CreateLogMultiCount(counts));
        return result;
    }

    private static TolmCallV2 CreateLogMultiCount(List<TolmCallV2> counts)
    {
        var first = counts[0].Arguments;
        var arguments = new JsonMap { ["qid"] = first["qid"], ["clientId"] = first["clientId"] };
        if (first.GetValueOrDefault("overrideSnid") is string { Length: > 0 } network) arguments["overrideSnid"] = network;
        arguments["logs"] = new JsonList(counts.Select(static object (call) =>
            new JsonMap(call.Arguments.Where(static pair => pair.Key is not ("qid" or "clientId" or "overrideSnid")))));
        return new TolmCallV2("track.logMultiCount", arguments, response => counts.ForEach(call => call.Callback.Tell(response)), counts[0].Category);
    }

    private static JsonMap BuildToken(ServiceSession session) => new()
    {
        ["a"] = OrvaneConstants.AppId,
        ["n"] = (int)session.Snid,
        ["u"] = session.Qid.ToString(),
        ["s"] = session.Snid == Snid.Facebook ? new JsonMap { ["access_token"] = session.Token! } : session.Token!,
    };

    private void Send(string address, List<TolmCallV2> batch, ServiceSession session)
    {
        var calls = ConvertToMultiLogCount(batch);
        var body = new JsonMap
        {
            ["t"] = BuildToken(session),
            ["c"] = new JsonList(calls.Select(static object (call) => new JsonMap { ["m"] = call.MethodName, ["al"] = call.Arguments })),
        };
        var request = new TolmRequestV2(calls, _web.CreateRequest(address, new Dictionary<string, string> { ["v"] = Version, ["p"] = Json.Serialize(body)! }));
        _inProgressRequests.Add(request);
        request.Start(() => _inProgressRequests.Remove(request));
    }

    private void Update()
    {
        if (StageClock.RealNow < _nextFlush) return;
        _nextFlush = StageClock.RealNow + TolmRequestFlushInterval;
        _status.ConnectionUpdated -= OnGetLatestNetStatus;
        _status.ConnectionUpdated += OnGetLatestNetStatus;
    }

    private void OnGetLatestNetStatus(object? sender, EventArgs args)
    {
        _status.ConnectionUpdated -= OnGetLatestNetStatus;
        CheckInternetConnectionAndFlush();
    }
}
