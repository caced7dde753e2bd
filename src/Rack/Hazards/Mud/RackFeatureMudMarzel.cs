namespace CoreRack;

/// <summary>This game's mud.</summary>
public sealed class RackFeatureMudMarzel(RackDef rackDef) : RackFeatureMud(rackDef);
