/*
 * Refuses scripts with the "maker" key and adds no members.
 */
namespace CoreRack;

public class RackFeatureMaker(RackDef rackDef) : AwaitedFeature(rackDef, "maker");
