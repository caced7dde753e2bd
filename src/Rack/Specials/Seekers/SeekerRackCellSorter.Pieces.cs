using static CoreRack.RackWinLose;

namespace CoreRack;

/// <summary>What a piece is worth as a target.</summary>
public partial class SeekerRackCellSorter
{
    private const string kRainbowPlumpName = "Plump";
    private const string kHiddenRackRevealedItemName = "Clear";

    /// <summary>What plain fruit of each colour are worth in this ranking, and for which goal.</summary>
    private readonly (RackTarget? Goal, int? Value)[] _plainFruit = new (RackTarget?, int?)[RackColorSet.MostColors];

    private readonly List<RackCell> _dropCells = [];

    private void RateCells()
    {
        Array.Clear(_plainFruit);
        _dropCells.Clear();
        var isGroundBare = _rack.RackModifiers.Count == 0 && _rack.RackDef.Ropes is not { IsEnabled: true };
        foreach (var cell in _stackRankedCellList)
        {
            if (cell.GetRackPiece() is not { } piece) continue;
            if (piece is { IsPlainFruit: true, ClaimedBySuperLevel: 0 } && (isGroundBare || LiesOnBareGround(piece)))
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
        if (known.Value is { } value && known.Goal == fruit.RackTarget) return value;
        value = GetPriority(fruit);
        known = (fruit.RackTarget, value);
        return value;
    }

    private bool LiesOnBareGround(RackPiece piece) => _rack.GetMudLevel(piece.Position) <= 0 && !piece.AdjacentToDivider();

    public int GetPriority(RackPiece? piece)
    {
        if (piece == null) return kLowestPriority;
        if (piece.ClaimedBySuperLevel != 0 || !piece.IsVisibleFruit || piece.RocketValue is not { } category) return kInvalidPriority;
        if (piece is RackPieceColorize colorize && colorize.CanSeekerTargetPiece())
            return GetPriority(piece.RackTarget is { Remaining: > 0 } ? SeekerSortType.Colorized : SeekerSortType.Collectable, kLowestPriority);

        var isUrgent = ReprioritizationActive;
        var rating = new RocketRating(_rack.WinLose, isUrgent, GetPriority(SeekerSortType.Lowest, kLowestPriority));
        var colorName = _rack.ColorSet.GetColorHintName(piece.FoodIndex) ?? "";
        if (!HiddenRackRevealed && colorName.Contains(kHiddenRackRevealedItemName, StringComparison.Ordinal)) rating.Improve(SeekerSortType.RevealClearPiece);
        if (piece.RackTarget is { IsLumaraTarget: true } && _rack.Host.Legends is { IsMeterFull: false }) rating.Improve(SeekerSortType.Wand);
        if (piece.GetModifier<PlumperModifier>() is { } plumper)
        {
            if (!HasCompletedWinTarget(piece)) rating.Improve(plumper.Multiplier > kPlumpedHighThreshold ? SeekerSortType.PlumpedHigh : SeekerSortType.PlumpedLow);
        }
        else if (colorName.Contains(kRainbowPlumpName, StringComparison.Ordinal) && _rack.HasIncompletePlumpTarget())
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
            if (isLucky || CoreRackSettings.SeekerFixBypassCoinFlip) rating.Improve(SeekerSortType.CollectableHazard);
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
