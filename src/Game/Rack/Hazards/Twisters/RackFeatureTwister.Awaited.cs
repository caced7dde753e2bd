namespace CoreRack;

public class RackFeatureTwister(RackDef rackDef) : AwaitedFeature(rackDef, "twister")
{
    public bool TriggerTwister() => throw new NotImplementedException();
}
