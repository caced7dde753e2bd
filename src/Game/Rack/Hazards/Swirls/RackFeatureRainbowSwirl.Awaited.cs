namespace CoreRack;

public class RackFeatureRainbowSwirl(RackDef rackDef) : AwaitedFeature(rackDef, "rainbow_swirls");
