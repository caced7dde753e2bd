namespace CoreRack;

/// <summary>Boulders cover several cells each. Their stone is drawn as one ground; those that touch each other have grounds of their own.</summary>
public sealed class RackFeatureBoulders : RackFeature
{
    public sealed record RackDefBoulder(Vector2 coord, int id, char code);

    private const int LettersFrom = 10;
    private const float Depth = -0.025f;

    private readonly List<RackDefBoulder> defs = [];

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
        foreach (var (sign, coord) in script.GetScriptCharPoints("boulder", '.'))
        {
            if (GetID(char.ToLowerInvariant(sign)) is var id && id < 1) continue;
            defs.Add(new RackDefBoulder(coord, id, colors[(int)coord.X, (int)coord.Y]));
        }
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        foreach (var boulder in defs.GroupBy(static def => def.id))
            if (!boulder.Any(static def => RackColorSet.ConvertFruitCodeToIndex(def.code) > 0)) yield return new LevelFault("boulder", $"boulder {boulder.Key} has no gem: give one of its cells a colour in boulderX");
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
            if (rack.MakeRackPiece(def.coord, FindTarget(rack, "boulder", def.coord), "boulder", def.id, true, RackPiece.SpecialType.NA, color, 0) is not RackPieceBoulder piece) continue;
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

    /// <summary>The stone. What touches would grow together on one ground.</summary>
    public void AddEffects()
    {
        if (!IsEnabled) return;
        var places = defs.GroupBy(static def => def.id).ToDictionary(static cells => cells.Key, static cells => Around([.. cells.Select(static def => def.coord)]));
        for (var left = places.Keys.ToList(); left.Count > 0;)
        {
            var group = new List<int>();
            foreach (var id in left)
                if (!group.Exists(other => Touch(places[id], places[other]))) group.Add(id);
            left.RemoveAll(group.Contains);
            CreateBoulderEffect(group);
        }
    }

    public void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn)
    {
        foreach (var master in Boulders.Values) master.UpdateVisibleTiles(bottomRow, topRow, leftColumn, rightColumn);
    }

    public override string GetScrollingTrigger() => "boulder";

    public override void ProcessScrollingBounds(ref ScrollingBounds bounds) => AddPiecesToBounds(ref bounds, static piece => piece.isPieceBoulder);

    public override int GetGoalCount() => defs.DistinctBy(static def => def.id).Count();

    public override int GetCurrentGoalCount() => rack.Exists() ? Boulders.Values.Sum(static master => master.GetNonClearedSlaves().Count) : 0;

    private void CreateBoulderEffect(List<int> ids)
    {
        if (ids.Count == 0 || rack.DisableGraphics || rack.RackView.OrNull() is not { } view || JXAssetManager.LoadPrefab("RackArt/Effects/RackMeshBoulders")?.Copy(view._root) is not { } ground) return;
        ground.LocalPosition = new Vector3(0, 0, Depth);
        ground.Get<RackMeshBouldersEffect>()?.Setup(ids);
    }

    private static (Vector2 Min, Vector2 Max) Around(List<Vector2> cells)
    {
        var (min, max) = (cells[0], cells[0]);
        foreach (var cell in cells) (min, max) = (Vector2.Min(min, cell), Vector2.Max(max, cell));
        return (min, max);
    }

    /// <summary>Also at a corner: each reaches half a cell beyond the middle of its last one.</summary>
    private static bool Touch((Vector2 Min, Vector2 Max) a, (Vector2 Min, Vector2 Max) b) =>
        a.Min.X <= b.Max.X + 1 && b.Min.X <= a.Max.X + 1 && a.Min.Y <= b.Max.Y + 1 && b.Min.Y <= a.Max.Y + 1;
}
