namespace Orvane.Qkit.Services.Track;

/// <inheritdoc cref="Guilds.GuildsContainerPackage"/>
public sealed class TrackContainerPackage : TrackPackageBase
{
    public TrackContainerPackage(
        TrackHooksBase? hooks, TrackAppLoadIdProviderBase? appLoadIdProvider, TrackServiceBase? rawTrackService, BatchedTrackSettings? batchedTrackSettings,
        BatchedTrackServiceBase? batchedTrackService, TrackHeartbeatBase? trackHeartbeat)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(hooks, "hooks");
        checks.NotNull(appLoadIdProvider, "appLoadIdProvider");
        checks.NotNull(rawTrackService, "rawTrackService");
        checks.NotNull(batchedTrackSettings, "batchedTrackSettings");
        checks.NotNull(batchedTrackService, "batchedTrackService");
        checks.NotNull(trackHeartbeat, "trackHeartbeat");
        if (!checks.IsSuccessful) return;
        (TrackHooks, AppLoadIdProvider, RawService) = (hooks, appLoadIdProvider, rawTrackService);
        (BatchedTrackSettings, BatchedService, TrackHeartbeat) = (batchedTrackSettings, batchedTrackService, trackHeartbeat);
    }

    public override BatchedTrackServiceBase? BatchedService { get; }
    public override TrackServiceBase? RawService { get; }
    public override BatchedTrackSettings? BatchedTrackSettings { get; }
    public override TrackHooksBase? TrackHooks { get; }
    public override TrackAppLoadIdProviderBase? AppLoadIdProvider { get; }
    public override TrackHeartbeatBase? TrackHeartbeat { get; }
}
