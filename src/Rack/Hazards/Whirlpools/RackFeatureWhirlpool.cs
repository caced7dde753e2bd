/*
 * Brings whirlpools from the level script to the board and gives them their turn after a move.
 * Parse records the definitions and FindFaults checks them against holes and large things. Begin
 * places those in the open and keeps the ones under grass in _hidden until OnRevealCells places
 * them. Act hands the masters to RackActionWhirlpool, waits, looks for new matches and always ends
 * with a collapse.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Whirlpools, each with its strength and the ways in which it may drift.</summary>
public sealed class RackFeatureWhirlpool : RackFeature, IBringsPieces, IGivesGoal
{
    public sealed record RackDefWhirlpool(Vector2 position, int level, string moveDirections, string startDirection);

    private static readonly Vector2[] _horizontal = [-Vector2.UnitX, Vector2.UnitX];
    /// <summary>
    /// Y grows upwards, as the sign "^" for UnitY shows.
    /// </summary>
    private static readonly Vector2[] _vertical = [Vector2.UnitY, -Vector2.UnitY];
    /// <summary>
    /// The four cells as offsets from the lower left one, which is the position in a definition.
    /// </summary>
    private static readonly Vector2[] _square = [Vector2.Zero, Vector2.UnitX, Vector2.UnitY, Vector2.One];

    /// <summary>Things of several cells, which it would tear apart.</summary>
    private static readonly string[] _largeThings = ["bigMover", "boulder", "tickets", "flags", "mail"];

    /// <summary>
    /// The script key of each position, kept so that a fault can point to the field that caused it.
    /// </summary>
    private readonly List<(string Key, RackDefWhirlpool Whirlpool)> _keys = [];

    /// <summary>They lie under the grass.</summary>
    private readonly List<RackDefWhirlpool> _hidden = [];

    public static GoalKind Goal => new(RackWinLose.EndCondition.Whirlpool, -200, "WhirlpoolHud") { Keys = ["whirlpool"], IsEndless = true };
    public static PieceMakers Pieces => new() { ["whirlpool"] = static r => RackPieceWhirlpool.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel) };

    public RackFeatureWhirlpool(RackDef rackDef) : base(rackDef) => EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Whirlpool);

    public List<RackDefWhirlpool> Whirlpools { get; } = [];

    public override bool IsEnabled => Whirlpools.Count > 0;

    public override void Parse(RackScript script)
    {
        foreach (var name in script.Env.GetFields("whirlpool"))
        {
            var key = $"whirlpool.{name}.";
            Whirlpools.Add(
                new RackDefWhirlpool(
                    RackScript.GetVector2(script.Env.Get(key + "pos"), Vector2.Zero),
                    script.Env.GetInt(key + "level", RackPieceWhirlpool.DEFAULT_LEVEL),
                    script.Env.Get(key + "move_dir", "+"), script.Env.Get(key + "start_dir")));
            // The starting goal is the sum of the strengths: whirlpools of 9 and 4 add 13.
            StartingGoalCount += Whirlpools[^1].level;
            _keys.Add((key + "pos", Whirlpools[^1]));
        }
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        if (!IsEnabled) yield break;
        foreach (var (key, whirlpool) in _keys)
            if (Array.Exists(_square, offset => _rackDef.IsHole(whirlpool.position + offset)))
                yield return LevelFault.ForMaker(key, "it takes four cells, and the board has a hole there");
        foreach (var large in _largeThings)
        {
            // Points with the sign '.' or 'e' don't count as cells of the large thing.
            var cells = script.GetScriptCharPoints(large, '.').FindAll(static point => point.Key is not ('.' or 'e')).ConvertAll(static point => point.Value);
            // One shared cell is enough for a fault, and a whirlpool that overlaps two kinds of
            // things gets one for each.
            foreach (var (key, whirlpool) in _keys)
                if (Array.Exists(_square, offset => cells.Contains(whirlpool.position + offset)))
                    yield return new LevelFault(key, $"it can't take in what lies there: {large}");
        }
    }

    /// <summary>
    /// Counts whirlpools and not strength, as the cleared count goes up by 1 when a whole whirlpool
    /// dies.
    /// </summary>
    public override int GetMostForGoal(RackScript script) => Whirlpools.Count;

    public override void Initialize()
    {
        _hidden.Clear();
        rack.Notifications.RevealCells += OnRevealCells;
    }

    public override void Unload() => rack.Notifications.RevealCells -= OnRevealCells;

    /// <summary>The board has its pieces: those below a whirlpool are drawn in. Under the grass that happens when it is mown.</summary>
    public override void Begin()
    {
        var grass = rack.RackDef.GetFeature<RackFeatureRevealCells>();
        foreach (var definition in Whirlpools)
        {
            // One covered cell of the four keeps the whole whirlpool back. Without the grass
            // feature the comparison with true fails, and it is placed at once.
            if (Array.Exists(_square, offset => grass?.IsInRevealCell(definition.position + offset) == true)) _hidden.Add(definition);
            else Place(rack, [definition]);
        }
    }

    public override FeatureTurn Turn => FeatureTurn.AfterMove;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        var again = false;
        // Masters only: the three other parts are pieces of the same type, and would otherwise be
        // handed over as whirlpools of their own.
        var whirlpools = rack.PiecesOnPanel<RackPieceWhirlpool>(static piece => piece.IsPieceMaster());
        if (whirlpools.Count > 0)
        {
            RackActionWhirlpool.QueueAction(rack, null, whirlpools);
            yield return rack.WaitWhileBusy();
            // Turning and drifting may have brought equal pieces together; the answer goes to
            // onComplete once the collapse is over.
            again = rack.QueueNewMatches();
        }

        RackActionCollapse.QueueAction(rack, null, true, 0, true);
        yield return rack.WaitWhileBusy();
        onComplete(again);
    }

    private void OnRevealCells()
    {
        // The event doesn't say which cells were revealed, so the first one places all that are
        // hidden. Clearing the list keeps a later event from placing them twice.
        if (!rack.Exists()) return;
        Place(rack, _hidden);
        _hidden.Clear();
    }

    private static void Place(Rack rack, List<RackDefWhirlpool> definitions)
    {
        foreach (var definition in definitions)
        {
            if (rack.MakeRackPiece(
                definition.position, null, RackPieceWhirlpool.ID, definition.level, false, RackPiece.SpecialType.NA, -1, 0) is not RackPieceWhirlpool whirlpool)
                continue;
            // The steps build on each other: SetStartDirection chooses from MoveDirections, and
            // the later calls go through the parts that CreateSlaves lists. CapturePieces reads
            // what lies on the board at each cell, so it must run before AddWhirlpoolPieces puts
            // the parts there.
            whirlpool.MoveDirections = [.. GetMoveDirections(definition.moveDirections)];
            whirlpool.SetStartDirection(GetStartingMoveDirection(definition.startDirection));
            whirlpool.CreateSlaves();
            whirlpool.CreateFruits();
            whirlpool.CapturePieces();
            whirlpool.AddWhirlpoolPieces();
        }
    }

    /// <summary>
    /// Hidden whirlpools count with their full strength, so the goal doesn't look smaller before
    /// the grass is mown. One hidden with 9 and one on the board worn down to 4 give 13. Parts
    /// other than the master are left out, since their Level means nothing.
    /// </summary>
    public override int GetCurrentGoalCount() => rack.OrNull()?.PieceManager.OrNull() is { } pieces
        ? _hidden.Sum(static whirlpool => whirlpool.level)
            + pieces.RackPiecesList.Sum(static piece => piece is RackPieceWhirlpool whirlpool && whirlpool.IsPieceMaster() ? whirlpool.Level : 0)
        : 0;

    /// <summary>
    /// An unknown sign gives no ways at all; the whirlpool's direction then stays zero and its
    /// target is its own position.
    /// </summary>
    private static IEnumerable<Vector2> GetMoveDirections(string sign) => sign switch
    {
        "-" => _horizontal,
        "|" => _vertical,
        "+" => _horizontal.Concat(_vertical),
        _ => [],
    };

    /// <summary>
    /// Zero stands for no wish: it is in none of the lists of ways, so SetStartDirection lets
    /// ChooseNewDirection pick one.
    /// </summary>
    private static Vector2 GetStartingMoveDirection(string sign) => sign switch
    {
        "<" => -Vector2.UnitX,
        ">" => Vector2.UnitX,
        "^" => Vector2.UnitY,
        "v" => -Vector2.UnitY,
        _ => Vector2.Zero,
    };
}
