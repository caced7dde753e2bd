namespace CoreRack;

public sealed class RackFeatureSlingShot(RackDef rackDef) : RackFeaturePaintedPieces(rackDef, "slingshot")
{
    public void AddSlingShot(Vector2 coord) => _painted.Add(coord);
}
