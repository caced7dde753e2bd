/*
 * Reads the crates of a level from its script and places them when the board is set up. Parse
 * fills Draggers through AddDragger, and SetupRack later turns each entry into a piece, so parsing
 * has to come first.
 */
namespace CoreRack;

/// <summary>Crates that stand on the board from the beginning.</summary>
public sealed class RackFeatureDraggers(RackDef rackDef) : RackFeature(rackDef), IBringsPieces
{
    /// <summary>
    /// A negative count means a super crate that takes that many lines.
    /// </summary>
    public sealed record RackDefDragger(Vector2 coord, int count);

    public List<RackDefDragger> Draggers { get; } = [];

    public static PieceMakers Pieces => new() { ["dragger"] = static r => RackPieceDragger.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target, false) };

    public override bool IsEnabled => Draggers.Count > 0;

    /// <summary>A digit is the number of lines that the crate takes; 0 stands for any number of them.</summary>
    public override void Parse(RackScript script)
    {
        // If a level has both keys, only "crates" is read.
        Read(script, script.Env.ContainsKey("crates") ? "crates" : "crate", false);
        Read(script, "scrates", true);
    }

    public void AddDragger(Vector2 coord, int count, bool isSuper)
    {
        // Endless crates also make their cell immutable.
        if (count == 0)
        {
            count = RackPieceDragger.Endless;
            _rackDef.ImmutableCells.Add(coord);
        }

        // The sign carries the kind: 3 lines give 3 for a plain crate and -3 for a super one.
        Draggers.Add(new RackDefDragger(coord, isSuper ? -count : count));
    }

    public override void SetupRack(Rack rack)
    {
        foreach (var (coord, count) in Draggers) PlacePiece(rack, coord, RackPieceDragger.ID, count, FindTarget(rack, RackPieceDragger.ID, coord));
    }

    private void Read(RackScript script, string key, bool isSuper)
    {
        // The digit's character becomes its number: '7' - '0' is 7.
        foreach (var (sign, coord) in script.GetThings(key, "0" + RackScript.OneToNine)) AddDragger(coord, sign - '0', isSuper);
    }
}
