/*
 * Passes no keys to its base, so Parse accepts every script.
 */
namespace CoreRack;

public class RackFeatureOrderBoardMachine(RackDef rackDef) : AwaitedFeature(rackDef);
