/*
 * Keeps the cells marked for fireballs, sorted by panel, and decides which pieces a ball may hit.
 * Parse must run first; until then there are no entries and the feature is off. The drop action
 * reads TargetLocations for the current panel and tests each cell with IsValidFireballTarget.
 */
namespace CoreRack;

/// <summary>Where balls of fire may come down: on marked cells, or anywhere if the level only wants ashes.</summary>
public sealed class RackFeatureFireballs(RackDef rackDef) : RackFeature(rackDef), IBringsPieces
{
    private sealed class RackDefFireball
    {
        public readonly List<Vector2> targetAreas = [];
    }

    private RackDefFireball[] fireballDef = [];

    public static PieceMakers Pieces => new() { ["ash"] = static r => RackPieceAsh.CreatePiece(r.Rack, r.X, r.Y, r.Target, r.Level) };

    public override bool IsEnabled => _rackDef.CurrentPanel < fireballDef.Length
        && (fireballDef[_rackDef.CurrentPanel].targetAreas.Count > 0 || _rackDef.TargetManager.HasTargetWithClassName(RackPieceAsh.ID));

    public List<Vector2> TargetLocations => _rackDef.CurrentPanel < fireballDef.Length ? fireballDef[_rackDef.CurrentPanel].targetAreas : [];

    public override void Parse(RackScript script)
    {
        // A level without panels still gets one entry, and each panel has a list of its own.
        fireballDef = [.. Enumerable.Range(0, Math.Max(1, _rackDef.PanelCount)).Select(static _ => new RackDefFireball())];
        foreach (var (_, coord) in script.GetMarks("fireball", "xX"))
            if (_rackDef.GetPanelIndexFromPosition(coord) is var panel && panel >= 0 && panel < fireballDef.Length)
                fireballDef[panel].targetAreas.Add(coord);
    }

    /// <summary>
    /// Only a plain, unclaimed fruit without frost or splitter will do, and on a scrolling board it
    /// must be visible. A fruit with a multiplier is spared while its goal is still open.
    /// </summary>
    public static bool IsValidFireballTarget(RackPiece? piece, bool isScrolling) =>
        piece is { isPieceFruitOnly: true, FrostCount: 0, HasSplitter: false, ClaimedBySuperLevel: 0 } && (!isScrolling || piece.IsVisibleFruit)
        && !(piece.GetModifier<PlumperModifier>() is { Multiplier: > 0 } && piece.RackTarget is { GoalComplete: false });
}
