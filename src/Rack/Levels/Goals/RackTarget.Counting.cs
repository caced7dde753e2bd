namespace CoreRack;

/// <summary>What the goal takes, and how far the player has come.</summary>
public sealed partial class RackTarget
{
    private const string FrogsClass = "frogs";
    private const string LegendAvatar = "legendtarget";
    private const string FlowBasedSprite = "DropFlowBased";
    private const string BoneHint = "Bone";

    private int _collectedCount;
    private int _refillCount;
    private bool _takesFrogs;

    public int CollectedCount => _collectedCount;

    /// <summary>What was collected since the goal last plumped fruit; only a goal with a meter counts it.</summary>
    public int RefillCount
    {
        get => _refillCount;
        set
        {
            if (RefillTotalAmount > 0) _refillCount = value;
        }
    }

    public int Remaining => Goal < 1 ? 0 : Math.Max(0, Goal - _collectedCount);
    public bool GoalComplete => _collectedCount >= Goal;

    /// <summary>The count that the display shows.</summary>
    public int Counter => _rackDef.Rack.Exists() && _rackDef.Rules.HudClampGoalCounts ? Math.Min(_collectedCount, Goal) : _collectedCount;

    /// <summary>The meter is full: fruit on the board is due to plump.</summary>
    public bool PlumpPending =>
        _rackDef.Rack.Exists() && !_rackDef.WinLose.IsOver && RefillTotalAmount > 0 && _refillCount >= RefillTotalAmount;

    /// <summary>So many have come; what is used up or counts elsewhere is taken off again.</summary>
    public void Collect(int count)
    {
        ShowCollecting();
        _collectedCount += count;
        RefillCount += count;
    }

    public void DisableDropTarget() => MinOnRack = MaxOnRack = 0;

    public bool CanReceiveFoodIndex(int foodIndex) => FoodIndex >= 0 && FoodIndex == foodIndex;

    public bool CanReceivePiece(RackPiece? piece)
    {
        if (piece == null || IsColorizeTarget && !piece.isPieceColorize) return false;
        if (piece.isPieceDrop) return piece.RackTarget == this;
        if (_takesFrogs) return piece.isPieceFrog;
        return CanReceiveFoodIndex(piece.FoodIndex) || ClassName.Length > 0 && ClassName == piece.ClassName;
    }

    public bool IsLegendTarget() => AvatarName.StartsWith(LegendAvatar, StringComparison.OrdinalIgnoreCase);

    public bool IsLegendTarget(string legendName) =>
        IsLegendTarget() && SpriteName.Length > 0 && SpriteName.Equals(legendName, StringComparison.OrdinalIgnoreCase);

    public bool IsFlowBasedTarget() => SpriteName.Equals(FlowBasedSprite, StringComparison.OrdinalIgnoreCase);

    public string GetID() => ClassName.Length > 0 ? ClassName : $"{FoodIndex}{(IsColorizeTarget ? "x" : "")}";

    /// <summary>Counts one turn; true each time the goal's interval is full.</summary>
    public bool IsMoveInvervalReady()
    {
        if (MoveIntervals < 1 || ++CurrentMoveInterval < MoveIntervals) return false;
        CurrentMoveInterval = 0;
        return true;
    }

    public bool ApplyEndOfCollapsePlump()
    {
        if (!PlumpPending) return false;
        var rack = _rackDef.Rack!;
        return rack.Bonuses.AwardMultipliers(rack.GetWaterPlumpCount(), rack.GetWaterPlumpIncrementAmount(), rack.RackDef.WaterPlumpPercentGoalFruit) > 0;
    }

    /// <summary>A meter that isn't full yet gives its share, and doesn't choose.</summary>
    public bool ApplyInteractPlump()
    {
        if (RefillTotalAmount < 1 || _refillCount < 1 || _refillCount >= RefillTotalAmount) return false;
        var (rack, share) = (_rackDef.Rack!, (float)_refillCount / RefillTotalAmount);
        return rack.Bonuses.AwardMultipliers(
            Math.Max(1, (int)(rack.GetWaterPlumpCount() * share)),
            Math.Max(1, (int)(rack.GetWaterPlumpIncrementAmount() * share)),
            -1) > 0;
    }

    public void Serialize(Dictionary<string, object?> dict)
    {
        dict["AvatarName"] = AvatarName;
        dict["KeyId"] = KeyId; // tells goals apart that look alike
        dict["FoodIndex"] = FoodIndex;
        dict["RefillCount"] = _refillCount;
        dict["CollectedCount"] = _collectedCount;
        dict["BalloonDropFoodID"] = BalloonDropFoodID;
        dict["BalloonDropMin"] = BalloonDropMin;
        dict["BalloonDropMax"] = BalloonDropMax;
        dict["BalloonDropNotif"] = BalloonDropNotif;
    }

    public void Deserialize(Dictionary<string, object?> dict)
    {
        AvatarName = GetText(dict, "AvatarName");
        FoodIndex = OrvaneUtil.GetOrDefault(dict, "FoodIndex", -1);
        _refillCount = OrvaneUtil.GetOrDefault(dict, "RefillCount", 0);
        _collectedCount = OrvaneUtil.GetOrDefault(dict, "CollectedCount", 0);
        BalloonDropFoodID = OrvaneUtil.GetOrDefault(dict, "BalloonDropFoodID", 0);
        BalloonDropMin = OrvaneUtil.GetOrDefault(dict, "BalloonDropMin", 0);
        BalloonDropMax = OrvaneUtil.GetOrDefault(dict, "BalloonDropMax", 0);
        BalloonDropNotif = GetText(dict, "BalloonDropNotif");
        ShowCollecting();
        if (RefillTotalAmount > 0) ApplyEndOfCollapsePlump();
    }

    private static string GetText(Dictionary<string, object?> dict, string key) =>
        dict.GetValueOrDefault(key) as string ?? throw new InvalidDataException($"The saved goal has no text under \"{key}\".");

    private void ShowCollecting() => _rackDef.Rack!.Host.Hud?.QueueTargetCollect(this);

    /// <summary>Takes the name of its colour; as many bones are to be found as the level hides.</summary>
    private void UseColors(RackDef rackDef)
    {
        var colors = rackDef.IsPanelLevel && PanelIndex < rackDef.PanelColorSets.Count ? rackDef.PanelColorSets[PanelIndex] : rackDef.ColorSet;
        HintName = colors.GetColorHintName(FoodIndex, "") ?? "";
        if (FoodIndex >= 0 && FoodIndex == colors.GetFoodIndex(BoneHint, false))
            Goal = rackDef.GetFeature<RackFeatureBones>()?.GetBoneCount(PanelIndex) ?? Goal;
    }
}
