/*
 * Refuses scripts with the "dynamicGravity" key; each of its flow methods throws, so callers must
 * check IsEnabled and keep to the usual flow when it is false.
 */
namespace CoreRack;

public class RackFeatureDynamicGravity(RackDef rackDef) : AwaitedFeature(rackDef, "dynamicGravity")
{
    public void RebuildFlow(bool bClear) => throw new NotImplementedException();
    public RackCell.FlowDirection CalculateSwapDirection(RackPiece from, RackPiece to) => throw new NotImplementedException();
    public void ChangeFlowDirection(RackCell.FlowDirection direction, bool clear, bool reflow) => throw new NotImplementedException();
}
