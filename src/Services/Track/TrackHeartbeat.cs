using System.Globalization;
using Orvane.Core.Tasks;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

public abstract class TrackHeartbeatBase : Disposable;

/// <summary>
/// Tells once a minute how much was told since the last time. One player in a thousand does, and he rests while his uploads fail.
/// </summary>
public sealed class TrackHeartbeat : TrackHeartbeatBase
{
    private const string HEARTBEAT_APP_ID = "5005067";
    private const string Language = "c_sharp";
    private const int CLIENT_SAMPLE_RATE = 1000;
    private const int SERVER_SAMPLE_RATE = 1;
    private const int BATCH_FLUSH_FAILURE_HEARTBEAT_PAUSE_COUNT = 10;

    private readonly Lock _statsLock = new();
    private readonly int[] _trackApiStats = new int[TrackApi.TrackApis.Count]; // an API's place is its number
    private readonly string _kingdom;
    private readonly int _sampleRate;
    private readonly PeriodicJobScheduler _jobScheduler;
    private readonly BatchedTrackServiceBase _batchedTrackService;
    private readonly TrackHooksBase _trackHooks;
    private readonly ServicesCommonPackageBase _servicesCommon;
    private long? _coldAppLoadId;
    private long _sequenceId;
    private int _consecutiveBatchFlushFailureCount;

    public TrackHeartbeat(
        BatchedTrackServiceBase batchedTrackService, IHeartBeat heartBeat, TrackHooksBase trackHooks, ServicesCommonPackageBase servicesCommon,
        TrackHeartbeatSettings? settings)
    {
        settings ??= new TrackHeartbeatSettings.Builder().Build()!;
        (_batchedTrackService, _trackHooks, _servicesCommon) = (batchedTrackService, trackHooks, servicesCommon);
        (_sampleRate, _kingdom) =
            settings.InitializeForServer ? (SERVER_SAMPLE_RATE, "ServerQKITHeartbeatV1.0") : (CLIENT_SAMPLE_RATE, "MobileQKITHeartbeatV1.0");
        _jobScheduler = new PeriodicJobScheduler(heartBeat, new PeriodicJobSchedulerSettings.Builder { Interval = settings.Interval }.Build());
        _jobScheduler.OnUpdate += Report;
        _jobScheduler.Start(settings.Interval);
        trackHooks.AppLoadIdInitialized += OnAppLoadIdInitialized;
        trackHooks.TrackCallsGenerated += OnTrackCallsGenerated;
        batchedTrackService.OnBatchFlush += OnBatchFlush;
    }

    /// <summary>It is for whoever looks after a server: who plays without one tells nobody.</summary>
    private bool IsInSample =>
        _sampleRate == SERVER_SAMPLE_RATE
            || (OrvaneServicesUrls.Server != null
                && _servicesCommon.Client?.Session is { HasPlayerId: true } session
                && session.PlayerId.Value % _sampleRate == 0);

    protected override void Dispose(bool disposing)
    {
        _jobScheduler.Dispose();
        _trackHooks.AppLoadIdInitialized -= OnAppLoadIdInitialized;
        _trackHooks.TrackCallsGenerated -= OnTrackCallsGenerated;
        _batchedTrackService.OnBatchFlush -= OnBatchFlush;
    }

    private void OnAppLoadIdInitialized(object? sender, AppLoadIdEventArgs args) => _coldAppLoadId = args.AppLoadId;

    private void OnTrackCallsGenerated(object? sender, TrackCallsGeneratedEventArgs args)
    {
        var api = TrackApi.TrackApiByType(args.TrackType);
        if (api == TrackApi.Unknown) return;
        lock (_statsLock) _trackApiStats[api.Id] += args.Count;
    }

    private void Report(object? sender, PeriodicJobSchedulerUpdateEventArgs args)
    {
        string stats;
        int total;
        long number;
        lock (_statsLock)
        {
            var isInSample = IsInSample;
            total = _trackApiStats.Sum();
            stats =
                isInSample ? string.Join(';', _trackApiStats.Select(static (count, id) => string.Create(CultureInfo.InvariantCulture, $"{id}:{count}"))) : "";
            Array.Clear(_trackApiStats);
            if (!isInSample) return;
            number = _sequenceId++;
        }

        var taxonomy = new Taxonomy(_kingdom, null, _servicesCommon.Settings?.OrvaneAppId, number.ToString(CultureInfo.InvariantCulture), stats);
        var call = _batchedTrackService.GetTrackCallFactory()?.CreateCountTrack(
            Language, total, taxonomy, _coldAppLoadId?.ToString(CultureInfo.InvariantCulture), overrideAppId: HEARTBEAT_APP_ID);
        if (call == null) return;
        call.Tag |= TrackCallTag.HeartbeatStat;
        _batchedTrackService.LogBatch([call]);
    }

    private void OnBatchFlush(object? sender, OnBatchFlushEventArgs args)
    {
        if (args.IsHighPriority) return;
        if (args.Success)
        {
            _consecutiveBatchFlushFailureCount = 0;
            _jobScheduler.Start();
        }
        else if (Interlocked.Increment(ref _consecutiveBatchFlushFailureCount) >= BATCH_FLUSH_FAILURE_HEARTBEAT_PAUSE_COUNT) _jobScheduler.Stop();
    }
}
