namespace CoreRack;

public sealed class RackFeatureBarrels(RackDef rackDef) : RackFeaturePaintedPieces(rackDef, "barrel")
{
    public void AddBarrel(Vector2 coord) => _painted.Add(coord);
}
