/*
 * Refuses scripts with the "growA" key and adds nothing else.
 */
namespace CoreRack;

public class RackFeatureGrowCrops(RackDef rackDef) : AwaitedFeature(rackDef, "growA");
