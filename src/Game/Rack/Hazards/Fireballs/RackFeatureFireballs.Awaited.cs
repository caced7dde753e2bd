/*
 * Refuses scripts with the "fireball" key and is otherwise inert.
 */
namespace CoreRack;

public class RackFeatureFireballs(RackDef rackDef) : AwaitedFeature(rackDef, "fireball");
