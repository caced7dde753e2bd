/*
 * Inherits everything; with no keys, its Parse never throws.
 */
namespace CoreRack;

public class RackFeaturePanelTransition(RackDef rackDef) : AwaitedFeature(rackDef);
