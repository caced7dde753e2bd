/*
 * Refuses a script that has any one of its three keys.
 */
namespace CoreRack;

public class RackFeatureElectricPosts(RackDef rackDef) : AwaitedFeature(rackDef, "electricityA", "electricityB", "electricityC");
