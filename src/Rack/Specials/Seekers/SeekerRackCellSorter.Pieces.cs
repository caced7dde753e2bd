/*
 * Works out the value of a single piece from its kind, its goals and its surroundings. GetPriority
 * sorts out what can't be a target, then passes a RocketRating through a row of checks that can
 * only lower the value, so the best category wins. RateItsPlace adds mud, ropes, frost and bugs,
 * and whether a goal is served decides the last steps.
 */
using static CoreRack.RackWinLose;

namespace CoreRack;

/// <summary>What a piece is worth as a target.</summary>
public partial class SeekerRackCellSorter
{
    public int GetPriority(RackPiece? piece)
    {
        if (piece == null) return kLowestPriority;
        if (piece.ClaimedBySuperLevel != 0 || !piece.IsVisibleFruit || piece.RocketValue is not { } category) return kInvalidPriority;
        // These pieces get their value here and skip all the checks below.
        if (piece is RackPieceColorize colorize && colorize.CanSeekerTargetPiece())
            return GetPriority(piece.HasIncompleteRackTargetGoal ? SeekerSortType.Colorized : SeekerSortType.Collectable, kLowestPriority);

        var rating = new RocketRating(_rack.WinLose, _isUrgent, GetPriority(SeekerSortType.Lowest, kLowestPriority));
        var color = _rack.ColorSet.GetInfo(piece.FoodIndex);
        if (!HiddenRackRevealed && color is { IsCover: true }) rating.Improve(SeekerSortType.RevealClearPiece);
        if (piece.RackTarget is { IsLumaraTarget: true } && _rack.Host.Legends is { IsMeterFull: false }) rating.Improve(SeekerSortType.Wand);
        if (piece.GetModifier<PlumperModifier>() is { Multiplier: > 1 } plumper) // it goes when its number is written anew
        {
            // With the threshold at 3, a multiplier of 4 counts as high, while 2 and 3 count as
            // low.
            if (!HasCompletedWinTarget(piece))
                rating.Improve(plumper.Multiplier > kPlumpedHighThreshold ? SeekerSortType.PlumpedHigh : SeekerSortType.PlumpedLow);
        }
        else if (color is { IsPlump: true } && _rack.HasIncompletePlumpTarget())
        {
            rating.Improve(SeekerSortType.Collectable);
        }

        rating.Improve(category);
        // This assigns the flag, so it must come before RateForGoals and RateItsPlace, which can
        // add goals of their own.
        rating.IsForGoal = IsValidWinTarget(piece);
        piece.RateForGoals(ref rating);
        RateItsPlace(piece, ref rating);
        if (!rating.IsForGoal)
        {
            if (piece.HasSplitter) rating.Improve(SeekerSortType.SpecialSuper);
            return rating.Value;
        }

        rating.Improve(_isUrgent ? SeekerSortType.CollectableLM : SeekerSortType.Collectable);
        if (piece.IsHazard() && !piece.isPieceHay)
        {
            // The number is drawn even when hazards always come first, so the setting doesn't
            // change how many draws are made. Rating the same hazard twice can give two results.
            var isLucky = _rack.RandomInt(100) < kCollectHazardRandomChance;
            if (isLucky || _isHazardAlwaysFirst) rating.Improve(SeekerSortType.CollectableHazard);
        }

        return rating.Value;
    }

    /// <summary>What lies on it, beside it and below it.</summary>
    private void RateItsPlace(RackPiece piece, ref RocketRating rating)
    {
        // Serve does nothing once the bug goal is met. The checks below improve the value in any
        // case, and their goals only decide the flag.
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
