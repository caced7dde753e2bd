using System.Collections;

namespace CoreRack;

/// <summary>
/// On each panel somebody wants to go home. What the player clears becomes a way over the board; when it leads from one house to the other, he runs.
/// </summary>
public sealed class RackFeaturePaths : RackFeature, IBringsPieces, IGivesGoal
{
    private const float SecondsPerPathCell = 0.11f;

    public sealed record RackDefPathNode(Vector2 coord, bool endOfPath);

    private const float TimeBetweenUpdates = 0.1f;

    private readonly List<RackDefPathNode> pathNodes = [];

    public static GoalKind Goal => new(RackWinLose.EndCondition.Path, -150, "PathHud");
    public static PieceMakers Pieces => new() { ["path"] = static r => RackPiecePath.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target) };

    public RackFeaturePaths(RackDef rackDef) : base(rackDef) => EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Path);

    /// <summary>For each panel who runs and where to.</summary>
    public List<Pair<RackPiecePath?, RackPiecePath?>?> StartToEndMappingBins { get; } = [];

    /// <summary>The way that would take least, as it was worked out last.</summary>
    public List<Vector2>? ShortestPath { get; set; }

    /// <summary>As far as the way leads already.</summary>
    public List<Vector2>? CurrentPath { get; set; }

    public float LastPathCalulationTime { get; set; }

    public override bool IsEnabled => pathNodes.Count > 0;

    /// <summary>The house on this panel.</summary>
    public RackPiecePath? TargetEndPiece => PairOf(_rackDef.CurrentPanel)?.Second;

    public bool ShouldUpdatePaths => rack.IsSimulating || RackTime.time - LastPathCalulationTime > TimeBetweenUpdates;

    public override void Parse(RackScript script)
    {
        foreach (var (sign, coord) in script.GetMarks("row"))
            if (sign is 'C' or 'D') pathNodes.Add(new RackDefPathNode(coord, sign == 'D'));
    }

    public override void Initialize()
    {
        StartToEndMappingBins.Clear();
        (ShortestPath, CurrentPath, LastPathCalulationTime) = (null, null, 0);
        if (!IsEnabled) return;
        for (var panel = 0; panel < _rackDef.PanelCount; panel++) StartToEndMappingBins.Add(null);
        rack.Notifications.RackPostInitialize += OnRackInitialized;
        rack.Notifications.PanelChanged += OnPanelChanged;
        rack.Notifications.RackLoaded += UpdatePathPiecesDirection;
    }

    public override void Unload()
    {
        rack.Notifications.RackPostInitialize -= OnRackInitialized;
        rack.Notifications.PanelChanged -= OnPanelChanged;
        rack.Notifications.RackLoaded -= UpdatePathPiecesDirection;
    }

    public override int GetGoalCount() => IsEnabled ? 1 : 0;

    /// <summary>A way has two ends, and each panel one way.</summary>
    public override int GetMostForGoal(RackScript script) =>
        pathNodes.GroupBy(node => _rackDef.GetPanelIndexFromPosition(node.coord))
            .Count(static panel => panel.DistinctBy(static node => node.endOfPath).Count() == 2);

    public override void SetupRack(Rack rack)
    {
        foreach (var node in pathNodes) PlacePiece(rack, node.coord, RackPiecePath.ID, node.endOfPath ? 1 : 0);
        if (IsEnabled) EndCondition!.Total = Math.Max(1, EndCondition._value);
    }

    /// <summary>Each path piece says where it stands.</summary>
    public void SetStartToEndPair(RackPiecePath piece)
    {
        var panel = CoreRackUtilityLibrary.GetPanelBinByCoord(_rackDef, piece.Position);
        while (StartToEndMappingBins.Count <= panel) StartToEndMappingBins.Add(null);
        var (start, end) = (PairOf(panel)?.First, PairOf(panel)?.Second);
        StartToEndMappingBins[panel] = piece.IsStartOfPath ? new(piece, end) : new(start, piece);
    }

    /// <summary>The cells that are missing, on this panel and all that follow.</summary>
    public override int GetCurrentGoalCount()
    {
        if (!rack.Exists()) return 0;
        var missing = 0;
        for (var panel = _rackDef.CurrentPanel; panel < _rackDef.PanelCount; panel++)
        {
            if (PairOf(panel) is not { First: { } start, Second: { } end }) continue;
            List<Vector2> soFar = panel == _rackDef.CurrentPanel ? [.. CurrentPath ?? []] : [];
            CoreRackUtilityLibrary.GeneratePathToLowestWeight(rack, soFar, out var path, start.Position, end.Position, true);
            missing += path.Count - soFar.Count;
        }

        return missing;
    }

    /// <summary>Both look at each other.</summary>
    public static void UpdatePieceDirection(RackPiece start, RackPiece end)
    {
        var way = Math.Sign(end.Position.X - start.Position.X);
        if (way == 0) return;
        foreach (var piece in (ReadOnlySpan<RackPiece>)[start, end])
            (piece as RackPiecePath)?.Turn(way);
    }

    /// <summary>What a source reaches in straight lines, up to the first thing in the way; what lies aside is reached, too.</summary>
    public static List<RackPiece> GetUnblockedPieces(RackPiece? start, List<RackPiece> others, bool spreadsPastBlockers)
    {
        if (start == null || spreadsPastBlockers)
        {
            others.RemoveAll(static piece => piece.IsHazard());
            return others;
        }

        var reached = new List<RackPiece>();
        var origin = start.Position;
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(0, 1), (1, 0), (0, -1), (-1, 0)])
        {
            var line = others.Where(piece => IsThatWay(piece.Position - origin, x, y)).OrderBy(piece => Vector2.DistanceSquared(piece.Position, origin));
            reached.AddRange(line.TakeWhile(static piece => !piece.IsHazard()));
        }

        reached.AddRange(others.Where(piece => piece.Position.X != origin.X && piece.Position.Y != origin.Y && !piece.IsHazard()));
        return reached;

        static bool IsThatWay(Vector2 step, int x, int y) => step == Vector2.Zero ? x == 1 : Math.Sign(step.X) == x && Math.Sign(step.Y) == y;
    }

    public override FeatureTurn Turn => FeatureTurn.AfterAction;

    /// <summary>Finds out whether a way leads from the path's start to its end, and if so sends someone along it.</summary>
    public override IEnumerator Act(Action<bool> onComplete)
    {
        if (!rack.IsInPathLevel) yield break;
        var coords = rack.Tiles.GetPathTileCoordsList();
        if (coords.Count == 0 || StartToEndMappingBins is not { } ends || _rackDef.CurrentPanel >= ends.Count) yield break;
        if (ends[_rackDef.CurrentPanel] is not { First: { Position: var start }, Second: { Position: var end } }) yield break;

        List<Vector2>? shortestPath = null;
        rack.EOTPathReached = false;
        if (rack.GetPiece(start) is { isPiecePath: true } && rack.GetPiece(end) is { isPiecePath: true })
        {
            rack.EOTPathReached = CoreRackUtilityLibrary.HaveReachedPath(rack, coords, out shortestPath, start, end);
            CurrentPath = shortestPath;
        }

        if (!rack.EOTPathReached)
        {
            if (ShouldUpdatePaths) CoreRackUtilityLibrary.GeneratePathToLowestWeight(rack, coords, out shortestPath, start, end, false);
            else shortestPath = ShortestPath;
            ShortestPath = shortestPath;
            LastPathCalulationTime = Time.time;
        }

        RackActionUpdateShortestPathTiles.QueueAction(rack, null, shortestPath, rack.Tiles.GetPathTileList());
        if (rack.EOTPathReached)
        {
            rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Path, 1);
            RackActionMoveFruitOnPath.QueueAction(rack, null, shortestPath!, SecondsPerPathCell);
            yield return rack.WaitWhileBusy();
            rack.UpdatePathTiles = false;
        }

        rack.RefreshSeekerSort();
        onComplete(rack.EOTPathReached);
    }

    private Pair<RackPiecePath?, RackPiecePath?>? PairOf(int panel) => panel >= 0 && panel < StartToEndMappingBins.Count ? StartToEndMappingBins[panel] : null;

    private void OnRackInitialized() => StartingGoalCount = GetCurrentGoalCount();

    private void OnPanelChanged() => CurrentPath = null;

    private void UpdatePathPiecesDirection()
    {
        foreach (var pair in StartToEndMappingBins)
            if (pair is { First: { } start, Second: { } end }) UpdatePieceDirection(start, end);
    }
}
