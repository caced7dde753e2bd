/*
 * Runs the inherited orb delivery, but allows only types up to barrel and, once the base has
 * listed a made piece, hands it to Host.SetupNeighborBoost.
 */
namespace CoreRack;

/// <summary>A friend has sent a special piece; it wears his picture.</summary>
public sealed class RackActionGenerateNeighborBoostPowerup : RackActionGeneratePowerup
{
    public static new RackAction? QueueAction(Rack rack, RackAction? parentAction, SuperType type, Vector2 coord, List<RackPiece>? pieces) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionGenerateNeighborBoostPowerup>(parentAction, type, coord, pieces);

    /// <summary>
    /// Must queue this class again after a lesson; the base version would bring a piece without the
    /// host's setup.
    /// </summary>
    protected override RackAction? QueueAgain() => QueueAction(rack, null, _superType, _targetCoord, _superList);

    protected override bool CanMake(SuperType type) => type <= SuperType.barrel;

    protected override void OnMade(RackPiece piece)
    {
        base.OnMade(piece);
        rack.Host.SetupNeighborBoost(piece);
    }
}
