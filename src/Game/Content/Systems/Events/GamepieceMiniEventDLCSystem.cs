/*
 * Asks GamepieceMiniEventManager about events; MiniEventDLCSystem supplies groups, names and
 * served states.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class GamepieceMiniEventDLCSystem(Component coroutineHost) : MiniEventDLCSystem(coroutineHost)
{
    public override Type EventManagerType => typeof(GamepieceMiniEventManager);
}
