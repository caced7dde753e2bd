/*
 * Reads the level's pots, places them on the board and consumes those that have no level left.
 * Parse fills Pots, keyed by cell; SetupRack then places a piece on each of those cells, and the
 * piece asks GetPot for its definition. Once hits have brought a piece down to level 0, IsDue can
 * hold and Act consumes it. The cell is the link throughout, so a pot must stay where the level
 * put it.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Pots that burst into special pieces when they have been hit often enough.</summary>
public sealed class RackFeaturePots(RackDef rackDef) : RackFeature(rackDef), IBringsPieces
{
    public sealed record RackDefPot(Vector2 position, int foodIndex, int level, int number, int plumpMin, int plumpMax);

    /// <summary>In the order in which the level names them.</summary>
    public OrderedDictionary<Vector2, RackDefPot> Pots { get; } = [];

    public static PieceMakers Pieces => new() { ["pot"] = static r => RackPiecePot.CreatePiece(r.Rack, r.X, r.Y) };

    public override void Parse(RackScript script)
    {
        foreach (var name in script.Env.GetFields("pot"))
        {
            if (script.Env.GetGroup($"pot.{name}") is not { } pot) continue;
            // A pot is skipped if its colour is missing or empty, or if the first character
            // converts to a negative index.
            if (pot.Get("color") is not [var code, ..] || RackColorSet.ConvertFruitCodeToIndex(code) is not (>= 0 and var color)) continue;
            var position = RackScript.GetEnvVector2(pot, "pos", Vector2.Zero);
            var plump = RackScript.GetEnvVector2(pot, "plump", Vector2.Zero);
            // TryAdd keeps the first pot of a cell and drops later ones with the same position. A
            // missing level or number counts as 1, and a negative number becomes 0.
            Pots.TryAdd(position, new RackDefPot(position, color, pot.GetInt("level", 1), Math.Max(0, pot.GetInt("number", 1)), (int)plump.X, (int)plump.Y));
        }
    }

    /// <summary>
    /// Takes the positions from the script and not from Pots, so entries that Parse skipped are
    /// checked as well.
    /// </summary>
    public override IEnumerable<LevelFault> FindFaults(RackScript script) =>
        from name in script.Env.GetFields("pot")
        where _rackDef.IsHole(RackScript.GetVector2(script.Env.Get($"pot.{name}.pos"), Vector2.Zero))
        select LevelFault.ForMaker($"pot.{name}.pos", "the board has a hole there");

    public override void SetupRack(Rack rack)
    {
        foreach (var position in Pots.Keys) PlacePiece(rack, position, "pot");
    }

    public RackDefPot? GetPot(Vector2 coord) => Pots.GetValueOrDefault(coord);

    /// <summary>The next one that has been hit often enough.</summary>
    public RackDefPot? GetPendingPot()
    {
        if (Pots.Count == 0 || !rack.Exists()) return null;
        foreach (var pot in Pots.Values)
            if (rack.GetPiece(pot.position) is RackPiecePot { Level: < 1 }) return pot;
        return null;
    }

    public override FeatureTurn Turn => FeatureTurn.Always;

    public override bool IsDue => IsEnabled && GetPendingPot() != null;

    /// <summary>
    /// Handles one pot per call and reports whether there was one: with two pending, the second is
    /// left for a later call.
    /// </summary>
    public override IEnumerator Act(Action<bool> onComplete)
    {
        var pot = GetPendingPot() is { } pending ? rack.GetPiece(pending.position) : null;
        if (pot != null)
        {
            RackActionConsumePot.QueueAction(null, pot);
            yield return rack.WaitWhileBusy();
            // An empty pot that stayed would be found again and again.
            if (rack.PieceManager.IsPieceInRackArray(pot)) rack.PieceManager.RemoveAndDestroyPiece(pot, "RA_ConsumePot");
            rack.QueueNewMatches();
        }

        onComplete(pot != null);
    }
}
