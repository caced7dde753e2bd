using static CoreRack.RackWinLose;

namespace CoreRack;

/// <summary>
/// Ranks the cells of the board as targets. A cell's value is its place in the order of what is useful: each gets the
/// best place that it has earned, and the lowest value is the best target.
/// </summary>
public sealed partial class SeekerRackCellSorter(Rack rack)
{
    public const int kLowestPriority = 1000;

    /// <summary>Not a target.</summary>
    public const int kInvalidPriority = 1001;

    public const int kPlumpedHighThreshold = 3;
    public const int kCollectHazardRandomChance = 50;
    public const int kDropPieceLowRow = 3;

    /// <summary>After everything that the order lists.</summary>
    private const int UnlistedPriority = (int)SeekerSortType.Lowest;

    private readonly Rack _rack = rack;
    private readonly List<RackCell> _stackRankedCellList = [];
    private bool _isUrgent;
    private readonly int _fewMoves = CoreRackSettings.GetSetting("Rocket_Fix_Low_Turns_Reprioritization_Number");
    private readonly bool _isHazardAlwaysFirst = CoreRackSettings.SeekerFixBypassCoinFlip;
    private readonly int _fewMovesPercent = CoreRackSettings.GetSetting("Rocket_Fix_Low_Turns_Reprioritization_Percent");

    /// <summary>The last ranking found something to clear away under a thing to bring down.</summary>
    public bool ContainsDropItem { get; private set; }

    public bool SkipWizardMedallion { get; set; }

    /// <summary>What the board hid has come to light.</summary>
    public bool HiddenRackRevealed { get; set; }

    /// <summary>Few moves are left: goals go before everything else.</summary>
    public bool ReprioritizationActive
    {
        get
        {
            if (!_rack.Exists()) return false;
            return Math.Max(_fewMoves, _fewMovesPercent * _rack.WinLose.GetOriginalMaxMoves() / 100) >= _rack.WinLose.GetMovesRemaining();
        }
    }

    /// <summary>A move that sends seekers doesn't count yet for where they go.</summary>
    public void NoteMoves() => _isUrgent = ReprioritizationActive;

    /// <summary>In the order of the cells: who takes a target looks for the best one, since most rankings are out of date before all are taken.</summary>
    public List<RackCell> GetStackRankedCellList() => _stackRankedCellList;

    /// <summary>Ranks all cells anew. Those of the pieces to exclude keep their value, unless it comes from their piece.</summary>
    public void RefreshSort(List<RackPiece>? piecesToExclude) => UpdateCellsPriorityValues(piecesToExclude);

    private static bool Contains(List<RackPiece> pieces, Vector2 place)
    {
        foreach (var piece in pieces)
            if (piece.Position == place) return true;
        return false;
    }

    public void InvalidateCellsProrities()
    {
        foreach (var cell in _stackRankedCellList) SetCellSeekerPriority(cell, kInvalidPriority);
    }

    public static int Compare(RackCell? a, RackCell? b)
    {
        if (a == null || b == null) return a == b ? 0 : a == null ? -1 : 1;
        return a.SeekerPriorityValue.CompareTo(b.SeekerPriorityValue);
    }

    public static void SetCellSeekerPriority(RackCell cell, int value)
    {
        cell.SeekerPriorityValue = value;
        cell.SeekerSortType = CoreRackSettings.GetSeekerCategory(value);
    }

    /// <summary>The place of a category, if it is better than what there is.</summary>
    public static int GetPriority(SeekerSortType category, int currentValue)
    {
        var place = CoreRackSettings.GetSeekerPlace(category);
        return place >= 0 && place < currentValue ? place : currentValue;
    }

    public void CalculateCellPriority(RackCell cell)
    {
        if (cell.GetRackPiece() is { isPiecePath: false } piece) SetCellSeekerPriority(cell, GetPriority(piece));
    }

    public void UpdateCellsPriorityValues(List<RackPiece>? piecesToExclude)
    {
        RateCells(piecesToExclude);
        CalculatePathPriorityValues();
        CalculateBigMoverPriorityValues();
        ApplyDropItemPriorities();
        ApplyBonePriorities();
    }

    public bool IsAnIncompleteWinCondition(EndCondition condition) =>
        _rack.Exists() && _rack.WinLose.IsIncomplete(condition);

    public static bool HasCompletedWinTarget(RackPiece piece) => piece.RackTarget is { IsWinCondition: true, GoalComplete: true };

    public static bool IsValidWinTarget(RackPiece piece) =>
        piece.RackTarget is { IsWinCondition: true, GoalComplete: false } || CoreRackSettings.CustomFeatureGoalTargetLogic(piece);

    public bool SpreadLevelDisqualifyPiece(RackPiece piece) =>
        !piece.IsVisibleFruit
            || piece.isPieceClear
            || piece.Has(PieceTraits.KeepsSpreadOff)
            || piece.AdjacentToDivider()
            || piece.HasSpreadOnTile()
            || _rack.RackDef.ImmutableCells.Contains(piece.Position);

    public static bool IsDropPieceSortType(SeekerSortType type) => type is >= SeekerSortType.DropBelow1 and <= SeekerSortType.DropFlowBasedObstructor8;

    private static void Improve(RackCell cell, SeekerSortType category) => SetCellSeekerPriority(cell, GetPriority(category, cell.SeekerPriorityValue));
}
