namespace CoreRack;

public sealed class RackFeatureRockBuster(RackDef rackDef) : RackFeaturePaintedPieces(rackDef, "rockbuster")
{
    public void AddRockBusterCandy(Vector2 coord) => _painted.Add(coord);
}
