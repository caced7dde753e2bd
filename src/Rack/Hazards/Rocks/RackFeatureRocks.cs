/*
 * Reads the level's rocks, places them as RackPieceRock pieces that can bring moves, and counts
 * the layers left as its goal. Parse has to run before Initialize, because IsEnabled depends on
 * the rocks found and decides whether the starting count is taken.
 */
namespace CoreRack;

/// <summary>Rocks that only specials can break.</summary>
public sealed class RackFeatureRocks(RackDef rackDef) : RackFeature(rackDef), IBringsPieces
{
    public sealed record RackDefRock(Vector2 coord, int count);

    public List<RackDefRock> Rocks { get; } = [];

    public static PieceMakers Pieces => new() { ["rock"] = static r => RackPieceRock.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target, true) };

    public override bool IsEnabled => Rocks.Count > 0;

    public override void Parse(RackScript script)
    {
        // The sign is a digit character: '4' - '0' gives 4 layers.
        foreach (var (sign, coord) in script.GetThings("rocks", RackScript.OneToNine)) Rocks.Add(new RackDefRock(coord, sign - '0'));
    }

    public override void SetupRack(Rack rack)
    {
        foreach (var def in Rocks) PlacePiece(rack, def.coord, "rock", def.count, FindTarget(rack, "rock", def.coord));
    }

    public override void Initialize()
    {
        // The count is read from the pieces on the board, so it waits for the event after the
        // board's set-up.
        if (IsEnabled) rack.Notifications.RackPostInitialize += OnRackInitialized;
    }

    /// <summary>
    /// Removing a handler that was never added does nothing, so this needs no check of IsEnabled.
    /// </summary>
    public override void Unload() => rack.Notifications.RackPostInitialize -= OnRackInitialized;

    public override int GetCurrentGoalCount() =>
        SumOfPieces(Rocks.Select(static def => def.coord), static piece => piece is RackPieceRock ? piece.Level + piece.FrostCount : 0);

    private void OnRackInitialized() => StartingGoalCount = GetCurrentGoalCount();
}
