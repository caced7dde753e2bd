namespace CoreRack;

public class RackFeatureWitchDrops(RackDef rackDef) : AwaitedFeature(rackDef, "witch")
{
    public bool ActivateWitchDrop() => throw new NotImplementedException();
}
