/*
 * Reads the crop beds from the level script and places a RackPieceGrowCrop for each when the rack
 * is set up. Parse has to run first, because SetupRack works from the list it fills; Pieces makes
 * the same kind of piece on request.
 */
namespace CoreRack;

/// <summary>Beds in which something grows. Their strength is how often they want to be watered.</summary>
public sealed class RackFeatureGrowCrops(RackDef rackDef) : RackFeature(rackDef), IBringsPieces
{
    public sealed record RackDefGrowCrop(Vector2 coord, int count);

    public List<RackDefGrowCrop> GrowCrops { get; } = [];

    public static PieceMakers Pieces => new() { ["growA"] = static r => RackPieceGrowCrop.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target) };

    public override void Parse(RackScript script)
    {
        // The digit is the starting level: '3' - '0' gives 3, so three waterings.
        foreach (var (sign, coord) in script.GetThings("growA", RackScript.OneToNine)) GrowCrops.Add(new RackDefGrowCrop(coord, sign - '0'));
    }

    public override void SetupRack(Rack rack)
    {
        foreach (var def in GrowCrops) PlacePiece(rack, def.coord, RackPieceGrowCrop.ID, def.count, FindTarget(rack, RackPieceGrowCrop.ID, def.coord));
    }

    public override string GetScrollingTrigger() => "flower";

    public override void ProcessScrollingBounds(ref ScrollingBounds bounds) => AddPiecesToBounds(ref bounds, static piece => piece.isPieceGrowCrop);
}
