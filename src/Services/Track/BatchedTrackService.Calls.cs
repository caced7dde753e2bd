using System.Diagnostics;
using Orvane.Core.QLogger;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

/// <summary>What callers are answered. All answers stand ready, so that counting costs them little.</summary>
public sealed partial class BatchedTrackService
{
    private const string ExceptionDescriptionText = "Exception has been thrown in BatchedTrackService.";
    private const string IsDisposed = "BatchedTrackService is disposed";
    private const string IsRefused = "Precondition failed";

    private static readonly Task<Result> _serviceDisposedTask = Task.FromResult(Result.Error(TrackCallDroppedCause.ServiceDisposed, IsDisposed));
    private static readonly Task<Result> _preconditionFailedTask = Task.FromResult(Result.Error(TrackCallDroppedCause.PreconditionFailed, IsRefused));

    private static ErrorInfo WasDisposed => new(TrackCallDroppedCause.ServiceDisposed, IsDisposed);

    public override string? CurrentQid => _serviceClient.Session?.Qid.ToString();
    public override string? CurrentPlayerId => _serviceClient.Session?.PlayerId.ToString();

    public override JsonTrackCallFactory? GetTrackCallFactory() => _disposed ? null : _trackService.GetTrackCallFactory();

    public override long? AppLoadId() => _disposed ? null : _appLoadIdProvider.ColdAppLoadId(this);
    public override long? CurrentAppLoadId() => _disposed ? null : _appLoadIdProvider.CurrentAppLoadId(this);
    public override long? InitializeAppLoadId(string action, bool analyticsTriggered = false) =>
        _disposed ? null : _appLoadIdProvider.InitializeAppLoadId(this, action, analyticsTriggered);
    public override long? RefreshAppLoadId(string action, bool analyticsTriggered = false) =>
        _disposed ? null : _appLoadIdProvider.RefreshAppLoadId(this, action, analyticsTriggered);

    public override Task<AnalyticsFlowResult> GetAnalyticsFlow(string? appId) =>
        _disposed ? Task.FromResult(new AnalyticsFlowResult(WasDisposed)) : _trackService.GetAnalyticsFlow(appId);

    public override Task<AnalyticsFlowResult> GetSandboxAndAnalyticsFlow(string? appId) =>
        _disposed ? Task.FromResult(new AnalyticsFlowResult(WasDisposed)) : _trackService.GetSandboxAndAnalyticsFlow(appId);

    public override Task<TrackMultiResult> LogMulti(IReadOnlyCollection<TrackCallBase>? trackCalls)
    {
        if (_disposed) return Task.FromResult(new TrackMultiResult(WasDisposed, false));
        if (!Preconditions.NotNull(trackCalls, "trackCalls"))
            return Task.FromResult(new TrackMultiResult(new ErrorInfo(TrackCallDroppedCause.PreconditionFailed, IsRefused), false));
        return Answer(
            () => new TrackMultiResult([.. trackCalls!.Select(TryAdd)]),
            static _ => new TrackMultiResult(new ErrorInfo(null, ExceptionDescriptionText), false));
    }

    public override Task<TrackMultiResult> LogMultiCount(IReadOnlyCollection<TrackCallBase>? trackCalls) => LogMulti(trackCalls);

    public override Task<Result<LogBatchResult, LogBatchError>> LogBatch(IReadOnlyCollection<TrackCallBase>? trackCalls)
    {
        if (_disposed || !Preconditions.NotNull(trackCalls, "trackCalls"))
            return Task.FromResult(
                Result<LogBatchResult, LogBatchError>.Error(
                    new LogBatchError(false), _disposed ? "BatchedTrackService disposed" : IsRefused, InnerOf<TrackCallDroppedCause>()));
        return Answer(
            () => Result<LogBatchResult, LogBatchError>.Success(LogBatchResult.Success(
                [
                    .. trackCalls!.Select(call =>
                        TryAdd(call) ? Result<LogBatchCallError>.Success() : Result<LogBatchCallError>.Error(LogBatchCallError.Unknown)),
                ])),
            static error => Result<LogBatchResult, LogBatchError>.Error(new LogBatchError(false), ExceptionDescriptionText, null, error));
    }

    public override Task<Result<TrackEventError>> LogEvent(TrackEventBase? trackEvent)
    {
        if (_disposed)
            return Task.FromResult(
                Result<TrackEventError>.Error(TrackEventError.UnknownTrackEventError, "BatchedTrackService disposed", InnerOf<TrackEventDroppedCause>()));
        return Answer(() =>
        {
            AddTrackEvent(trackEvent, true);
            return Result<TrackEventError>.Success();
        }, static error => Result<TrackEventError>.Error(TrackEventError.UnknownTrackEventError, ExceptionDescriptionText, null, error));
    }

    public override Task<Result<LogEventsResult, LogEventsError>> LogEvents(IReadOnlyCollection<TrackEventBase>? trackEvents)
    {
        if (_disposed || !Preconditions.NotNull(trackEvents, "trackEvents"))
            return Task.FromResult(
                Result<LogEventsResult, LogEventsError>.Error(
                    new LogEventsError(false), _disposed ? "BatchedTrackService disposed" : IsRefused, InnerOf<TrackEventDroppedCause>()));
        return Answer(() =>
        {
            foreach (var item in trackEvents!) AddTrackEvent(item, true);
            return Result<LogEventsResult, LogEventsError>.Success(
                LogEventsResult.Success([.. trackEvents.Select(static _ => Result<TrackEventError>.Success())]));
        }, static error => Result<LogEventsResult, LogEventsError>.Error(new LogEventsError(false), ExceptionDescriptionText, null, error));
    }

    protected override Task<Result> Log(TrackApi api, JsonTrackCall? call)
    {
        if (_disposed) return _serviceDisposedTask;
        if (call is not { IsValid: true })
        {
            if (_batchedTrackSettings.LogInvalidTrackCalls)
                LoggerFactory.Instance.ForType<BatchedTrackService>().Warn("A {0} lacks something and isn't counted:\n{1}", api.TrackType, new StackTrace());
            return _preconditionFailedTask;
        }

        try
        {
            AddTrackCall(call);
            return Done;
        }
        catch (Exception error)
        {
            return Task.FromResult(Result.Error(null, ExceptionDescriptionText, null, error));
        }
    }

    /// <summary>A message has a sender, so this waits until somebody has signed in.</summary>
    protected override async Task<Result> LogWithPlayer(TrackApi api, Pid? player, Func<Pid?, JsonTrackCall?> make)
    {
        if (_disposed || _serviceClient.WaitForReady() is not { } ready) return _serviceDisposedTask.Result;
        await ready.InPlace();
        var known = player ?? (_serviceClient.Session is { HasPlayerId: true } session ? session.PlayerId : null);
        return await (known == null ? _preconditionFailedTask : Log(api, make(known))).InPlace();
    }

    protected internal override Task<SendKeyResult> RequestSendKey(string call, JsonFragment? record) =>
        _disposed ? Task.FromResult(new SendKeyResult(WasDisposed)) : _trackService.RequestSendKey(call, record);

    /// <summary>Who counts something must not fail over it.</summary>
    private static Task<T> Answer<T>(Func<T> add, Func<Exception, T> fail)
    {
        try
        {
            return Task.FromResult(add());
        }
        catch (Exception error)
        {
            return Task.FromResult(fail(error));
        }
    }

    private ErrorInfo InnerOf<TCause>() where TCause : struct, Enum =>
        new((TCause)Enum.ToObject(typeof(TCause), (int)(_disposed ? TrackCallDroppedCause.ServiceDisposed : TrackCallDroppedCause.PreconditionFailed)));

    private bool TryAdd(TrackCallBase call)
    {
        if (call is not JsonTrackCall { IsValid: true } valid) return false;
        AddTrackCall(valid);
        return true;
    }
}
