/*
 * Fetches from the shared tracking content what TrackingEventManagerInstance_01 requires.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class TrackingEventDLCSystem_Instance01(Component coroutineHost) : TrackingEventDLCSystem(coroutineHost)
{
    public override Type EventManagerType => typeof(TrackingEventManagerInstance_01);
}
