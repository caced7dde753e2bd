namespace CoreRack;

/// <summary>The level's goals: which of them a piece counts for, what is still wanted, and the points on the way.</summary>
public partial class Rack
{
    /// <summary>-1 until somebody has asked.</summary>
    private int _startingStars = -1;

    public RackTarget? GetTargetAtPieceCoord(Vector2 coord)
    {
        if (RackDef == null) return null;
        if (!RackDef.IsPanelLevel) return FindIn(Targets);
        foreach (var panel in PanelTargets ?? [])
            if (FindIn(panel) is { } found) return found;
        return null;

        RackTarget? FindIn(List<RackTarget>? targets)
        {
            foreach (var target in targets ?? [])
                if (target.Pieces.Contains(coord)) return target;
            return null;
        }
    }

    public RackTarget? GetTarget(string className, List<RackTarget>? targets = null) => (targets ?? Targets)?.Find(target => target.ClassName == className);

    public RackTarget? GetTargetByName(string name) => FindTarget(target => target.Name == name);

    public RackTarget? GetPlumpTarget()
    {
        var targets = Targets;
        if (targets == null) return null;
        for (var i = 0; i < targets.Count; i++)
            if (targets[i].Name == "Plump") return targets[i];
        return null;
    }

    public int GetPlumpFoodIndex() => GetPlumpTarget()?.FoodIndex ?? -1;

    public RackTarget? HintFindTarget(int foodIndex) =>
        FindTarget(target => target.FoodIndex != -1 && target.FoodIndex == foodIndex && target.CollectMethod != RackTarget.CollectType.None);

    /// <summary>What has been collected for the goals that win the level; clamped, nothing beyond a goal counts.</summary>
    public int GetCollectedCount(bool clamped)
    {
        var sum = 0;
        foreach (var target in Targets ?? [])
            if (target.IsWinCondition && (target.Goal >= 1 || target.RefillTotalAmount >= 1))
                sum += clamped ? Math.Min(target.CollectedCount, target.Goal) : target.CollectedCount;
        return sum;
    }

    public RackTarget? FindTargetForFoodIndex(int foodIndex)
    {
        foreach (var target in Targets ?? [])
            if (target.FoodIndex == foodIndex) return target;
        return null;
    }

    /// <summary>The goal for which a removed piece counts.</summary>
    public RackTarget? FindTargetForScoring(RackPiece? piece)
    {
        if (piece == null) return null;
        if (piece.isPieceFrog && piece.RackTarget != null) return piece.RackTarget;
        if (piece.isPieceColorize) return FindColorizeTarget(piece.FoodIndex) ?? piece.RackTarget;
        var targets = Targets;
        for (var i = 0; i < targets?.Count; i++)
        {
            var target = targets[i];
            if (target.CollectMethod == RackTarget.CollectType.None || !target.CanReceivePiece(piece)) continue;
            if (target.CollectMethod == RackTarget.CollectType.FlyTo) return target;
            if (Selection.Points is { } selected && target.Pieces.Exists(selected.Contains)) return target;
        }

        return null;
    }

    private RackTarget? FindColorizeTarget(int foodIndex) =>
        FindTarget(target => target.IsColorizeTarget && (target.FoodIndex == foodIndex || ColorSet.GetPieceIDOverride(target.FoodIndex) == "colorize"));

    /// <summary>The first goal that can take the piece, whatever is selected.</summary>
    public RackTarget? FindValidPlumperTarget(RackPiece piece) =>
        FindTarget(target => target.CollectMethod != RackTarget.CollectType.None && target.CanReceivePiece(piece));

    public bool HasIncompletePlumpTarget()
    {
        var excluded = ColorSet.GetExcludeIndicies();
        return FindTarget(target => target.Remaining != 0 && !excluded.Contains(target.FoodIndex)) != null;
    }

    /// <summary>The colours that are still wanted, each as often as goals want it.</summary>
    public List<int> CollectTargetFoodIndicies()
    {
        var colors = new List<int>();
        foreach (var target in Targets ?? [])
            if (target.Remaining > 0 && target.FoodIndex >= 0 && !target.IsColorizeTarget)
                colors.Add(target.FoodIndex);
        return colors;
    }

    /// <summary>Shows points that wait in the score's subtotal, and banks them.</summary>
    public void ScorePieces(Vector2 coord, int score, RackSelection.SelectionType type, float delay, int foodIndex)
    {
        if (IsInVersusLevel && Tiles.CurrTurn != RackTile.Owner.Yours)
        {
            _score.SubTotal = 0;
            return;
        }

        if (score <= 0 || !DisplayScore) return;
        if (RackDef.Kind.ShowsPoints) RackActionShowScore.QueueAction(this, null, type, coord, score, delay, foodIndex);
        _score.Total();
        Notifications.RaisePointsChanged(_score.Points, true);
    }

    public int GetWaterPlumpCount()
    {
        var range = RackDef.WaterPlumpCountMax - RackDef.WaterPlumpCountMin + 1;
        return range < 2 ? RackDef.WaterPlumpCountMax : RackDef.WaterPlumpCountMin + RandomInt(range);
    }

    public int GetWaterPlumpIncrementAmount() =>
        RackDef.WaterPlumpIncrementAmountMin + RandomInt(RackDef.WaterPlumpIncrementAmountMax - RackDef.WaterPlumpIncrementAmountMin + 1);

    public void SetStarsForWin(int stars) => _score.SetStarsForWin(stars);
    public void SetPointsForOneStar() => _score.SetPointsForOneStar();

    /// <summary>With the fraction that the next one has come.</summary>
    public float StarsFor(int points) => Math.Clamp(_score.CalculateStarsForPoints(points), 0, 3);

    public void SetAndLockTotalPoints(int points) => _score.SetAndLockTotalPoints(points);

    /// <summary>The whole stars that the player held on this level when it began.</summary>
    public int StartingStars()
    {
        if (_startingStars >= 0) return _startingStars;
        if (Host.GetLevelStars(RackDef.LevelName) is not { } stars) return 0;
        return _startingStars = (int)stars;
    }

    /// <summary>Sugar is there to be found only until the level has its first star.</summary>
    public bool IsSugarLevel() => RackDef is { IsSugarLevel: true } && StartingStars() == 0;

    /// <summary>In percent, for a new piece anywhere.</summary>
    public int SugarChance() => IsSugarLevel() ? CoreRackSettings.SugarChance : 0;

    public int SugarChance(Vector2 coord)
    {
        if (RackDef?.GetFeature<RackFeatureSugar>() is not { } sugar) return 0;
        return IsSugarLevel() && sugar.Painted(coord) ? 100 : SugarChance();
    }

    private RackTarget? FindTarget(Predicate<RackTarget> fits) => Targets?.Find(fits);
}
