using Orvane.Core.Tasks;

namespace Orvane.Qkit.Services.Track;

/// <summary>Everything that counts, put together.</summary>
public abstract class TrackPackageBase : Disposable
{
    public TrackServiceBase? Service => BatchedService;
    public abstract BatchedTrackServiceBase? BatchedService { get; }

    /// <summary>Doesn't wait, and keeps nothing.</summary>
    public abstract TrackServiceBase? RawService { get; }

    public abstract BatchedTrackSettings? BatchedTrackSettings { get; }
    public abstract TrackHooksBase? TrackHooks { get; }
    public abstract TrackAppLoadIdProviderBase? AppLoadIdProvider { get; }
    public abstract TrackHeartbeatBase? TrackHeartbeat { get; }
}
