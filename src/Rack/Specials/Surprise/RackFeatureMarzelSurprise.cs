namespace CoreRack;

/// <summary>A painted box is open already: what stands there is a barrel.</summary>
public sealed class RackFeatureMarzelSurprise(RackDef rackDef) : RackFeaturePaintedPieces(rackDef, "barrel"), IBringsPieces
{
    public static PieceMakers Pieces => new() { ["marzelSurprise"] = static r => RackPieceMarzelSurprise.CreatePiece(r.Rack, r.X, r.Y, r.Target) };

    public void AddMarzelSurprise(Vector2 coord) => _painted.Add(coord);
}
