/*
 * Adjusts the values of cells for reasons that lie in the level and not just in the piece: paths,
 * blocked movers, things to bring down, bones, boulders, flags and spread.
 * UpdateCellsPriorityValues runs the path, mover, drop and bone steps in that order once RateCells
 * has set the first values and filled _dropCells. CalculateSpecialPriorities then adapts the
 * ranking to one seeker. Some steps only improve a value, while others overwrite it, so their
 * order matters.
 */
using static CoreRack.RackWinLose;

namespace CoreRack;

/// <summary>What makes a cell a good target whatever stands there: ways that must be cleared, and bones below.</summary>
public partial class SeekerRackCellSorter
{
    private const int MostPathCells = 6;
    /// <summary>
    /// Matches the eight numbered drop categories in a row; GetDropCategory caps its place with it.
    /// </summary>
    private const int MostDropCells = 8;

    /// <summary>The cells that would bring the level's path nearer to its end.</summary>
    public void CalculatePathPriorityValues()
    {
        if (!_rack.UpdatePathTiles || _rack.RackDef.GetFeature<RackFeaturePaths>() is not { ShortestPath: { Count: > 0 } shortest } paths) return;
        if (paths.StartToEndMappingBins is not { } ends || _rack.RackDef.CurrentPanel >= ends.Count) return;
        if (ends[_rack.RackDef.CurrentPanel] is not { First: { Position: var start }, Second: { Position: var end } }) return;
        // A copy, so that the neighbours of the path's last cell can be added without changing the
        // stored path.
        var candidates = new List<Vector2>(shortest);
        foreach (var offset in CoreRackUtilityLibrary.NSEWOffsets)
        {
            var coord = shortest[^1] + offset;
            if (!candidates.Contains(coord) && _rack.GetCell(coord) != null && _rack.GetPiece(coord) is { isPieceBoulder: false }) candidates.Add(coord);
        }

        // When no update is asked for, the stored path is used as it is.
        var way = shortest;
        if (paths.ShouldUpdatePaths)
        {
            CoreRackUtilityLibrary.GeneratePathToLowestWeight(_rack, candidates, out way, start, end, false);
            paths.ShortestPath = way;
            paths.LastPathCalulationTime = RackDataObject.Time.time;
        }

        var paved = _rack.Tiles.GetPathTileCoordsList();
        // Taken from the path as it was before the update, even if a new one has just been stored.
        var last = shortest[^1];
        var found = 0;
        foreach (var coord in way)
        {
            // The two ends, the old path's last cell and cells already paved need no clearing, so
            // they use up no place.
            if (coord == start || coord == end || coord == last || paved.Contains(coord) || _rack.GetCell(coord) is not { } cell) continue;
            var current = cell.GetRackPiece() is { } piece ? GetPriority(piece) : cell.SeekerPriorityValue;
            var improved = GetPriority(SeekerSortType.Path1 + found, current);
            // Without the first test a cell that isn't a target would become one, since any listed
            // place is below 1001.
            if (current == kInvalidPriority || improved == current) continue;
            SetCellSeekerPriority(cell, improved);
            // Counts improved cells only: if the first two cells of the way gain nothing, the
            // third still gets Path1. The sixth improved cell ends the search.
            if (++found == MostPathCells) return;
        }
    }

    /// <summary>What blocks a big mover that can't go on.</summary>
    public bool CalculateBigMoverPriorityValues()
    {
        if (_rack.RackDef.GetFeature<RackFeatureBigMover>() is not { IsEnabled: true } feature) return false;
        // Only a mover that is unfinished, hasn't moved and can't move has something in its way.
        if (feature.GetCurrentPanelMover() is not { finishedMoving: false, didMove: false, canMove: false } mover) return false;
        var hasChanged = false;
        foreach (var coord in mover.GetNextLocations())
        {
            if (_rack.GetCell(coord) is not { } cell || cell.IsFallThroughOrOOB()) continue;
            if (cell.GetRackPiece() is not { WasTriggered: false } piece || GetPriority(piece) == kInvalidPriority) continue;
            var place = GetPriority(SeekerSortType.BigMover, kLowestPriority);
            // Hazards go one ahead: with a place of 12 they get 11. Value and category are written
            // directly, because SetCellSeekerPriority would look up the category from 11 and find
            // another one. A better value from before is overwritten.
            cell.SeekerPriorityValue = piece.IsHazard() ? place - 1 : place;
            cell.SeekerSortType = SeekerSortType.BigMover;
            hasChanged = true;
        }

        return hasChanged;
    }

    /// <summary>The cells below things that are to be brought down.</summary>
    public void ApplyDropItemPriorities()
    {
        ContainsDropItem = false;
        if (!_rack.Exists()) return;
        // The links are brought up to date before the walk below follows them through _out.
        _rack.CascadeManager.UpdateLinks();
        var followsFlow = _rack.RackDef.GetFeature<RackFeatureDynamicGravity>() is { IsEnabled: true };
        foreach (var dropCell in _dropCells)
        {
            if (dropCell.GetRackPiece() is not { } drop || IsDropOfNoUse(drop)) continue;
            var count = 0;
            // Follows the flow away from the drop and ends at the first cell without a piece or
            // with one that can't make way.
            for (var cell = dropCell._out; cell?.GetRackPiece() is { } piece && CanMakeWay(piece); cell = cell._out)
            {
                Improve(cell, GetDropCategory(drop, count, followsFlow));
                // Read after the improvement, so a cell that keeps a better value of another kind
                // doesn't set the flag.
                ContainsDropItem |= IsDropPieceSortType(cell.SeekerSortType);
                if (++count >= _stackRankedCellList.Count) break; // the flow may lead round in a ring
            }
        }
    }

    /// <summary>
    /// Runs last in a ranking and only improves, so a cell with a better value keeps it.
    /// </summary>
    public void ApplyBonePriorities()
    {
        if (_rack.RackDef.GetFeature<RackFeatureBones>() is not { IsEnabled: true } bones) return;
        foreach (var piece in bones.GetSeekerTargets())
            if (_rack.GetCell(piece.Position) is { } cell) Improve(cell, SeekerSortType.Bone);
    }

    /// <summary>Some targets matter only to certain seekers. True when the ranking has changed for this one.</summary>
    public bool CalculateSpecialPriorities(RackPiece seeker)
    {
        // The row ends at the first method that reports a change: with a visible boulder on the
        // board, flags and movers aren't looked at here. Spread is checked apart from that.
        var hasChanged = CalculateBoulderPriorityValues(seeker.FoodIndex) || CalculateFlagPriorityValues() || CalculateBigMoverPriorityValues();
        if (seeker.HasSpreadOnTile() || seeker.TileShouldSpread()) hasChanged |= CalculateSpreadPriorityValues();
        return hasChanged;
    }

    /// <summary>A boulder is a target only for a seeker of its colour.</summary>
    public bool CalculateBoulderPriorityValues(int seekerColor)
    {
        if (_rack.RackDef.GetFeature<RackFeatureBoulders>() is not { IsEnabled: true } feature) return false;
        var category = feature.IsAnIncompleteWinCondition && ReprioritizationActive ? SeekerSortType.BoulderIncompleWinCondition : SeekerSortType.Boulder;
        var hasChanged = false;
        foreach (var piece in _rack.PieceManager.RackPiecesList)
        {
            if (piece is not RackPieceBoulder { IsVisibleFruit: true } boulder || _rack.GetCell(boulder.Position) is not { } cell) continue;
            var isTarget = boulder.BoulderColorIndex == seekerColor && !boulder.IsCleared;
            // Boulders of another colour, or cleared ones, are taken out of the ranking, whatever
            // value their cell had. The result is true for these too, since it tells that cells
            // were written.
            SetCellSeekerPriority(cell, isTarget ? GetPriority(category, UnlistedPriority) : kInvalidPriority);
            hasChanged = true;
        }

        return hasChanged;
    }

    /// <summary>Flags come after everything that is listed.</summary>
    public bool CalculateFlagPriorityValues()
    {
        if (_rack.RackDef.GetFeature<RackFeatureFlags>() is not { IsEnabled: true }) return false;
        var hasChanged = false;
        foreach (var piece in _rack.PieceManager.RackPiecesList)
        {
            if (piece is not RackPieceFlag || _rack.GetCell(piece.Position) is not { } cell) continue;
            // The flag's place in the order is used if it is listed ahead of UnlistedPriority,
            // which otherwise stands in.
            SetCellSeekerPriority(cell, GetPriority(SeekerSortType.Flag, UnlistedPriority));
            hasChanged = true;
        }

        return hasChanged;
    }

    /// <summary>
    /// True means that fitting cells were found, even if they all kept a better value.
    /// </summary>
    public bool CalculateSpreadPriorityValues()
    {
        if (!IsAnIncompleteWinCondition(EndCondition.Spread) || _rack.CurrentPanel is not { } panel) return false;
        var category = CoreRackSettings.SeekerFixNewSpreadApproach ? SeekerSortType.CollectableHazard : SeekerSortType.Spread;
        var hasChanged = false;
        foreach (var piece in panel)
        {
            if (piece == null || SpreadLevelDisqualifyPiece(piece) || _rack.GetCell(piece.Position) is not { } cell) continue;
            Improve(cell, category);
            hasChanged = true;
        }

        return hasChanged;
    }

    private bool IsDropOfNoUse(RackPiece drop) => SkipWizardMedallion && drop is RackPieceDropMedallion { IsWizard: true };

    private static bool CanMakeWay(RackPiece piece) =>
        piece.IsVisibleFruit && (piece.isPieceFruit || piece.IsHazard()) && !piece.Has(PieceTraits.KeepsDropsUp);

    /// <summary>
    /// Chooses by the drop's own height, not by that of the cell to clear. With the bottom row at
    /// 0, a drop in row 0 or 1 counts as bottom row, one in row 2 or 3 as low row, and from row 4
    /// on the distance below it decides: the third cell gets DropBelow1 + 2, and the eighth and
    /// later ones share DropBelow1 + 7. Where gravity follows the flow, height is left out and
    /// distance alone counts.
    /// </summary>
    private SeekerSortType GetDropCategory(RackPiece drop, int place, bool followsFlow)
    {
        place = Math.Min(place, MostDropCells - 1);
        if (followsFlow) return SeekerSortType.DropFlowBasedObstructor1 + place;
        var height = drop.Position.Y - _rack.RackVisibleBottomRowIndex;
        if (height <= 1) return drop.isPieceDropMedallion ? SeekerSortType.DropLegendBottomRow : SeekerSortType.DropPieceBottomRow;
        if (height <= kDropPieceLowRow) return drop.isPieceDropMedallion ? SeekerSortType.DropLegendLowRow : SeekerSortType.DropPieceLowRow;
        return SeekerSortType.DropBelow1 + place;
    }
}
