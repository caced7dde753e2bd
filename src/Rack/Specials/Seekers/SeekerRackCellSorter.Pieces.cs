using static CoreRack.RackWinLose;

namespace CoreRack;

/// <summary>What a piece is worth as a target.</summary>
public partial class SeekerRackCellSorter
{
    /// <summary>What plain fruit of each colour are worth in this ranking, and for which goal.</summary>
    private readonly (bool IsKnown, int Value, RackTarget? Goal)[] _plainFruit = new (bool, int, RackTarget?)[RackColorSet.MostColors];

    private readonly List<RackCell> _dropCells = [];
    private CellSet? _markedGround;

    private void RateCells()
    {
        Array.Clear(_plainFruit);
        _dropCells.Clear();
        var marked = FindMarkedGround();
        foreach (var cell in _stackRankedCellList)
        {
            if (cell.GetRackPiece() is not { } piece) continue;
            if (piece is { IsPlainFruit: true, ClaimedBySuperLevel: 0 } && marked?.Contains(cell.PositionIndex) != true)
            {
                SetCellSeekerPriority(cell, GetPlainPriority(piece));
                continue;
            }

            CalculateCellPriority(cell);
            if (piece.isPieceDrop) _dropCells.Add(cell);
        }
    }

    /// <summary>Most of a board is plain fruit, and those of one colour and goal are worth the same.</summary>
    private int GetPlainPriority(RackPiece fruit)
    {
        if ((uint)fruit.FoodIndex >= (uint)_plainFruit.Length) return GetPriority(fruit);
        ref var known = ref _plainFruit[fruit.FoodIndex];
        if (!known.IsKnown || known.Goal != fruit.RackTarget) known = (true, GetPriority(fruit), fruit.RackTarget);
        return known.Value;
    }

    /// <summary>Cells with mud or beside a rope; null on a board without any.</summary>
    private CellSet? FindMarkedGround()
    {
        var ropes = _rack.RackDef.Ropes is { IsEnabled: true } enabled ? enabled : null;
        if (_rack.RackModifiers.Count == 0 && ropes == null) return null;
        var marked = _markedGround ??= new CellSet(_rack.Dimension);
        marked.Clear();
        foreach (var coord in _rack.RackModifiers.Keys)
            if (_rack.GetMudLevel(coord) > 0) marked.Add(_rack._cellArray.GetIndexFromCoord(coord));
        ropes?.AddNeighbors(marked);
        return marked;
    }

    public int GetPriority(RackPiece? piece)
    {
        if (piece == null) return kLowestPriority;
        if (piece.ClaimedBySuperLevel != 0 || !piece.IsVisibleFruit || piece.RocketValue is not { } category) return kInvalidPriority;
        if (piece is RackPieceColorize colorize && colorize.CanSeekerTargetPiece())
            return GetPriority(piece.RackTarget is { Remaining: > 0 } ? SeekerSortType.Colorized : SeekerSortType.Collectable, kLowestPriority);

        var isUrgent = ReprioritizationActive;
        var rating = new RocketRating(_rack.WinLose, isUrgent, GetPriority(SeekerSortType.Lowest, kLowestPriority));
        var color = _rack.ColorSet.GetInfo(piece.FoodIndex);
        if (!HiddenRackRevealed && color is { IsCover: true }) rating.Improve(SeekerSortType.RevealClearPiece);
        if (piece.RackTarget is { IsLumaraTarget: true } && _rack.Host.Legends is { IsMeterFull: false }) rating.Improve(SeekerSortType.Wand);
        if (piece.GetModifier<PlumperModifier>() is { } plumper)
        {
            if (!HasCompletedWinTarget(piece)) rating.Improve(plumper.Multiplier > kPlumpedHighThreshold ? SeekerSortType.PlumpedHigh : SeekerSortType.PlumpedLow);
        }
        else if (color is { IsPlump: true } && _rack.HasIncompletePlumpTarget())
        {
            rating.Improve(SeekerSortType.Collectable);
        }

        rating.Improve(category);
        rating.IsForGoal = IsValidWinTarget(piece);
        piece.RateForGoals(ref rating);
        RateItsPlace(piece, ref rating);
        if (!rating.IsForGoal)
        {
            if (piece.HasSplitter) rating.Improve(SeekerSortType.SpecialSuper);
            return rating.Value;
        }

        rating.Improve(isUrgent ? SeekerSortType.CollectableLM : SeekerSortType.Collectable);
        if (piece.IsHazard() && !piece.isPieceHay)
        {
            var isLucky = _rack.RandomInt(100) < kCollectHazardRandomChance;
            if (isLucky || _isHazardAlwaysFirst) rating.Improve(SeekerSortType.CollectableHazard);
        }

        return rating.Value;
    }

    /// <summary>What lies on it, beside it and below it.</summary>
    private void RateItsPlace(RackPiece piece, ref RocketRating rating)
    {
        if (piece.IsJitterbug) rating.Serve(EndCondition.Bugs, SeekerSortType.HazardLevel1);
        if (piece.AdjacentToDivider())
        {
            rating.Improve(SeekerSortType.HazardLevel1);
            rating.IsForGoal |= rating.IsAskedFor(EndCondition.Rope);
        }

        if (_rack.GetMudLevel(piece.Position) > 0 && !piece.Has(PieceTraits.HidesMud))
        {
            rating.Improve(SeekerSortType.MudAnyLevel);
            rating.IsForGoal |= rating.IsAskedFor(EndCondition.Mud);
        }

        if (piece.FrostCount > 0 && !piece.IsJitterbug)
        {
            rating.Improve(SeekerSortType.HazardLevel1);
            rating.IsForGoal |= rating.IsAskedFor(EndCondition.Ice);
        }
    }
}
