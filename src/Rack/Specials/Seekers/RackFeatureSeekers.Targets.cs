namespace CoreRack;

/// <summary>Ranking and handing out.</summary>
public sealed partial class RackFeatureSeekers
{
    /// <summary>The best target first; null while nobody needs any.</summary>
    private List<RackCell>? _finalStackRankedList;

    private readonly List<RackCell> _ranked = [];

    /// <summary>Chance for the order among equals, drawn when the board was ranked: most rankings are never asked for.</summary>
    private readonly RackRandom _setAside = new(0);
    private bool _isOrderDue;

    private List<Vector2>? _finalSeekerMap;

    public void RefreshSort() => RefreshSortExclude(null);

    /// <summary>Without a seeker on the board nobody asks, and nothing is ranked.</summary>
    public void RefreshSortExclude(List<RackPiece>? piecesToExclude)
    {
        _finalStackRankedList = null;
        _isOrderDue = false;
        if (!rack.Exists() || _sorter == null || !rack.PieceManager.Exists()) return;
        if (!ForceSort && !IsSeekerPresentOnRack())
        {
            _sorter.InvalidateCellsProrities();
            return;
        }

        _sorter.SkipWizardMedallion = ForceSort;
        ForceSort = false;
        _sorter.RefreshSort(piecesToExclude);
        BeginOrder();
    }

    /// <summary>The next target; null when the board has none.</summary>
    public RackPiece? GetHighestPriorityTargetPiece(List<RackPiece>? exclude, bool isVerticalSplitter, RackPiece? seeker, bool forceSortWithExclusionList)
    {
        while (true)
        {
            if (forceSortWithExclusionList) RefreshSortExclude(exclude);
            if (GetRanked() == null) RefreshSortExclude(null);
            if (GetRanked() == null) return null;
            if (seeker != null && _sorter!.CalculateSpecialPriorities(seeker)) BeginOrder();
            if (_finalSeekerMap != null && rack.RandomInt(100) <= SeekerPriorityMapPercent && GetSeekersMapTargetPiece(exclude) is { } wanted) return wanted;
            if (TakeRankedTarget(exclude, isVerticalSplitter, seeker) is { } target) return target;
            if (!isVerticalSplitter) return null;
            _finalStackRankedList = null;
            isVerticalSplitter = forceSortWithExclusionList = false;
        }
    }

    public void RemoveRankedPiecesByColumn(Vector2 coord) => GetRanked()?.RemoveAll(cell => cell.Position.X == coord.X);

    public void RemoveRankedPiecesByRow(Vector2 coord) => GetRanked()?.RemoveAll(cell => cell.Position.Y == coord.Y);

    /// <summary>A target that was missed comes first again.</summary>
    public void PutFirst(RackCell cell) => GetRanked()?.Insert(0, cell);

    public bool IsValidTargetRackPiece(RackPiece? piece)
    {
        if (!rack.Exists() || piece is not { IsVisibleFruit: true, WasScored: false, ClaimedBySuperLevel: <= 0 } || piece.IsFlying) return false;
        if (piece.FrostCount > 0) return true;
        if (piece.isPieceDrop)
            return piece.HasDividerUnderneathIt()
                || (rack.IsInSpreadLevel && !piece.HasSpreadOnTile());
        return !piece.isPieceBarrel && !piece.isPiecePaintFruit && !piece.isPieceSlingShotDragger && !piece.IsPieceRockBuster;
    }

    /// <summary>The first cell that the level names and that can be hit now. It is used up.</summary>
    public RackPiece? GetSeekersMapTargetPiece(List<RackPiece>? exclude)
    {
        if (_finalSeekerMap == null) return null;
        var index = _finalSeekerMap.FindIndex(coord => rack.GetPiece(coord) is { } piece && IsValidTargetRackPiece(piece) && exclude?.Contains(piece) != true);
        var target = index < 0 ? null : rack.GetPiece(_finalSeekerMap[index]);
        if (index >= 0) _finalSeekerMap.RemoveAt(index);
        if (_finalSeekerMap.Count == 0) _finalSeekerMap = null;
        return target;
    }

    private RackPiece? TakeRankedTarget(List<RackPiece>? exclude, bool isVerticalSplitter, RackPiece? seeker)
    {
        var ranked = GetRanked()!;
        var onlyDrops = isVerticalSplitter && _sorter is { ContainsDropItem: true };
        for (var i = 0; i < ranked.Count; i++)
        {
            var cell = ranked[i];
            if (_inTurnKilledCells.Contains(cell) || (onlyDrops && !SeekerRackCellSorter.IsDropPieceSortType(cell.SeekerSortType))) continue;
            if (cell.GetRackPiece() is not { } piece || exclude?.Contains(piece) == true || !IsValidTargetRackPiece(piece)) continue;
            if (seeker != null && piece is RackPieceBoulder boulder && boulder.BoulderColorIndex != seeker.FoodIndex) continue;
            ranked.RemoveRange(0, i + 1);
            _inTurnKilledCells.Add(cell);
            return piece;
        }

        ranked.Clear();
        return null;
    }

    private void BeginOrder()
    {
        rack.SetChanceAside(_sorter!.CountTies(), _setAside);
        _isOrderDue = true;
    }

    private List<RackCell>? GetRanked()
    {
        if (!_isOrderDue) return _finalStackRankedList;
        _isOrderDue = false;
        return _finalStackRankedList = GenerateFinalPriorityList(_sorter!.GetStackRankedCellList());
    }

    /// <summary>Among equals the level's chance decides.</summary>
    private List<RackCell> GenerateFinalPriorityList(List<RackCell> sorted)
    {
        var ranked = _ranked;
        ranked.Clear();
        foreach (var cell in sorted)
            if (cell.SeekerPriorityValue != SeekerRackCellSorter.kInvalidPriority) ranked.Add(cell);
        for (var start = 0; start < ranked.Count;)
        {
            var end = start + 1;
            while (end < ranked.Count && ranked[end].SeekerPriorityValue == ranked[start].SeekerPriorityValue) end++;
            for (var i = start; i < end && end - start > 1; i++)
            {
                var j = i + _setAside.Range(0, end - i);
                (ranked[i], ranked[j]) = (ranked[j], ranked[i]);
            }

            start = end;
        }

        return ranked;
    }
}
