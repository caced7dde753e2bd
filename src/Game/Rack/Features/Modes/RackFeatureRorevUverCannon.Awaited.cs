/*
 * Stays disabled, and having no keys it refuses no level.
 */
namespace CoreRack;

public class RackFeatureRorevUverCannon(RackDef rackDef) : AwaitedFeature(rackDef);
