using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

/// <summary>Everything that counts, put together. Disposing it writes down first what still waits.</summary>
public sealed class TrackPackage : IDisposable
{
    private readonly TrackHooks? mHooks;
    private readonly TrackHeartbeat? trackHeartbeat;
    private readonly BatchedTrackService? batchedService;
    private bool disposed;

    /// <param name="storagePath">Where unsent calls outlive the game; null for nowhere.</param>
    public TrackPackage(
        ServicesCommonPackageBase? servicesCommon, IHeartBeat? heartBeat, NetPackageBase? net, ThreadDispatcherBase? threadDispatcher, PreferencesBase? prefs, string? storagePath)
        : this(servicesCommon, heartBeat, net, threadDispatcher, prefs, new TrackSettings.Builder { StoragePath = storagePath, BatchedTrackSettings = BatchedTrackSettings.DefaultBuilder }.Build())
    {
    }

    public TrackPackage(
        ServicesCommonPackageBase? servicesCommon, IHeartBeat? heartBeat, NetPackageBase? net, ThreadDispatcherBase? threadDispatcher, PreferencesBase? prefs, TrackSettings? settings)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(servicesCommon, "servicesCommon");
        checks.NotNull(heartBeat, "heartBeat");
        checks.NotNull(net, "net");
        checks.NotNull(threadDispatcher, "threadDispatcher");
        checks.NotNull(prefs, "prefs");
        checks.NotNull(settings, "settings");
        if (!checks.IsSuccessful) return;
        var client = servicesCommon!.Client!;
        mHooks = new TrackHooks();
        AppLoadIdProvider = new TrackAppLoadIdProvider(prefs, client, mHooks, settings!.AppVersion, settings.InitializeForServer);
        RawService = new TrackServiceJson(client, AppLoadIdProvider, mHooks, settings.StandardPropsStrategy);
        var batched = settings.BatchedTrackSettings!;
        batchedService = new BatchedTrackService(
            RawService, client, net!.NetStatus, heartBeat, batched, Store("trackCallsNormal", batched.NormalPrioritySettings), Store("trackCallsHigh", batched.HighPrioritySettings),
            new TrackCallPriorityResolver().IsHighPriorityTrackCall, AppLoadIdProvider, mHooks);
        trackHeartbeat = new TrackHeartbeat(
            batchedService, heartBeat!, mHooks, servicesCommon, TimeSpan.FromSeconds(settings.TrackHeartbeatIntervalSecs), settings.InitializeForServer);

        FileJobStorage<TrackEventBase>? Store(string folder, BatcherSettings queue) => string.IsNullOrEmpty(settings.StoragePath) ? null
            : new FileJobStorage<TrackEventBase>(
                threadDispatcher!, "trackCalls", Path.Combine(settings.StoragePath, folder), "TrackCalls", queue, new TrackJobSerializer(RawService.GetTrackCallFactory()!));
    }

    public TrackServiceBase? Service => BatchedService;
    public BatchedTrackServiceBase? BatchedService => Preconditions.False(disposed, "disposed") ? batchedService : null;
    public TrackHooks? TrackHooks => Preconditions.False(disposed, "disposed") ? mHooks : null;

    /// <summary>Doesn't wait, and keeps nothing.</summary>
    public TrackServiceBase? RawService { get; }

    public TrackAppLoadIdProviderBase? AppLoadIdProvider { get; }

    public void Dispose()
    {
        if (disposed) return;
        disposed = true;
        batchedService?.Dispose();
        trackHeartbeat?.Dispose();
        mHooks?.Dispose();
    }
}
