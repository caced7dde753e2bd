using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

/// <summary>Everything that counts, put together. Disposing it writes down first what still waits.</summary>
public sealed class TrackPackage : IDisposable
{
    private readonly TrackHooks? _hooks;
    private readonly TrackHeartbeat? _trackHeartbeat;
    private readonly BatchedTrackService? _batchedService;
    private bool _disposed;

    /// <param name="storagePath">Where unsent calls outlive the game; null for nowhere.</param>
    public TrackPackage(
        ServicesCommonPackageBase? servicesCommon, IHeartBeat? heartBeat, NetPackageBase? net, ThreadDispatcherBase? threadDispatcher,
        PreferencesBase? prefs, string? storagePath)
        : this(
            servicesCommon, heartBeat, net, threadDispatcher, prefs,
            new TrackSettings.Builder { StoragePath = storagePath, BatchedTrackSettings = BatchedTrackSettings.DefaultBuilder }.Build())
    {
    }

    public TrackPackage(
        ServicesCommonPackageBase? servicesCommon, IHeartBeat? heartBeat, NetPackageBase? net, ThreadDispatcherBase? threadDispatcher,
        PreferencesBase? prefs, TrackSettings? settings)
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
        _hooks = new TrackHooks();
        AppLoadIdProvider = new TrackAppLoadIdProvider(prefs, client, _hooks, settings!.AppVersion, settings.InitializeForServer);
        RawService = new TrackServiceJson(client, AppLoadIdProvider, _hooks, settings.StandardPropsStrategy);
        var batched = settings.BatchedTrackSettings!;
        _batchedService = new BatchedTrackService(
            RawService, client, net!.NetStatus, heartBeat, batched, Store("trackCallsNormal", batched.NormalPrioritySettings),
            Store("trackCallsHigh", batched.HighPrioritySettings),
            new TrackCallPriorityResolver().IsHighPriorityTrackCall, AppLoadIdProvider, _hooks);
        _trackHeartbeat = new TrackHeartbeat(
            _batchedService, heartBeat!, _hooks, servicesCommon, TimeSpan.FromSeconds(settings.TrackHeartbeatIntervalSecs), settings.InitializeForServer);

        FileJobStorage<TrackEventBase>? Store(string folder, BatcherSettings queue) => string.IsNullOrEmpty(settings.StoragePath) ? null
            : new FileJobStorage<TrackEventBase>(
                threadDispatcher!,
                "trackCalls",
                Path.Combine(settings.StoragePath, folder),
                "TrackCalls", queue,
                new TrackJobSerializer(RawService.GetTrackCallFactory()!));
    }

    public TrackServiceBase? Service => BatchedService;
    public BatchedTrackServiceBase? BatchedService => Preconditions.False(_disposed, "disposed") ? _batchedService : null;
    public TrackHooks? TrackHooks => Preconditions.False(_disposed, "disposed") ? _hooks : null;

    /// <summary>Doesn't wait, and keeps nothing.</summary>
    public TrackServiceBase? RawService { get; }

    public TrackAppLoadIdProviderBase? AppLoadIdProvider { get; }

    public void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        _batchedService?.Dispose();
        _trackHeartbeat?.Dispose();
        _hooks?.Dispose();
    }
}
