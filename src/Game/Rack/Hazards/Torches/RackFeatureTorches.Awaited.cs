namespace CoreRack;

public class RackFeatureTorches(RackDef rackDef) : AwaitedFeature(rackDef, "torches");
