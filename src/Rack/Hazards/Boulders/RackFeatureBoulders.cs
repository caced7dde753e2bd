namespace CoreRack;

/// <summary>Boulders cover several cells each.</summary>
public sealed class RackFeatureBoulders : RackFeature, IBringsPieces, IGivesGoal
{
    public sealed record RackDefBoulder(Vector2 coord, int id, char code);

    private const int LettersFrom = 10;

    private readonly List<RackDefBoulder> defs = [];

    public static GoalKind Goal =>
        new(RackWinLose.EndCondition.Boulder, -120, "BoulderHud") { Text = "WinCondition_ClearBoulders", Keys = ["boulder"], IsOfWholeBoard = true };
    public static PieceMakers Pieces => new() { ["boulder"] = static r => RackPieceBoulder.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target, r.FoodIndex) };

    public RackFeatureBoulders(RackDef rackDef) : base(rackDef)
    {
        EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Boulder);
        AutoScrollTrigger = true;
    }

    /// <summary>The piece that leads each boulder.</summary>
    public Dictionary<int, RackPieceBoulder> Boulders { get; } = [];

    public override bool IsEnabled => Boulders.Count > 0;

    public override void Parse(RackScript script)
    {
        var colors = script.GetCharArray("boulderX", '.');
        foreach (var (sign, coord) in script.GetThings("boulder"))
        {
            if (GetID(char.ToLowerInvariant(sign)) is var id && id < 1) continue;
            defs.Add(new RackDefBoulder(coord, id, colors[(int)coord.X, (int)coord.Y]));
        }
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        foreach (var boulder in defs.GroupBy(static def => def.id))
            if (!boulder.Any(static def => RackColorSet.ConvertFruitCodeToIndex(def.code) > 0))
                yield return new LevelFault("boulder", $"boulder {boulder.Key} has no gem: give one of its cells a colour in boulderX");
    }

    public static int GetID(char sign) => sign switch
    {
        >= '1' and <= '9' => sign - '0',
        >= 'a' and <= 'z' => sign - 'a' + LettersFrom,
        _ => -1,
    };

    public override void SetupRack(Rack rack)
    {
        Boulders.Clear();
        StartingGoalCount = 0;
        foreach (var def in defs)
        {
            var color = RackColorSet.ConvertFruitCodeToIndex(def.code);
            if (rack.MakeRackPiece(
                def.coord, FindTarget(rack, "boulder", def.coord), "boulder", def.id, true, RackPiece.SpecialType.NA, color, 0) is not RackPieceBoulder piece)
                continue;
            if (!Boulders.TryGetValue(def.id, out var master))
            {
                Boulders.Add(def.id, master = piece);
                master.IsMaster = true;
                EndCondition!.Total++;
            }

            master.AddSlave(piece);
            StartingGoalCount++;
        }
    }

    /// <summary>The cells that each boulder covers: the lowest and the highest.</summary>
    public Dictionary<int, (Vector2 Min, Vector2 Max)> GetPlaces() =>
        defs.GroupBy(static def => def.id).ToDictionary(static cells => cells.Key, static cells => Around([.. cells.Select(static def => def.coord)]));

    public override string GetScrollingTrigger() => "boulder";

    public override void ProcessScrollingBounds(ref ScrollingBounds bounds) => AddPiecesToBounds(ref bounds, static piece => piece.isPieceBoulder);

    /// <summary>Those with a gem of that colour that a special could still put out.</summary>
    public List<RackPieceBoulder> GetAllBoulderPiecesOfColor(int color) =>
        [.. Boulders.Values.SelectMany(static master => master.GetNonClearedSlaves()).Where(piece => isBoulderOfColor(piece, color))];

    public bool isBoulderOfColor(RackPieceBoulder? piece, int color) =>
        piece is { ClaimedBySuperLevel: 0, IsVisibleFruit: true } && piece.BoulderColorIndex == color && rack.OrNull()?.GetPiece(piece.Position) != null;

    public override int GetGoalCount() => defs.DistinctBy(static def => def.id).Count();

    public override int GetMostForGoal(RackScript script) => GetGoalCount();

    public override int GetCurrentGoalCount() => rack.Exists() ? Boulders.Values.Sum(static master => master.GetNonClearedSlaves().Count) : 0;

    private static (Vector2 Min, Vector2 Max) Around(List<Vector2> cells)
    {
        var (min, max) = (cells[0], cells[0]);
        foreach (var cell in cells) (min, max) = (Vector2.Min(min, cell), Vector2.Max(max, cell));
        return (min, max);
    }
}
