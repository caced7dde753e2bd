namespace CoreRack;

/// <summary>Splitters that go off: what they hit, whom they set off, and when each piece pops.</summary>
public sealed partial class SplitterSystem(Rack rack)
{
    /// <summary>A line across most boards, and some more.</summary>
    public const int LikelyHits = 12;

    private readonly List<RackPiece> _piecesList = [];
    private readonly Queue<SplitterModifier> _firing = [];

    /// <summary>By flat index, with one more before the first for what stands beside the board; not a number where nothing is fixed.</summary>
    private readonly float[] _splitterPopTimeMap = new float[rack.Dimension.kMaxGridSize + 1];

    /// <summary>What the firing has reached so far.</summary>
    private readonly CellSet _usedCells = new(rack.Dimension);

    /// <summary>Seconds for each cell that a blast travels.</summary>
    private readonly float _splitteredPopDelay = CoreRackSettings.GetSetting("Pop_SplitterPopTicks") / 60f;

    /// <summary>Pieces whose splitters go off at the next firing.</summary>
    public void AddPieceForResultFire(RackPiece piece)
    {
        if (!_piecesList.Contains(piece)) _piecesList.Add(piece);
    }

    public bool WillFire => _piecesList.Count > 0;

    public void ClearFireResults() => _piecesList.Clear();

    /// <summary>
    /// Fires the splitters of all registered pieces and of those that they set off. Returns what they hit, in order;
    /// <paramref name="splitterList"/> gets, at the same places, who hit it, and the map who reached each cell first.
    /// </summary>
    public List<RackPiece> FireOffResults(List<SplitterModifier>? splitterList, Dictionary<Vector2, SplitterModifier>? cellsHitBySplitters)
    {
        var hit = new List<RackPiece>(LikelyHits);
        _usedCells.Clear();
        ClearSplitterPopTimeMap();
        var queue = _firing;
        CollectRegistered(queue);
        while (queue.TryDequeue(out var splitter))
        {
            rack.Notifications.RaiseSuperTriggered(RackPiece.splitterID);
            var center = splitter.Point;
            var cells = splitter.GetPossiblePops(cellsHitBySplitters != null);
            SpreadAlong(center, cells);
            if (Use(center) && rack.GetPiece(center) is { } own) AddHit(own, splitter);
            foreach (var cell in cells)
            {
                if (!Use(cell)) continue;
                cellsHitBySplitters?.TryAdd(cell, splitter);
                if (rack.GetPiece(cell) is not { ClaimedBySuperLevel: 0, ClaimedByDrag: false, IsVisibleFruit: true } piece) continue;
                piece.SourceSplitterHint = splitter;
                if (piece.GetSplitter is { DirectFireOnly: false } next && piece.FrostCount == 0)
                {
                    next.FlipIfSame(splitter);
                    queue.Enqueue(next);
                }

                AddHit(piece, splitter);
            }
        }

        _piecesList.Clear();
        return hit;

        bool Use(Vector2 cell) => rack.PieceManager.GetIndexFromPosition(cell) is var index && (index < 0 || _usedCells.Add(index));

        void AddHit(RackPiece piece, SplitterModifier splitter)
        {
            hit.Add(piece);
            splitterList?.Add(splitter);
        }
    }

    /// <summary>The cells onto which a blast smears what covers the given one: those behind it.</summary>
    public List<Vector2> GetSmearList(Vector2 splitterPoint, Vector2 point, List<Vector2> possibleCandidates)
    {
        var smear = new List<Vector2>();
        if (possibleCandidates.Count == 0 || !IsSpread(point) || IsSpread(splitterPoint)) return smear;
        foreach (var cell in possibleCandidates)
            if (!IsSpread(cell) && (IsBehind(splitterPoint, point, cell) || IsBehind(Turn(splitterPoint), Turn(point), Turn(cell)))) smear.Add(cell);
        return smear;

        static bool IsBehind(Vector2 from, Vector2 at, Vector2 cell) =>
            cell.Y == at.Y && MathF.Sign(cell.X - from.X) == MathF.Sign(at.X - from.X) && MathF.Abs(cell.X - from.X) > MathF.Abs(at.X - from.X);

        static Vector2 Turn(Vector2 cell) => new(cell.Y, cell.X);
    }

    public void ClearSplitterPopTimeMap() => Array.Fill(_splitterPopTimeMap, float.NaN);

    /// <summary>When a piece that was hit pops: the farther from the splitter, the later, and later than the splitter's own piece.</summary>
    public float GetSplitterTimeDelay(RackPiece piece)
    {
        if (piece is not { IsThere: true, SourceSplitterHint: { } splitter }) return 0;
        var delay = 0f;
        if (splitter.RackPieceParent is { } source && source.IsThere)
        {
            ref var start = ref _splitterPopTimeMap[source.GetIndexFromPosition + 1];
            if (float.IsNaN(start)) start = source.PopDelay;
            var rate = splitter.popDelayOverride > 0 ? splitter.popDelayOverride : _splitteredPopDelay;
            delay = start + Vector2.Distance(splitter.ActivePoint, piece.Position) * rate;
            _splitterPopTimeMap[piece.GetIndexFromPosition + 1] = delay;
        }

        piece.PopDelay = delay;
        return delay;
    }

    private void CollectRegistered(Queue<SplitterModifier> queue)
    {
        queue.Clear();
        foreach (var piece in _piecesList)
        {
            foreach (var other in _piecesList)
                if (other.GetSplitter is { } splitter && splitter.ActivePoint == piece.Position && !queue.Contains(splitter)) queue.Enqueue(splitter);
        }
    }

    /// <summary>A blast carries jam along to what lies behind it.</summary>
    public void SpreadAlong(Vector2 center, List<Vector2> cells)
    {
        rack.Notifications.RaiseCheckSpreadAtPositions(center, cells, true);
        rack.RestoreShouldSpread(center);
        if (!rack.IsInSpreadLevel || IsSpread(center)) return;
        foreach (var cell in cells)
        {
            if (!IsSpread(cell) || rack.GetPiece(cell) is { } piece && piece.IsHazard()) continue;
            if (GetSmearList(center, cell, cells) is { Count: > 0 } smear) rack.Notifications.RaiseCheckSpreadAtPositions(cell, smear, true);
        }
    }

    private bool IsSpread(Vector2 cell) => rack._cellArray.Get(cell)?.Tile is { CurrOwner: RackTile.Owner.Spread };
}
