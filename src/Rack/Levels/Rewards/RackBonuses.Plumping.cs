namespace CoreRack;

/// <summary>Fruit that counts more than once.</summary>
public sealed partial class RackBonuses
{
    /// <summary>Made in this turn: at its end, when the others lose some of their value, these keep it.</summary>
    public readonly List<PlumperModifier> MultipliersAwardedThisTurn = [];

    /// <summary>Raises what a piece counts; false when it can't count more.</summary>
    public bool AwardMultiplier(RackPiece? piece, int increment, bool spray, bool isDragger, bool allowDecrementing)
    {
        if (piece == null || !piece.IsThere) return false;
        var plumper = piece.GetModifier<PlumperModifier>();
        if (plumper is { IsMax: true }) return false;
        if (plumper == null) piece.AddModifier(plumper = new PlumperModifier(piece));
        plumper.IncrementMultiplier(increment, isDragger);
        plumper.AllowDecrementing = allowDecrementing;
        if (!MultipliersAwardedThisTurn.Contains(plumper)) MultipliersAwardedThisTurn.Add(plumper);
        rack.Host.AddAchievement("numCropsPlump", 1, "Achievements");

        if (spray) rack.Plumpers.AddPlumper(piece, false);
        else piece.DisplayDirty = plumper.DisplayDirty = true;
        return true;
    }

    public bool isValidPlumpTarget(RackPiece? piece) =>
        piece != null && piece.IsValidPlumpPiece() && piece.IsVisibleFruit && piece.isPieceFruit && piece.GetModifier<PlumperModifier>() is not { IsMax: true };

    /// <summary>The pieces to plump: as large a share as asked for of those that goals still need, others for the rest.</summary>
    public List<RackPiece> GetPlumpTargets(int count, int goalFruitPercent)
    {
        if (count <= 0) return [];
        var goalColors = goalFruitPercent > 0 ? rack.CollectTargetFoodIndicies() : [];
        List<RackPiece> goalPieces = [], others = [];
        foreach (var piece in rack.PieceManager.RackPiecesList)
        {
            if (piece != null && isValidPlumpTarget(piece)) (goalColors.Contains(piece.FoodIndex) ? goalPieces : others).Add(piece);
        }

        rack.Shuffle(goalPieces);
        rack.Shuffle(others);
        var goalShare = Math.Clamp(goalFruitPercent * count / 100, 0, goalPieces.Count);
        return [.. goalPieces.Take(goalShare), .. others.Take(count - goalShare)];
    }

    /// <summary>Returns how many were plumped.</summary>
    public int AwardMultipliers(int count, int increment, int goalFruitPercent) =>
        GetPlumpTargets(count, goalFruitPercent).Count(piece => AwardMultiplier(piece, increment, true, false, true));

    /// <summary>Plumps everything that a goal still needs, and other fruit up to a least number.</summary>
    public void AwardMultiplierToAllValidFruits(int increment)
    {
        List<RackPiece> wanted = [], others = [];
        foreach (var piece in rack.PieceManager.RackPiecesList)
        {
            if (piece == null || !isValidPlumpTarget(piece)) continue;
            var isWanted = piece.RackTarget is { IsWinCondition: true, GoalComplete: false } || CoreRackSettings.CustomFeatureGoalTargetLogic(piece);
            (isWanted ? wanted : others).Add(piece);
        }

        int least = CoreRackSettings.GetSetting("Super_Plump_Minimum_Targets");
        rack.Shuffle(wanted);
        foreach (var piece in wanted) AwardMultiplier(piece, increment, true, false, true);
        if (least <= wanted.Count) return;
        rack.Shuffle(others);
        foreach (var piece in others.Take(least - wanted.Count)) AwardMultiplier(piece, increment, true, false, true);
    }

    public bool wasMultiplierAwardedThisTurn(PlumperModifier modifier) => MultipliersAwardedThisTurn.Contains(modifier);
    public void clearMultipliersAwardThisTurn() => MultipliersAwardedThisTurn.Clear();
}
