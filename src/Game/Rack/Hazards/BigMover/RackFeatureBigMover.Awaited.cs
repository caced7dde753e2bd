/*
 * Refuses scripts with the "bigMover" key; its current mover is always null.
 */
namespace CoreRack;

public class RackFeatureBigMover(RackDef rackDef) : AwaitedFeature(rackDef, "bigMover")
{
    public RackPieceBigMover? GetCurrentPanelMover() => null;
}
