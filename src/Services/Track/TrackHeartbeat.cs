using System.Globalization;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

/// <summary>
/// Tells once a minute how much was told since the last time. One player in a thousand does, and he rests while his uploads fail.
/// </summary>
public sealed class TrackHeartbeat : IDisposable
{
    private const string HEARTBEAT_APP_ID = "5005067";
    private const string Language = "c_sharp";
    private const int CLIENT_SAMPLE_RATE = 1000;
    private const int SERVER_SAMPLE_RATE = 1;
    private const int BATCH_FLUSH_FAILURE_HEARTBEAT_PAUSE_COUNT = 10;

    private readonly Lock statsLock = new();
    private readonly int[] trackApiStats = new int[TrackApi.TrackApis.Count]; // an API's place is its number
    private readonly string kingdom;
    private readonly int SampleRate;
    private readonly PeriodicJobScheduler JobScheduler;
    private readonly BatchedTrackServiceBase batchedTrackService;
    private readonly TrackHooks trackHooks;
    private readonly ServicesCommonPackageBase servicesCommon;
    private long? coldAppLoadId;
    private long sequenceId;
    private int consecutiveBatchFlushFailureCount;

    public TrackHeartbeat(
        BatchedTrackServiceBase batchedTrackService, IHeartBeat heartBeat, TrackHooks trackHooks, ServicesCommonPackageBase servicesCommon, TimeSpan interval, bool initializeForServer)
    {
        (this.batchedTrackService, this.trackHooks, this.servicesCommon) = (batchedTrackService, trackHooks, servicesCommon);
        (SampleRate, kingdom) = initializeForServer ? (SERVER_SAMPLE_RATE, "ServerQKITHeartbeatV1.0") : (CLIENT_SAMPLE_RATE, "MobileQKITHeartbeatV1.0");
        JobScheduler = new PeriodicJobScheduler(heartBeat, new PeriodicJobSchedulerSettings.Builder { Interval = interval }.Build());
        JobScheduler.OnUpdate += Report;
        JobScheduler.Start(interval);
        trackHooks.AppLoadIdInitialized += OnAppLoadIdInitialized;
        trackHooks.TrackCallsGenerated += OnTrackCallsGenerated;
        batchedTrackService.OnBatchFlush += OnBatchFlush;
    }

    /// <summary>It is for whoever looks after a server: who plays without one tells nobody.</summary>
    private bool IsInSample =>
        SampleRate == SERVER_SAMPLE_RATE || (OrvaneServicesUrls.Server != null && servicesCommon.Client?.Session is { HasPlayerId: true } session && session.PlayerId.Value % SampleRate == 0);

    public void Dispose()
    {
        JobScheduler.Dispose();
        trackHooks.AppLoadIdInitialized -= OnAppLoadIdInitialized;
        trackHooks.TrackCallsGenerated -= OnTrackCallsGenerated;
        batchedTrackService.OnBatchFlush -= OnBatchFlush;
    }

    private void OnAppLoadIdInitialized(object? sender, AppLoadIdEventArgs args) => coldAppLoadId = args.AppLoadId;

    private void OnTrackCallsGenerated(object? sender, TrackCallsGeneratedEventArgs args)
    {
        var api = TrackApi.TrackApiByType(args.TrackType);
        if (api == TrackApi.Unknown) return;
        lock (statsLock) trackApiStats[api.Id] += args.Count;
    }

    private void Report(object? sender, PeriodicJobSchedulerUpdateEventArgs args)
    {
        string stats;
        int total;
        long number;
        lock (statsLock)
        {
            var isInSample = IsInSample;
            total = trackApiStats.Sum();
            stats = isInSample ? string.Join(';', trackApiStats.Select(static (count, id) => string.Create(CultureInfo.InvariantCulture, $"{id}:{count}"))) : "";
            Array.Clear(trackApiStats);
            if (!isInSample) return;
            number = sequenceId++;
        }

        var taxonomy = new Taxonomy(kingdom, null, servicesCommon.Settings?.OrvaneAppId, number.ToString(CultureInfo.InvariantCulture), stats);
        var call = batchedTrackService.GetTrackCallFactory()?.CreateCountTrack(
            Language, total, taxonomy, coldAppLoadId?.ToString(CultureInfo.InvariantCulture), overrideAppId: HEARTBEAT_APP_ID);
        if (call == null) return;
        call.Tag |= TrackCallTag.HeartbeatStat;
        batchedTrackService.LogBatch([call]);
    }

    private void OnBatchFlush(object? sender, OnBatchFlushEventArgs args)
    {
        if (args.IsHighPriority) return;
        if (args.Success)
        {
            consecutiveBatchFlushFailureCount = 0;
            JobScheduler.Start();
        }
        else if (Interlocked.Increment(ref consecutiveBatchFlushFailureCount) >= BATCH_FLUSH_FAILURE_HEARTBEAT_PAUSE_COUNT) JobScheduler.Stop();
    }
}
