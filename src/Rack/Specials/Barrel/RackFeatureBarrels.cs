/*
 * Registers how a "barrel" piece is made and adds the cells given to AddBarrel to the inherited
 * _painted list.
 */
namespace CoreRack;

public sealed class RackFeatureBarrels(RackDef rackDef) : RackFeaturePaintedPieces(rackDef, "barrel"), IBringsPieces
{
    public static PieceMakers Pieces => new() { ["barrel"] = static r => RackPieceBarrel.CreatePiece(r.Rack, r.X, r.Y, r.Target) };

    public void AddBarrel(Vector2 coord) => _painted.Add(coord);
}
