namespace CoreRack;

public class RackFeatureWhirlpool(RackDef rackDef) : AwaitedFeature(rackDef, "whirlpool")
{
    public void Setup(Rack rack) { }
}
