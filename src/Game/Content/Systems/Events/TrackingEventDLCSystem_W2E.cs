/*
 * Fetches from the shared tracking content what TrackingEventManager_WatchToEarn requires.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class TrackingEventDLCSystem_W2E(Component coroutineHost) : TrackingEventDLCSystem(coroutineHost)
{
    public override Type EventManagerType => typeof(TrackingEventManager_WatchToEarn);
}
