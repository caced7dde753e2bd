namespace CoreRack;

/// <summary>This game's mud.</summary>
public class RackFeatureMudMarzel(RackDef rackDef) : RackFeatureMud(rackDef);
