/*
 * A fixed piece on the board that loses one level for each collapse in which it is hit, and is
 * claimed when none is left. Hits from neighbours and direct hits both end in Trigger, which
 * lowers the level, refreshes the look and calls Harvest below level 1. TriggeredThisCollapse
 * holds it to one step per collapse, and the NewCollapseTriggered notification clears it. Listen
 * must therefore be on while the piece lives on the board and off when it is picked or destroyed.
 */
namespace CoreRack;

/// <summary>Grows a little in each collapse that clears something beside it, and is picked when it is ripe.</summary>
public sealed class RackPieceGrowCrop : RackPiece
{
    public const string ID = "growA";
    public const int NUM_LEVELS = 3;

    private const float PopDelayOfObstacle = 0.01f;

    private string _spriteName = "GrowFlower";
    private bool _isListening;

    /// <summary>It has been watered in this collapse: that is enough.</summary>
    public bool TriggeredThisCollapse { get; set; }

    public static RackPieceGrowCrop CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        // _rack is set before Init, which reads the level definition and subscribes through it.
        var crop = new RackPieceGrowCrop { _rack = rack };
        crop.Init(x, y, level, target);
        return crop;
    }

    public override HitBy HitBy => HitBy.Twister | HitBy.Shovel | HitBy.Paint | HitBy.Beams | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.BlocksPaths | PieceTraits.HasLayers;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => TriggeredThisCollapse ? null : SeekerRackCellSorter.SeekerSortType.HazardLevel1;

    public override string GetID() => ID;

    public void Init(int x, int y, int level, RackTarget? target)
    {
        var rackDef = _rack.RackDef;
        // On panel levels the goal of the panel at this cell comes first; the given target stays
        // if there is none.
        if (rackDef.IsPanelLevel) target = rackDef.GetCurrentRackTargets(new Vector2(x, y))?.Find(static goal => goal.ClassName == ID) ?? target;
        Init(x, y, target);
        ClassName = ID;
        Level = level;
        IsGrowCrop = true;
        _isCascadable = _isSwappable = false;
        DisablePopAdjacent();
        IsPopAdjacentTriggerEnabled = true;
        FoodIndex = target?.FoodIndex ?? -1;
        // The sprite name must be settled before LoadArt, which builds the template's name from
        // it.
        if (target is { SpriteName.Length: > 0 }) _spriteName = target.SpriteName;
        Feature = rackDef.GetFeature<RackFeatureGrowCrops>();
        LoadArt();
        Listen(true);
    }

    public override void Serialize(Dictionary<string, object?> dict)
    {
        base.Serialize(dict);
        dict["SpriteName"] = _spriteName;
    }

    public override void Deserialize(Dictionary<string, object?> dict)
    {
        // A saved state without a level comes back one hit from ripe.
        Level = OrvaneUtil.GetOrDefault(dict, "Level", 1);
        _spriteName = OrvaneUtil.GetOrDefault(dict, "SpriteName", _spriteName)!;
        LoadArt();
        base.Deserialize(dict);
    }

    public override void AddCustomFruitParts()
    {
        Listen(true); // again, when it comes back from under the grass
    }

    public override void Destroy(float delay)
    {
        Listen(false);
        base.Destroy(delay);
    }

    public override bool CanSelect() => false;

    public override bool IsDraggable() => false;

    public override bool IsHazard() => true;

    public override bool ShouldTriggerNotFly() => true;

    /// <summary>The next hit picks it.</summary>
    public bool IsInFinalState() => Level <= 1 && !TriggeredThisCollapse;

    public void SetLevelAndVisuals(int level)
    {
        Level = level;
        ShowChange();
    }

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered) => Trigger(parentAction, false);

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        // A second hit in the same collapse does nothing, unless a power-up caused it.
        if (TriggeredThisCollapse && !WasPowerUpTriggered) return;
        base.Trigger(parentAction, isDragChain);
        Level--;
        RemoveSplitterModifier(true);
        ShowChange();
        if (Level < 1) Harvest(parentAction);
        // Set only after Harvest: ClaimPiece refuses a piece that already has this flag, so
        // setting it earlier would keep a ripe crop from being picked. From level 1, the hit gives
        // 0, Harvest claims, and then the flag is set.
        TriggeredThisCollapse = true;
    }

    public override bool ClaimPiece(RackAction? parentAction)
    {
        if (TriggeredThisCollapse && !WasPowerUpTriggered) return false;
        TriggeredThisCollapse = true;
        _rack.Notifications.RaiseAudio("Collect_Grow");
        return base.ClaimPiece(parentAction);
    }

    private void Harvest(RackAction? parentAction)
    {
        PopDelay = PopDelayOfObstacle;
        RackActionUpdatePathTiles.QueueAction(_rack, null, this);
        ClaimedBySuperLevel = 0;
        ClaimPiece(parentAction);
        IsPopAdjacentTriggerEnabled = false;
        Listen(false);
    }

    private void LoadArt() => customGraphicTemplate = Templates.Find("RackArt/RackItem_" + _spriteName);

    private void OnNewCollapse() => TriggeredThisCollapse = false;

    private void Listen(bool listens)
    {
        // Several callers switch this on, Init and AddCustomFruitParts among them. The check keeps
        // it to one subscription, so that one removal is enough.
        if (_isListening == listens) return;
        _isListening = listens;
        if (listens) _rack.Notifications.NewCollapseTriggered += OnNewCollapse;
        else _rack.Notifications.NewCollapseTriggered -= OnNewCollapse;
    }
}
