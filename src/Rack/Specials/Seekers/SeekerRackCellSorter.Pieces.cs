using static CoreRack.RackWinLose;

namespace CoreRack;

/// <summary>What a piece is worth as a target.</summary>
public partial class SeekerRackCellSorter
{
    private const string kRainbowPlumpName = "Plump";
    private const string kHiddenRackRevealedItemName = "Clear";

    public int GetPriority(RackPiece? piece)
    {
        if (piece == null) return kLowestPriority;
        if (IsNoTarget(piece)) return kInvalidPriority;
        if (piece is RackPieceColorize colorize && colorize.CanSeekerTargetPiece())
            return GetPriority(piece.RackTarget is { Remaining: > 0 } ? SeekerSortType.Colorized : SeekerSortType.Collectable, kLowestPriority);

        var value = GetPriority(SeekerSortType.Lowest, kLowestPriority);
        var colorName = _rack.ColorSet.GetColorHintName(piece.FoodIndex) ?? "";
        if (!HiddenRackRevealed && colorName.Contains(kHiddenRackRevealedItemName, StringComparison.Ordinal)) Improve(SeekerSortType.RevealClearPiece);
        if (piece.RackTarget is { IsLumaraTarget: true } && _rack.Host.Legends is { IsMeterFull: false }) Improve(SeekerSortType.Wand);
        if (piece.GetModifier<PlumperModifier>() is { } plumper)
        {
            if (!HasCompletedWinTarget(piece)) Improve(plumper.Multiplier > kPlumpedHighThreshold ? SeekerSortType.PlumpedHigh : SeekerSortType.PlumpedLow);
        }
        else if (colorName.Contains(kRainbowPlumpName, StringComparison.Ordinal) && _rack.HasIncompletePlumpTarget())
        {
            Improve(SeekerSortType.Collectable);
        }

        Improve(GetKindCategory(piece));
        var isForGoal = IsValidWinTarget(piece);
        ApplyGoals(piece, ref value, ref isForGoal);
        if (!isForGoal)
        {
            if (piece.HasSplitter) Improve(SeekerSortType.SpecialSuper);
            return value;
        }

        Improve(ReprioritizationActive ? SeekerSortType.CollectableLM : SeekerSortType.Collectable);
        if (piece.IsHazard() && !piece.isPieceHay)
        {
            var isLucky = _rack.RandomInt(100) < kCollectHazardRandomChance;
            if (isLucky || CoreRackSettings.SeekerFixBypassCoinFlip) Improve(SeekerSortType.CollectableHazard);
        }

        return value;

        void Improve(SeekerSortType category) => value = GetPriority(category, value);
    }

    private static bool IsNoTarget(RackPiece piece) =>
        piece.ClaimedBySuperLevel != 0 || !piece.IsVisibleFruit
        || (piece.isPieceDrop && !piece.HasDividerUnderneathIt())
        || piece.isPieceDragger || piece.isPieceSMBoost || piece.isPieceBoulder || piece.isPieceBigMover || piece.isPieceTwister || piece.isPiecePath
        || piece.isRackPieceElectricPost || piece.isPieceSlingShotDragger
        || piece is RackPieceTorch { FrostCount: 0 } or RackPieceRainbowSwirl { isMaster: false } or RackPieceGrowCrop { TriggeredThisCollapse: true };

    private SeekerSortType GetKindCategory(RackPiece piece) => piece switch
    {
        RackPieceAdjacentRock or RackPieceGrowCrop or RackPiecePot => SeekerSortType.HazardLevel1,
        RackPieceMineRock => SeekerSortType.Mining,
        RackPieceMineReward => SeekerSortType.NA,
        RackPieceRock => SeekerSortType.Rock,
        RackPieceSludge => SeekerSortType.HazardLevel9,
        RackPieceBlocker => SeekerSortType.Blocker,
        RackPieceEnergy or RackPieceMail => SeekerSortType.NA,
        RackPieceHay => SeekerSortType.Hay,
        RackPieceRainbow => SeekerSortType.Collectable,
        RackPieceBomb => SeekerSortType.NA,
        RackPieceSeeker or RackPiecePrizedFruit or RackPiecePaintFruit => SeekerSortType.SpecialSuper,
        RackPieceFrog => piece.Position.Y == _rack.GetTopRow((int)piece.Position.X) ? SeekerSortType.FrogPieceTopRow : SeekerSortType.Lowest,
        RackPieceStompel => IsAnIncompleteWinCondition(EndCondition.Stompels) ? SeekerSortType.HazardLevel2 : SeekerSortType.HazardLevel1,
        RackPieceCurtain => SeekerSortType.CurtainReveal,
        RackPieceWhirlpool => SeekerSortType.Whirlpool,
        RackPieceRainbowSwirl { isMaster: true } => SeekerSortType.HazardLevel1 + (piece.Level - 1),
        _ => SeekerSortType.NA,
    };

    /// <summary>What it counts for among the goals that aren't met yet.</summary>
    private void ApplyGoals(RackPiece piece, ref int value, ref bool isForGoal)
    {
        var collectable = ReprioritizationActive ? SeekerSortType.CollectableLM : SeekerSortType.CollectableHazard;
        if (piece.isPieceRockAdjacent) Serve(EndCondition.Rocks, SeekerSortType.HazardLevel1, ref value, ref isForGoal);
        if (piece.IsJitterbug) Serve(EndCondition.Bugs, SeekerSortType.HazardLevel1, ref value, ref isForGoal);
        if (piece.isPieceMiningReward)
        {
            value = GetPriority(SeekerSortType.HazardLevel1, value);
            if (IsAnIncompleteWinCondition(EndCondition.Mining)) value = GetPriority(collectable, value);
        }

        if (piece.isPieceRover) Serve(EndCondition.Rovers, SeekerSortType.HazardLevel1, ref value, ref isForGoal);
        if (piece.isPieceFrog) Serve(EndCondition.Frogs, CoreRackSettings.FrogCollectGoalPriority, ref value, ref isForGoal);
        if (piece.IsPieceMaker && IsAnIncompleteWinCondition(EndCondition.Maker)) value = GetPriority(collectable, value);
        if (piece is RackPieceRainbowSwirl swirl && swirl.CanSeekerTargetPiece()) Serve(EndCondition.RainbowSwirls, SeekerSortType.RainbowSwirls, ref value, ref isForGoal);
        if (piece.AdjacentToDivider())
        {
            value = GetPriority(SeekerSortType.HazardLevel1, value);
            isForGoal |= IsAnIncompleteWinCondition(EndCondition.Rope);
        }

        if (_rack.RackView.GetMudLevel((int)piece.Position.X, (int)piece.Position.Y) > 0 && !HidesMud(piece))
        {
            value = GetPriority(SeekerSortType.MudAnyLevel, value);
            isForGoal |= IsAnIncompleteWinCondition(EndCondition.Mud);
        }

        if (piece.FrostCount > 0 && !piece.IsJitterbug)
        {
            value = GetPriority(SeekerSortType.HazardLevel1, value);
            isForGoal |= IsAnIncompleteWinCondition(EndCondition.Ice);
        }
    }

    private void Serve(EndCondition goal, SeekerSortType category, ref int value, ref bool isForGoal)
    {
        if (!IsAnIncompleteWinCondition(goal)) return;
        value = GetPriority(category, value);
        isForGoal = true;
    }

    private static bool HidesMud(RackPiece piece) =>
        piece.isPieceBoulder || (CoreRackSettings.RocketsIgnoreHiddenMud && (piece.isPieceCurtain || piece.IsPieceRainbowSwirl));
}
