using System.Globalization;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

/// <summary>Brings everything to the publisher at once. Whoever can wait goes through <see cref="BatchedTrackService"/>.</summary>
public sealed partial class TrackServiceJson : TrackServiceBase
{
    private const string ServiceExceptionText = "Exception has been thrown in TrackServiceJson.";
    private const string Refused = "Precondition failed";
    private const string Unwritten = "Failed to write standard properties to service request";

    private readonly ServiceClientBase _serviceClient = null!;
    private readonly TrackAppLoadIdProviderBase _appLoadIdProvider = null!;
    private readonly TrackHooks _trackHooks = null!;
    private readonly StandardPropsStrategyBase _standardPropsStrategy = null!;

    public TrackServiceJson(
        ServiceClientBase? serviceClient, TrackAppLoadIdProviderBase? appLoadIdProvider, TrackHooks? trackHooks,
        StandardPropsStrategyBase? standardPropsStrategy = null)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(serviceClient, "serviceClient");
        checks.NotNull(appLoadIdProvider, "appLoadIdProvider");
        checks.NotNull(trackHooks, "trackHooks");
        if (!checks.IsSuccessful) return;
        _standardPropsStrategy = standardPropsStrategy ?? new Draft5StandardPropsStrategy(serviceClient!);
        IsThisDraft4Strategy = _standardPropsStrategy is Draft4StandardPropsStrategy;
        (_serviceClient, _appLoadIdProvider, _trackHooks) = (serviceClient!, appLoadIdProvider!, trackHooks!);
    }

    public override string? CurrentQid => _serviceClient.Session?.Qid.ToString();
    public override string? CurrentPlayerId => _serviceClient.Session?.PlayerId.ToString();

    /// <summary>It never waits.</summary>
    public override void SendImmediately()
    {
    }

    public override long? AppLoadId() => _appLoadIdProvider.ColdAppLoadId(this);
    public override long? CurrentAppLoadId() => _appLoadIdProvider.CurrentAppLoadId(this);
    public override long? InitializeAppLoadId(string action, bool analyticsTriggered = false) =>
        _appLoadIdProvider.InitializeAppLoadId(this, action, analyticsTriggered);
    public override long? RefreshAppLoadId(string action, bool analyticsTriggered = false) =>
        _appLoadIdProvider.RefreshAppLoadId(this, action, analyticsTriggered);

    /// <summary>What has no place in a group yet gets one here and keeps it, so that a second try brings nothing twice.</summary>
    public override async Task<Result<LogEventsResult, LogEventsError>> LogEvents(IReadOnlyCollection<TrackEventBase>? trackEvents)
    {
        string? body;
        if (!Preconditions.NotNull(trackEvents, "trackEvents")
            || !Preconditions.True(trackEvents!.All(static item => item is TrackEvent), "tEvent is TrackEvent"))
            return Fail(Refused);
        try
        {
            var upload = new Upload();
            foreach (var item in trackEvents!.Cast<TrackEvent>())
            {
                if (item.TrackCall is { } call) Count(call);
                if (string.IsNullOrEmpty(item.BatchUuid) || item.BatchIndex < 0) item.BatchUuidAndIndex(upload.FreshGroup, upload.FreshIndex++);
                var name = string.IsNullOrEmpty(item.EventVersion) ? item.EventName : $"{item.EventName}.{item.EventVersion}";
                upload.Add(item.BatchUuid!, item.Data!, name, item.BatchIndex, item.TrackCall?.Tag ?? TrackCallTag.None);
            }

            body = Close(upload);
        }
        catch (Exception error)
        {
            return Fail(ServiceExceptionText, error);
        }

        if (body == null) return Fail(Unwritten);
        return Read(
            await Post("track/events", body).InPlace(),
            response => Result<LogEventsResult, LogEventsError>.Success(LogEventsResult.Success([.. trackEvents!.Select(item => OutcomeOf(item, response))])),
            static (error, isRetryable) => Result<LogEventsResult, LogEventsError>.Error(new LogEventsError(isRetryable), "Failed to extract response", error));

        static Result<LogEventsResult, LogEventsError> Fail(string message, Exception? error = null) =>
            Result<LogEventsResult, LogEventsError>.Error(new LogEventsError(false), message, null, error);
    }

    public override async Task<Result<TrackEventError>> LogEvent(TrackEventBase? trackEvent)
    {
        var logged = await LogEvents(trackEvent == null ? null : [trackEvent]).InPlace();
        return logged.IsSuccessful
            ? logged.SuccessValue.EventResults[0]
            : Result<TrackEventError>.Error(
                TrackEventError.UnknownTrackEventError, logged.ErrorInfo!.Exception == null ? null : ServiceExceptionText, logged.ErrorInfo);
    }

    public override async Task<Result<LogBatchResult, LogBatchError>> LogBatch(IReadOnlyCollection<TrackCallBase>? trackCalls)
    {
        string? body;
        if (!Preconditions.NotNull(trackCalls, "trackCalls")) return Fail(Refused);
        try
        {
            var upload = new Upload();
            foreach (var call in trackCalls!.Cast<JsonTrackCall>())
            {
                Count(call);
                if (string.IsNullOrEmpty(call.BatchUuid)) (call.BatchUuid, call.BatchIndex) = (upload.FreshGroup, upload.FreshIndex++);
                upload.Add(call.BatchUuid, call.Json!, call.TrackType, call.BatchIndex, call.Tag);
            }

            body = Close(upload);
        }
        catch (Exception error)
        {
            return Fail(ServiceExceptionText, error);
        }

        if (body == null) return Fail(Unwritten);
        return Read(
            await Post("track/logBatch", body).InPlace(),
            response => Result<LogBatchResult, LogBatchError>.Success(LogBatchResult.Success([.. trackCalls!.Select(call => OutcomeOf(call, response))])),
            static (error, isRetryable) => Result<LogBatchResult, LogBatchError>.Error(new LogBatchError(isRetryable), "Failed to extract response", error));

        static Result<LogBatchResult, LogBatchError> Fail(string message, Exception? error = null) =>
            Result<LogBatchResult, LogBatchError>.Error(new LogBatchError(false), message, null, error);
    }

    private static Result<TrackEventError> OutcomeOf(TrackEventBase item, LogEventsResponse response)
    {
        if (response.BatchResponseByBUuid(item.BatchUuid) is not { } group) return Result<TrackEventError>.Success();
        if (group.Whole.HttpCode >= 400) return Result<TrackEventError>.Error(new TrackEventError(group.Whole.ErrorCode, group.Whole.ErrorMsg, false));
        return group.Records.GetValueOrDefault(item.BatchIndex) is { } record
            ? Result<TrackEventError>.Error(new TrackEventError(record.ErrorCode, record.ErrorMsg, record.HttpCode < 400))
            : Result<TrackEventError>.Success();
    }

    private static Result<LogBatchCallError> OutcomeOf(TrackCallBase call, LogEventsResponse response)
    {
        if (response.BatchResponseByBUuid(call.BatchUuid) is not { } group) return Result<LogBatchCallError>.Success();
        var failure = group.Whole.HttpCode != 200 ? group.Whole : group.Records.GetValueOrDefault(call.BatchIndex);
        return failure == null ? Result<LogBatchCallError>.Success() : Result<LogBatchCallError>.Error((LogBatchCallError)failure.ErrorCode, failure.ErrorMsg);
    }

    private static TResult Read<TResult>(
        ServiceClientResult<string?> answer, Func<LogEventsResponse, TResult> success, Func<ErrorInfo, bool, TResult> failure) =>
        ServiceUtils.ExtractResponse(answer,
            text => success(LogEventsResponse.ParseOrThrow(text)),
            (error, isRetryable) => failure(error, isRetryable || MayPass(answer)));

    /// <summary>Only what the publisher can't read, or finds too much, is refused for good; a lost session or a rush passes.</summary>
    private static bool MayPass(ServiceClientResult<string?> answer) => !answer.PeekSuccessful && answer.Response is { Status: >= 400 and not (400 or 413) };

    private void Count(TrackCallBase call)
    {
        if ((call.Tag & TrackCallTag.ProcessedThroughBatchedTrackService) == 0) _trackHooks.RaiseTrackCallsGenerated(call.TrackType!, 1);
    }

    /// <summary>Null when nobody has signed in.</summary>
    private string? Close(Upload upload)
    {
        var request = new JsonFragment();
        request.ObjectBegin();
        request.ObjectKey("batches");
        request.ArrayBegin();
        foreach (var group in upload.Groups)
        {
            group.ArrayEnd();
            group.ObjectEnd();
            request.Write(group);
        }

        request.ArrayEnd();
        return _standardPropsStrategy.Write(request) ? End(request) : null;
    }

    private string End(JsonFragment request)
    {
        if (CurrentAppLoadId() is { } id) request.Put("appLoadId", id.ToString(CultureInfo.InvariantCulture));
        request.ObjectEnd();
        return request.ToString();
    }

    private Task<ServiceClientResult<string?>> Post(string path, string body) =>
        _serviceClient.RequestString(path, WebMethod.Post, body, _serviceClient.Settings).CallbackDisposeRequestOnSuccess();

    /// <summary>The records by their groups, in the order in which each group comes first.</summary>
    private sealed class Upload
    {
        private readonly Dictionary<string, JsonFragment> _byId = [];

        public string FreshGroup { get; } = Guid.NewGuid().ToString();
        public int FreshIndex { get; set; }
        public List<JsonFragment> Groups { get; } = [];

        public void Add(string id, JsonFragment data, string? name, int index, TrackCallTag tag)
        {
            if (!_byId.TryGetValue(id, out var group))
            {
                Groups.Add(_byId[id] = group = new JsonFragment());
                group.ObjectBegin();
                group.Put("batchUuid", id);
                group.ObjectKey("records");
                group.ArrayBegin();
            }

            group.ObjectBegin();
            if (data.ToString() is { Length: > 0 } members) group.WriteSerialized(members);
            group.Put("qtrackEvent", name);
            group.Put("index", index);
            if ((tag & TrackCallTag.HeartbeatStat) != 0) group.Put("phylum", TimeUtil.CurrentTimestamp);
            group.ObjectEnd();
        }
    }
}
