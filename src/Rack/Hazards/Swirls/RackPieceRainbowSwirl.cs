using System.Collections;

namespace CoreRack;

/// <summary>
/// A bed of a group of flowers. The flower itself stands in one of them, the master, and gets a petal in the colour of
/// whatever is cleared beside it.
/// </summary>
public sealed class RackPieceRainbowSwirl : RackPiece
{
    public enum PieceScaleType
    {
        SHRINK = 0,
        APPEAR = 1,
    }

    public const string ID = "rainbowswirls";
    public const int MostLives = 4;

    private const float PetalTime = 1;

    /// <summary>The letters of the colours that a petal can have.</summary>
    private const string Colors = "rgvbyo";

    private static Template? _template;

    public int rainbowGroupId;

    /// <summary>Its place in the group, from 1.</summary>
    public int step;

    public bool isMaster;

    /// <summary>A great blow counts once in a turn, however much it clears beside the flower.</summary>
    private bool blockTriggers;

    /// <summary>The colour of the petal that it got last.</summary>
    public int NewestPetal { get; private set; }

    /// <summary>Nothing is seen any more of the bed in which it stood.</summary>
    public bool HasLeftBed { get; private set; }

    public override SplitterModifier? WasHitBySplitter { get; set; }

    /// <summary>The level is the number of petals that it still wants.</summary>
    public static RackPieceRainbowSwirl CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        var swirl = new RackPieceRainbowSwirl { _rack = rack };
        swirl.Init(x, y, target);
        swirl.Level = level;
        return swirl;
    }

    public override HitBy HitBy => HitBy.Paint | HitBy.Specials | (isMaster ? HitBy.Helpers : 0);

    public override PieceTraits Traits =>
        PieceTraits.BlocksPaths | PieceTraits.KeepsDropsUp | PieceTraits.KeepsSpreadOff | (CoreRackSettings.RocketsIgnoreHiddenMud ? PieceTraits.HidesMud : 0);

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => isMaster ? SeekerRackCellSorter.SeekerSortType.HazardLevel1 + (Level - 1) : null;

    public override void RateForGoals(ref RocketRating rating)
    {
        if (CanSeekerTargetPiece()) rating.Serve(RackWinLose.EndCondition.RainbowSwirls, SeekerRackCellSorter.SeekerSortType.RainbowSwirls);
    }

    public override string GetID() => ID;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = ID;
        FoodIndex = -1;
        _isCascadable = false;
        IsPopAdjacentTriggerEnabled = true;
        Feature = _rack.RackDef.GetFeature<RackFeatureRainbowSwirl>();
        LoadLook("RainbowSwirls", ref _template);
    }

    public override void Serialize(Dictionary<string, object?> dict)
    {
        base.Serialize(dict);
        (dict["rainbowGroupId"], dict["step"], dict["isMaster"]) = (rainbowGroupId, step, isMaster);
    }

    public override void Deserialize(Dictionary<string, object?> dict)
    {
        rainbowGroupId = OrvaneUtil.GetOrDefault(dict, "rainbowGroupId", rainbowGroupId);
        step = OrvaneUtil.GetOrDefault(dict, "step", step);
        isMaster = OrvaneUtil.GetOrDefault(dict, "isMaster", isMaster);
        base.Deserialize(dict);
    }

    public override bool IsSwappable() => false;

    public override bool IsMatchable() => isMaster && base.IsMatchable();

    public override bool IsValidPlumpPiece() => false;

    public override bool IsHazard() => true;

    public override bool IsDraggable() => false;

    public bool CanSeekerTargetPiece() => isMaster && Level > 0;

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        if (!CanSeekerTargetPiece() || blockTriggers) return;
        if (neighborPieceTriggered is { ClaimedBySuperLevel: > 0 } or { WasPaintTriggered: true } or { WasBarrelTriggered: true } or RackPieceMaker
            or { isPieceHay: true })
            return;
        AddColorPetal(neighborPieceTriggered.FoodIndex, parentAction);
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (!CanSeekerTargetPiece() || blockTriggers || WasSeekerTriggered) return;
        var color = ExplosionTriggerPiece is { } bomb ? bomb.FoodIndex
            : WasSplitterTriggered && WasHitBySplitter?.RackPieceParent is { FoodIndex: >= 0 } splitter ? splitter.FoodIndex
            : ChooseRandomFoodIndex();
        AddColorPetal(color, parentAction);
        blockTriggers = WasBarrelTriggered || WasPaintTriggered;
    }

    public override void EndOfRackUpdate()
    {
        base.EndOfRackUpdate();
        blockTriggers = false;
    }

    public void AddColorPetal(int foodIndex, RackAction? parentAction)
    {
        if (foodIndex < 0 || Level < 1 || !IsOnCurrentPanel()) return; // a blast from the panel before would leave nothing to collect
        NewestPetal = PickValidFoodIndexIfInvalid(foodIndex);
        RackActionMatchEndDelay.QueueAction(_rack, parentAction, PetalTime);
        _rack.Notifications.RaiseAudio("RainbowSwirl_Collect");
        Level--;
        ShowChange();
        SetAnimationTrigger("color");
        if (Level < 1) _rack.ActionManager.StartRoutine(CollectSwirl(parentAction));
    }

    /// <summary>It draws itself in, or comes out again.</summary>
    public void ScaleSwirl(PieceScaleType type) => SetAnimationTrigger(type == PieceScaleType.SHRINK ? "in" : "out");

    public void HideBase()
    {
        HasLeftBed = true;
        ShowChange();
    }

    private IEnumerator CollectSwirl(RackAction? parentAction)
    {
        yield return new WaitForSeconds(PetalTime);
        (Feature as RackFeatureRainbowSwirl)?.CollectFlavoredSwirls(parentAction);
    }

    /// <summary>Only to look at: the board's own chance isn't touched.</summary>
    public static int ChooseRandomFoodIndex() => RackColorSet.ConvertFruitCodeToIndex(Colors[Random.Shared.Next(Colors.Length)]);

    private static int PickValidFoodIndexIfInvalid(int foodIndex) =>
        Colors.Any(letter => RackColorSet.ConvertFruitCodeToIndex(letter) == foodIndex) ? foodIndex : ChooseRandomFoodIndex();
}
