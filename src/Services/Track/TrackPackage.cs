using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

/// <summary>The same for who has no container: its parts are those that <see cref="QkitDependencyServicesTrack"/> describes, and end with it.</summary>
public sealed class TrackPackage : TrackPackageBase
{
    private readonly TrackPackageBase? _parts;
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
        var builder = new Qkit.Builder(new QkitSettings(servicesCommon!.Settings?.OrvaneAppId ?? "", settings!.AppVersion ?? ""));
        new QkitDependencyServicesTrack().Init(builder);
        builder.Set(servicesCommon);
        builder.Set(servicesCommon.Client!);
        builder.Set(heartBeat!);
        builder.Set(net!.NetStatus!);
        builder.Set(threadDispatcher!);
        builder.Set(prefs!);
        builder.Set(settings);
        _parts = builder.Build().Get<TrackPackageBase>();
    }

    public override BatchedTrackServiceBase? BatchedService => Parts?.BatchedService;
    public override TrackHooksBase? TrackHooks => Parts?.TrackHooks;
    public override TrackServiceBase? RawService => _parts?.RawService;
    public override BatchedTrackSettings? BatchedTrackSettings => _parts?.BatchedTrackSettings;
    public override TrackAppLoadIdProviderBase? AppLoadIdProvider => _parts?.AppLoadIdProvider;
    public override TrackHeartbeatBase? TrackHeartbeat => _parts?.TrackHeartbeat;

    private TrackPackageBase? Parts => Preconditions.False(_disposed, "disposed") ? _parts : null;

    /// <summary>What still waits is written down first.</summary>
    protected override void Dispose(bool disposing)
    {
        if (_disposed || !disposing) return;
        _disposed = true;
        _parts?.BatchedService?.Dispose();
        _parts?.TrackHooks?.Dispose();
        _parts?.TrackHeartbeat?.Dispose();
    }
}
