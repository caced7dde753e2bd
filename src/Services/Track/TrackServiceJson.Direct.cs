using System.Globalization;
using Orvane.Core.Platform;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

/// <summary>One request for each call, and what can be asked of the publisher.</summary>
public sealed partial class TrackServiceJson
{
    private const string SystemSnid = "18";

    private static Result NotMet => Result.Error(null, Refused);

    private static string ClientText => DeviceInfo.GetClientId().ToString("D");

    public override Task<TrackMultiResult> LogMulti(IReadOnlyCollection<TrackCallBase>? trackCalls) => SendMany(
        "track/logMulti", "data", trackCalls, (request, call) =>
        {
            Count(call);
            request.Put("qtrackEvent", call.TrackType);
            if ((call.Tag & TrackCallTag.HeartbeatStat) != 0) request.Put("phylum", TimeUtil.CurrentTimestamp);
        });

    public override Task<TrackMultiResult> LogMultiCount(IReadOnlyCollection<TrackCallBase>? trackCalls) => SendMany(
        "track/logMultiCount", "logs", trackCalls, static (_, _) => { },
        () => _trackHooks.RaiseTrackCallsGenerated(TrackApi.LogCount.TrackType, trackCalls!.Count));

    public override Task<AnalyticsFlowResult> GetAnalyticsFlow(string? appId) => AskForFlow("track/getAnalyticsFlow", appId);
    public override Task<AnalyticsFlowResult> GetSandboxAndAnalyticsFlow(string? appId) => AskForFlow("track/getSandboxAndAnalyticsFlow", appId);

    protected override async Task<Result> Log(TrackApi api, JsonTrackCall? call)
    {
        var isMessage =
            api == TrackApi.LogMessage || api == TrackApi.LogMessageClick || api == TrackApi.LogMessageSendKey || api == TrackApi.LogMessageClickSendKey;
        if (isMessage && !Preconditions.True(_serviceClient.HasUserAuth, "serviceClient.HasUserAuth")) return NotMet;
        if ((api == TrackApi.LogAuth || api == TrackApi.LogSocialNetworkTransition) && !Preconditions.NotNull(_serviceClient.Session, "serviceClient.Session"))
            return NotMet;
        string body;
        try
        {
            _trackHooks.RaiseTrackCallsGenerated(api.TrackType, 1);
            if (call?.Json == null) return NotMet;
            var request = Open(call.Json);
            if ((!isMessage || api == TrackApi.LogMessageClickSendKey) && !_standardPropsStrategy.Write(request))
                return Result.Error(null, "serviceClient.Session must be set");
            if (isMessage) AddPeople(request, api);
            body = End(request);
        }
        catch (Exception)
        {
            return Result.Error(null, ServiceExceptionText);
        }

        var answer = await Post("track/log" + char.ToUpperInvariant(api.TrackType[0]) + api.TrackType[1..], body).InPlace();
        return ServiceUtils.ExtractResponse(
            answer, static text => text == "true" ? Result.Success() : Result.Error(text, "Server returned unrecognized data for track call."),
            static error => Result.Error(error));
    }

    protected override Task<Result> LogWithPlayer(TrackApi api, Pid? player, Func<Pid?, JsonTrackCall?> make) =>
        Log(api, make(player ?? _serviceClient.Session?.PlayerId));

    protected internal override async Task<SendKeyResult> RequestSendKey(string call, JsonFragment? record)
    {
        if (!Preconditions.NotNull(_serviceClient.Session, "serviceClient.Session")) return new SendKeyResult(new ErrorInfo(null, Refused));
        if (record == null) return new SendKeyResult(new ErrorInfo(null, $"{Refused} when creating {char.ToUpperInvariant(call[0])}{call[1..]}"));
        var request = Open(record);
        request.Put("qid", PlayerText(_serviceClient.Session!));
        request.Put("clientId", ClientText);
        var answer = await Post("track/" + call, End(request)).InPlace();
        return ServiceUtils.ExtractResponse(answer,
            static text => new SendKeyResult(bool.TryParse(text, out _) ? null : text),
            static error => new SendKeyResult(error));
    }

    private static string PlayerText(ServiceSession session) => session.HasPlayerId ? session.PlayerId.ToString()! : session.Qid.ToString();

    private static JsonFragment Open(JsonFragment members)
    {
        var request = new JsonFragment();
        request.ObjectBegin();
        if (members.ToString() is { Length: > 0 } text) request.WriteSerialized(text);
        return request;
    }

    /// <summary>Who sends a message, or has clicked on it.</summary>
    private void AddPeople(JsonFragment request, TrackApi api)
    {
        var session = _serviceClient.Session!;
        var side = api == TrackApi.LogMessage || api == TrackApi.LogMessageSendKey ? "from" : "target";
        if (api != TrackApi.LogMessageClickSendKey)
        {
            if (api != TrackApi.LogMessageSendKey) request.Put("qid", PlayerText(session));
            request.Put("clientId", ClientText);
            request.Put("overrideSnid", SystemSnid);
        }

        request.Put(side + "PrimarySn", (int)session.Snid);
        request.Put(side + "PrimaryQid", session.Qid.Value);
    }

    private async Task<TrackMultiResult> SendMany(
        string path, string key, IReadOnlyCollection<TrackCallBase>? calls, Action<JsonFragment, TrackCallBase> complete, Action? count = null)
    {
        if (!Preconditions.NotNull(calls, "trackCalls")) return new TrackMultiResult(new ErrorInfo(null, Refused), false);
        string body;
        try
        {
            var request = new JsonFragment();
            request.ObjectBegin();
            request.ObjectKey(key);
            request.ArrayBegin();
            foreach (var call in calls!)
            {
                request.ObjectBegin();
                if (call.SerializeData() is { Length: > 0 } members) request.WriteSerialized(members);
                complete(request, call);
                request.ObjectEnd();
            }

            request.ArrayEnd();
            count?.Invoke();
            if (!_standardPropsStrategy.Write(request)) return new TrackMultiResult(new ErrorInfo(null, "serviceClient.Session must be set"), false);
            body = End(request);
        }
        catch (Exception)
        {
            return new TrackMultiResult(new ErrorInfo(null, ServiceExceptionText), false);
        }

        var answer = await Post(path, body).InPlace();
        return ServiceUtils.ExtractResponse(
            answer,
            static text =>
                new TrackMultiResult([.. ((JsonList)Json.Deserialize(text)!).Select(static done => bool.TryParse(done?.ToString(), out var isTrue) && isTrue)]),
            static (error, isRetryable) => new TrackMultiResult(error, isRetryable));
    }

    private async Task<AnalyticsFlowResult> AskForFlow(string path, string? appId)
    {
        if (!Preconditions.NotNull(_serviceClient.Session, "serviceClient.Session")) return new AnalyticsFlowResult(new ErrorInfo(null, Refused));
        var call = await _serviceClient.RequestJson(path, WebMethod.Post, new JsonMap { ["appId"] = appId! }).CallbackDisposeRequestOnSuccess().InPlace();
        return ServiceUtils.ExtractResponse(call, static answer =>
        {
            var data = answer.GetValueOrDefault("data") as JsonMap ?? [];
            return new AnalyticsFlowResult(OrvaneUtil.GetOrDefault(data, "analyticsFlow", null), OrvaneUtil.GetOrDefault(data, "isSandbox", false));
        }, static error => new AnalyticsFlowResult(error));
    }
}
