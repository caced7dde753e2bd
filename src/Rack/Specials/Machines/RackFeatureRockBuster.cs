namespace CoreRack;

public sealed class RackFeatureRockBuster(RackDef rackDef) : RackFeaturePaintedPieces(rackDef, "rockbuster"), IBringsPieces
{
    public static PieceMakers Pieces => new() { ["rockbuster"] = static r => RackPieceRockBuster.CreatePiece(r.Rack, r.X, r.Y, r.Target) };

    public void AddRockBusterCandy(Vector2 coord) => _painted.Add(coord);
}
