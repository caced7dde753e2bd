using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Track;
using Stage;

namespace Orvane.Qkit;

/// <summary>
/// What is counted; what couldn't be told waits in the player's folder. While nothing can be written there, what earlier runs have left waits for a better day.
/// </summary>
public sealed class QkitDependencyServicesTrack : Qkit.Dependency<(QkitDependencyCoreNet, QkitDependencyCoreUtil, QkitDependencyServicesCommon)>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory(static made => new TrackSettings.Builder
        {
            AppVersion = made.Get<QkitSettings>()!.AppVersion,
            BatchedTrackSettings = made.Get<BatchedTrackSettings.Builder>(),
            StoragePath = UserFolder.Writable,
        }.Build());
        builder.SetFactory(static _ => BatchedTrackSettings.DefaultBuilder);
        builder.SetFactory(static made => Settings(made).BatchedTrackSettings);
        builder.SetFactory(static made => new TrackHeartbeatSettings.Builder
        {
            Interval = TimeSpan.FromSeconds(Settings(made).TrackHeartbeatIntervalSecs),
            InitializeForServer = Settings(made).InitializeForServer,
        }.Build());

        builder.SetFactory(static _ => new TrackHooks());
        builder.SetFactory<TrackHooksBase>(static made => made.Get<TrackHooks>()!);
        builder.SetFactory<TrackAppLoadIdProviderBase>(static made => new TrackAppLoadIdProvider(
            made.Get<PreferencesBase>(), made.Get<ServiceClientBase>(), made.Get<TrackHooks>(), Settings(made).AppVersion, Settings(made).InitializeForServer));
        builder.SetFactory(static made => new TrackServiceJson(
            made.Get<ServiceClientBase>(), made.Get<TrackAppLoadIdProviderBase>(), made.Get<TrackHooks>(), Settings(made).StandardPropsStrategy));
        builder.SetFactory(static made =>
            Store(made, static (main, calls, path, settings) => new NormalPriorityFileTrackStorage(main, calls, path, settings)));
        builder.SetFactory(static made =>
            Store(made, static (main, calls, path, settings) => new HighPriorityFileTrackStorage(main, calls, path, settings)));
        builder.SetFactory<ITrackCallPriorityResolver>(static _ => new TrackCallPriorityResolver());
        builder.SetFactory<BatchedTrackServiceBase>(static made => new BatchedTrackService(
            made.Get<TrackServiceJson>(), made.Get<ServiceClientBase>(), made.Get<NetStatusBase>(), made.Get<IHeartBeat>(), made.Get<BatchedTrackSettings>(),
            made.Get<NormalPriorityFileTrackStorage>(), made.Get<HighPriorityFileTrackStorage>(),
            made.Get<ITrackCallPriorityResolver>()!.IsHighPriorityTrackCall, made.Get<TrackAppLoadIdProviderBase>(), made.Get<TrackHooks>()));
        builder.SetFactory<TrackServiceBase>(static made => made.Get<BatchedTrackServiceBase>()!);
        builder.SetFactory<TrackHeartbeatBase>(static made => new TrackHeartbeat(
            made.Get<BatchedTrackServiceBase>()!, made.Get<IHeartBeat>()!, made.Get<TrackHooksBase>()!, made.Get<ServicesCommonPackageBase>()!,
            made.Get<TrackHeartbeatSettings>()));
        builder.SetFactory<TrackPackageBase>(static made => new TrackContainerPackage(
            made.Get<TrackHooksBase>(), made.Get<TrackAppLoadIdProviderBase>(), made.Get<TrackServiceJson>(), made.Get<BatchedTrackSettings>(),
            made.Get<BatchedTrackServiceBase>(), made.Get<TrackHeartbeatBase>()));
    }

    private static TrackSettings Settings(Qkit.Initializer made) => made.Get<TrackSettings>()!;

    private static T? Store<T>(Qkit.Initializer made, Func<ThreadDispatcherBase, JsonTrackCallFactory, string, BatchedTrackSettings, T> create)
        where T : FileTrackStorage =>
        Settings(made).StoragePath is { Length: > 0 } path && made.Get<BatchedTrackSettings>() is { } settings
            ? create(made.Get<ThreadDispatcherBase>()!, made.Get<TrackServiceJson>()!.GetTrackCallFactory()!, path, settings)
            : null;
}
