namespace CoreRack;

public sealed class RackFeatureSlingShot(RackDef rackDef) : RackFeaturePaintedPieces(rackDef, "slingshot"), IBringsPieces
{
    public static PieceMakers Pieces => new() { ["slingshot"] = static r => RackPieceSlingShot.CreatePiece(r.Rack, r.X, r.Y, r.Target) };

    public void AddSlingShot(Vector2 coord) => _painted.Add(coord);
}
