/*
 * Gathers pairs of cell and value through AddMultiplier and, when every cell of a board has its
 * piece, hangs a PlumperModifier with that value on each piece found there.
 */
namespace CoreRack;

/// <summary>Pieces that count several times when the level begins.</summary>
public sealed class RackFeatureMultipliers(RackDef rackDef) : RackFeature(rackDef)
{
    public sealed record RackDefMultiplier(Vector2 coord, int value);

    private readonly List<RackDefMultiplier> paintedMultipliers = [];

    public void AddMultiplier(Vector2 coord, int value) => paintedMultipliers.Add(new RackDefMultiplier(coord, value));

    public override void LateSetupRack(Rack rack)
    {
        foreach (var (coord, value) in paintedMultipliers)
        {
            // A cell without a piece is passed over, and its entry stays in the list.
            if (rack.GetPiece(coord) is not { } piece) continue;
            var plumper = new PlumperModifier(piece);
            plumper.SetMultiplierValue(value);
            piece.AddModifier(plumper);
        }
    }
}
