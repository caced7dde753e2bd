namespace CoreRack;

/// <summary>A loaded cart. Whatever is cleared beside it knocks a part of its load off.</summary>
public sealed class RackPieceRover : RackPiece
{
    public const string ID = "rover";

    private const float PopDelayOfRover = 0.01f;

    private static Template? _template;

    public static RackPieceRover CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        var rover = new RackPieceRover { _rack = rack };
        rover.Init(x, y, target);
        rover.Level = level > 0 ? level : RackFeatureRovers.GetRandomLevel(rack);
        return rover;
    }

    public override HitBy HitBy => HitBy.Smasher | HitBy.Shovel | HitBy.Paint | HitBy.Beams | HitBy.Helpers | HitBy.Frogs;

    public override PieceTraits Traits => PieceTraits.HasLayers | PieceTraits.KeepsSpreadOff;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.NA;

    public override void RateForGoals(ref RocketRating rating) =>
        rating.Serve(RackWinLose.EndCondition.Rovers, SeekerRackCellSorter.SeekerSortType.HazardLevel1);

    public override string GetID() => ID;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = ID;
        FoodIndex = -1;
        _isCascadable = _isMatchable = false;
        DisablePopAdjacent();
        IsPopAdjacentTriggerEnabled = true;
        Feature = _rack.RackDef.GetFeature<RackFeatureRovers>();
        if (Feature is RackFeatureRovers feature) feature.HasCome = true;
        LoadLook("Rover", ref _template);
    }

    public override void AddCustomFruitParts() => ShowState(Level - 1);

    public override bool CanSelect() => false;

    public override bool IsDraggable() => false;

    public override bool IsHazard() => true;

    /// <summary>A match that it was pushed into is none beside it.</summary>
    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        if (neighborPieceTriggered.PieceMatchHint?.Root?.Position != Position) Trigger(parentAction, false);
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (WasTriggered || Level < 1) return;
        base.Trigger(parentAction, isDragChain);
        Level--;
        ShowState(Level - 1);
        if (Level > 0)
        {
            FruitEffects.AddRattle(fruit);
            PlayParticle(RackParticle.PoolType.Particles_HitWood);
            return;
        }

        if (FrostCount == 0)
        {
            IsPopAdjacentTriggerEnabled = false;
            RackActionUpdatePathTiles.QueueAction(_rack, null, this);
            _rack.PopCellMud(Position);
        }

        if (_rack.WinLose.FindWinCondition(RackWinLose.EndCondition.Rovers) is { } condition)
        {
            RackTarget = RackTarget.ForCondition(_rack.RackDef, condition, ID);
            FlyOff();
        }

        _rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Rovers, 1); // also where nobody sees it arrive
        PopDelay = PopDelayOfRover;
        SetAnimationTrigger("Hooked");
        ClaimPiece(parentAction);
    }
}
