namespace CoreRack;

public class RackFeatureRovers(RackDef rackDef) : AwaitedFeature(rackDef, "rover");
