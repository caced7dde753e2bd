/*
 * Models a pot that stays on its cell, loses a level with each hit and sets off a special when
 * none is left. CreatePiece hands over the rack and calls Init, which takes the definition and the
 * starting level from RackFeaturePots; AddCustomFruitParts dresses the look from both. Hits from
 * neighbours and direct hits meet in Trigger. Trigger doesn't remove the piece itself:
 * RackFeaturePots looks for pots at level 0 and consumes them.
 */
namespace CoreRack;

/// <summary>A pot with a flower in it. When it has cracked often enough, it bursts and throws its colour about.</summary>
public sealed class RackPiecePot : RackPiece
{
    public const string ID = "pot";

    private static Template? _template;

    private CrownPot? potScript;

    /// <summary>What the level says about it.</summary>
    public RackFeaturePots.RackDefPot? PotDef { get; set; }

    public static RackPiecePot CreatePiece(Rack rack, int x, int y)
    {
        // Init finds the feature through _rack, so the rack has to be set before it runs.
        var pot = new RackPiecePot { _rack = rack };
        pot.Init(x, y, null);
        return pot;
    }

    public override HitBy HitBy => HitBy.Twister | HitBy.Shovel | HitBy.Paint | HitBy.Specials | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.BlocksPaths;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.HazardLevel1;

    public override string GetID() => ID;

    protected override int TakeColor(int color) => -1;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, null);
        ClassName = ID;
        _isCascadable = _isSwappable = false;
        DisablePopAdjacent();
        IsPopAdjacentTriggerEnabled = true;
        // The definition is looked up by cell and so needs the position to be set. Without a
        // definition, Level keeps the value it had.
        var feature = _rack.RackDef.GetFeature<RackFeaturePots>();
        (Feature, PotDef) = (feature, feature?.GetPot(Position));
        Level = PotDef?.level ?? Level;
        LoadLook("Pot", ref _template);
    }

    public override void AddCustomFruitParts()
    {
        potScript = _fruitObject.OrNull()?.GetBelow<CrownPot>(true);
        if (PotDef == null || !_rackItemObject.Exists()) return;
        potScript.OrNull()?.Init(PotDef.foodIndex, PotDef.position);
        SetLevelAndVisuals(Level);
        // The badge's template name ends in the colour's name; if no such template is found the
        // badge is left out, but the counter is still shown.
        var color = CoreRackUtilityLibrary.GetCurrentCoordColorSet(_rack, Position)?.GetColorHintName(PotDef.foodIndex);
        if (Templates.Find("RackArt/RackItem_Notif" + color)?.Copy(_rackItemObject) is { } badge) badge.LocalPosition = new Vector3(-.1f, -.18f, -.01f);
        AddCounter("PotCounters");
        ShowCount(PotDef.number);
    }

    public override bool CanSelect() => false;

    public override bool IsHazard() => true;

    public void SetLevelAndVisuals(int level)
    {
        Level = level;
        potScript.OrNull()?.SetLevel(level);
    }

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered) => Trigger(parentAction, false);

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        // Further hits are ignored while WasTriggered is set, so several neighbours cleared
        // together cost one level and not several.
        if (WasTriggered) return;
        base.Trigger(parentAction, isDragChain);
        SetLevelAndVisuals(Math.Max(Level - 1, 0));
        // A pot at level 3 drops to 2 and only shows damage; one at level 1 drops to 0 and goes on
        // to burst.
        if (Level > 0)
        {
            _rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_BreakPot, Position);
            _rack.Notifications.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.PotDamage);
            return;
        }

        RackActionDoSuper.QueueAction(parentAction, this, true);
        _rack.Notifications.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.PotBreak);
        // AllSides works from Position alone, so the second cell is a filler. On a level without
        // ropes nothing is queued.
        RackActionConsumeRope.QueueAction(_rack, null, RackActionConsumeCellDivider.CellDividerConsumeType.AllSides, Position, -Vector2.One, false, 0);
    }
}
