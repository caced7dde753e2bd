/*
 * Asks StarMiniEventManager about events; MiniEventDLCSystem supplies the rest.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class StarMiniEventDLCSystem(Component coroutineHost) : MiniEventDLCSystem(coroutineHost)
{
    public override Type EventManagerType => typeof(StarMiniEventManager);
}
