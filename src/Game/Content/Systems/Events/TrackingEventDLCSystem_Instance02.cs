/*
 * Fetches from the shared tracking content what TrackingEventManagerInstance_02 requires.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class TrackingEventDLCSystem_Instance02(Component coroutineHost) : TrackingEventDLCSystem(coroutineHost)
{
    public override Type EventManagerType => typeof(TrackingEventManagerInstance_02);
}
