/*
 * Queueing throws NotSupportedException at once, whatever the arguments, so a caller gets neither
 * an action nor null.
 */
namespace CoreRack;

public static class RackActionGenerateObMachinePowerup
{
    public static RackAction? QueueAction(RackAction? parentAction, RackActionGeneratePowerup.SuperType type, Vector2 coord, List<RackPiece>? pieces, int batch = 0) => throw new NotSupportedException("Machines aren't built yet.");
}
