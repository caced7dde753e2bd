/*
 * Collects cells and directions through AddSplitter and puts the splitters on the board's pieces
 * in LateSetupRack, so they have to be added before that runs.
 */
namespace CoreRack;

/// <summary>Pieces that carry a splitter when the level begins.</summary>
public sealed class RackFeatureSplitters(RackDef rackDef) : RackFeature(rackDef)
{
    public sealed record RackDefSplitter(Vector2 coord, SplitterModifier.DirectionEnum direction);

    private readonly List<RackDefSplitter> paintedSplitters = [];

    public void AddSplitter(Vector2 coord, SplitterModifier.DirectionEnum direction) => paintedSplitters.Add(new RackDefSplitter(coord, direction));

    public override void LateSetupRack(Rack rack)
    {
        // An empty cell, hay or a blocker is passed over without notice.
        foreach (var (coord, direction) in paintedSplitters)
            if (rack.GetPiece(coord) is { isPieceHay: false, isPieceBlocker: false } piece) piece.AddModifier(new SplitterModifier(piece, direction));
    }
}
