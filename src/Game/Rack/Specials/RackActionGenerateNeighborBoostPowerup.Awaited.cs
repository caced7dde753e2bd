/*
 * Refuses each request: QueueAction throws NotSupportedException at once, so callers never get
 * null or an action back.
 */
namespace CoreRack;

public static class RackActionGenerateNeighborBoostPowerup
{
    public static RackAction? QueueAction(RackAction? parentAction, RackActionGeneratePowerup.SuperType type, Vector2 coord, List<RackPiece>? pieces) => throw new NotSupportedException("Boosts of neighbours aren't built yet.");
}
