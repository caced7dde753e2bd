/*
 * Ranks the cells of the board and gives seekers their targets. A change on the board only marks
 * the ranking as stale; GetRanked renews it through RefreshSortExclude, which lets the sorter rate
 * the cells and loads the result into _targets. GetHighestPriorityTargetPiece first tries the
 * cells named by the level, then the ranking. Initialize must have run before, as it creates the
 * sorter and the container.
 */
namespace CoreRack;

/// <summary>Ranking and handing out.</summary>
public sealed partial class RackFeatureSeekers
{
    /// <summary>Null while nobody needs any.</summary>
    private RankedTargets? _finalStackRankedList;
    /// <summary>
    /// One container, refilled at each ranking. _finalStackRankedList is either this object or
    /// null.
    /// </summary>
    private RankedTargets _targets = null!;
    private bool _isOutOfDate;

    private List<Vector2>? _finalSeekerMap;

    /// <summary>The board has changed. It is ranked when somebody asks for a target, which is seldom.</summary>
    public void RefreshSort()
    {
        _isOutOfDate = true;
        _sorter?.NoteMoves();
    }

    /// <summary>Without a seeker on the board nobody asks, and nothing is ranked.</summary>
    public void RefreshSortExclude(List<RackPiece>? piecesToExclude)
    {
        // Cleared before the checks, so that an early return leaves no old ranking behind.
        _finalStackRankedList = null;
        _isOutOfDate = false;
        if (!rack.Exists() || _sorter == null || !rack.PieceManager.Exists()) return;
        if (!ForceSort && !IsSeekerPresentOnRack())
        {
            _sorter.InvalidateCellsProrities();
            return;
        }

        // Must be read before ForceSort is reset on the next line. The force holds for one ranking
        // only.
        _sorter.SkipWizardMedallion = ForceSort;
        ForceSort = false;
        _sorter.RefreshSort(piecesToExclude);
        GenerateFinalPriorityList();
    }

    /// <summary>The next target; null when the board has none.</summary>
    public RackPiece? GetHighestPriorityTargetPiece(List<RackPiece>? exclude, bool isVerticalSplitter, RackPiece? seeker, bool forceSortWithExclusionList)
    {
        // Runs twice at most: only a vertical splitter gets a second pass, and it is an ordinary
        // one.
        while (true)
        {
            if (forceSortWithExclusionList) RefreshSortExclude(exclude);
            if (GetRanked() == null) RefreshSortExclude(null);
            if (_finalStackRankedList == null) return null;
            // Some priorities depend on the seeker that asks. When the sorter reports such a case,
            // the list is loaded again from its ratings.
            if (seeker != null && _sorter!.CalculateSpecialPriorities(seeker)) GenerateFinalPriorityList();
            // The chance is drawn only while named cells are left; if none of them can be hit, the
            // ranking decides.
            if (_finalSeekerMap != null && rack.RandomInt(100) <= SeekerPriorityMapPercent && GetSeekersMapTargetPiece(exclude) is { } wanted) return wanted;
            if (TakeRankedTarget(exclude, isVerticalSplitter, seeker) is { } target) return target;
            if (!isVerticalSplitter) return null;
            // The failed pass has emptied the list, also of cells skipped for not being drops, so
            // the board is ranked anew, without exclusions in the sort. The exclude list still
            // applies when a target is taken.
            _finalStackRankedList = null;
            isVerticalSplitter = forceSortWithExclusionList = false;
        }
    }

    public void RemoveRankedPiecesByColumn(Vector2 coord) => GetRanked()?.RemoveAll(cell => cell.Position.X == coord.X);

    public void RemoveRankedPiecesByRow(Vector2 coord) => GetRanked()?.RemoveAll(cell => cell.Position.Y == coord.Y);

    /// <summary>A target that was missed comes first again.</summary>
    public void PutFirst(RackCell cell) => GetRanked()?.PutFirst(cell);

    public bool IsValidTargetRackPiece(RackPiece? piece)
    {
        if (!rack.Exists() || piece is not { IsVisibleFruit: true, WasScored: false, ClaimedBySuperLevel: <= 0 } || piece.IsFlying) return false;
        // Frost overrules the kinds below: a frosted barrel is a target, a bare one isn't.
        if (piece.FrostCount > 0) return true;
        // A drop is worth a hit only with a divider underneath, or in a spread level while its
        // tile has no spread.
        if (piece.isPieceDrop)
            return piece.HasDividerUnderneathIt()
                || (rack.IsInSpreadLevel && !piece.HasSpreadOnTile());
        return !piece.isPieceBarrel && !piece.isPiecePaintFruit && !piece.isPieceSlingShotDragger && !piece.IsPieceRockBuster;
    }

    /// <summary>The first cell that the level names and that can be hit now. It is used up.</summary>
    public RackPiece? GetSeekersMapTargetPiece(List<RackPiece>? exclude)
    {
        if (_finalSeekerMap == null) return null;
        // Cells that can't be hit now are passed over but stay in the map for a later call.
        var index = _finalSeekerMap.FindIndex(coord => rack.GetPiece(coord) is { } piece && IsValidTargetRackPiece(piece) && exclude?.Contains(piece) != true);
        var target = index < 0 ? null : rack.GetPiece(_finalSeekerMap[index]);
        if (index >= 0) _finalSeekerMap.RemoveAt(index);
        if (_finalSeekerMap.Count == 0) _finalSeekerMap = null;
        return target;
    }

    private RackPiece? TakeRankedTarget(List<RackPiece>? exclude, bool isVerticalSplitter, RackPiece? seeker)
    {
        var onlyDrops = isVerticalSplitter && _sorter is { ContainsDropItem: true };
        // Take removes the cell, so one that is skipped here doesn't return until the list is
        // filled again.
        while (_finalStackRankedList!.Take() is { } cell)
        {
            if (_inTurnKilledCells.Contains(cell) || (onlyDrops && !SeekerRackCellSorter.IsDropPieceSortType(cell.SeekerSortType))) continue;
            if (cell.GetRackPiece() is not { } piece || exclude?.Contains(piece) == true || !IsValidTargetRackPiece(piece)) continue;
            // A boulder accepts only a seeker of its own colour; when no seeker is given, this
            // check is left out.
            if (seeker != null && piece is RackPieceBoulder boulder && boulder.BoulderColorIndex != seeker.FoodIndex) continue;
            // Blocks the cell for other ranked picks until BeginTurn clears the set.
            _inTurnKilledCells.Add(cell);
            return piece;
        }

        return null;
    }

    private RankedTargets? GetRanked()
    {
        if (_isOutOfDate) RefreshSortExclude(null);
        return _finalStackRankedList;
    }

    private void GenerateFinalPriorityList()
    {
        _targets.Begin(_sorter!.GetStackRankedCellList());
        _finalStackRankedList = _targets;
    }
}
