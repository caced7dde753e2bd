/*
 * Turns RackPieceRock into a rock that neighbours can hit and that brings no moves. Init lets the
 * base set everything up and then replaces what differs, so the order of its steps matters. Hits
 * go through the base's TriggerRock, which lowers the level and calls back into the particle and
 * outro effects overridden here.
 */
namespace CoreRack;

/// <summary>A softer rock: it crumbles when something is cleared beside it.</summary>
public sealed class RackPieceAdjacentRock : RackPieceRock
{
    public const string ID = "rockA";

    private static Template? _customGraphicTemplate;

    public static RackPieceAdjacentRock CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        var rock = new RackPieceAdjacentRock { _rack = rack };
        rock.Init(x, y, level, target);
        return rock;
    }

    public void Init(int x, int y, int level, RackTarget? target)
    {
        // The base sets its own class name and look and calls DisablePopAdjacent, so the lines
        // below have to come after it.
        Init(x, y, level, target, false);
        ClassName = ID;
        IsPopAdjacentTriggerEnabled = true;
        LoadCustomGraphicTemplate("RackArt/Hazard_RocksAdjacent", ref _customGraphicTemplate);
        _overrideEffect = RackParticle.PoolType.Particles_HitRock;
        Feature = _rack.RackDef.GetFeature<RackFeatureRocksAdjacent>();
    }

    public override HitBy HitBy => base.HitBy | HitBy.Twister | HitBy.Smasher;

    public override PieceTraits Traits => base.Traits | PieceTraits.BlocksPaths;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.HazardLevel1;

    public override void RateForGoals(ref RocketRating rating) =>
        rating.Serve(RackWinLose.EndCondition.Rocks, SeekerRackCellSorter.SeekerSortType.HazardLevel1);

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        // Neighbours take one layer at most while WasTriggered is set, and a rock without layers
        // ignores them.
        if (Level > 0 && !WasTriggered) Trigger(parentAction, false);
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        // Unlike the base, this doesn't look at WasTriggered, so repeated direct hits each take a
        // layer.
        if (Level < 0) return;
        TriggerRock(parentAction, isDragChain);
    }

    /// <summary>
    /// TriggerRock has already lowered Level: a hit at 3 layers leaves 2 and reports layer 1. The
    /// last hit reports -1, for which RockSprites uses its plain bolts at the cell.
    /// </summary>
    public override void TriggerParticleEffect() => _rack.Signs.RaiseRockHit(this, Level - 1, _overrideEffect);

    public override void TriggerOutroEffect() => PlayParticle(RackParticle.PoolType.Particles_RockAdjacentPlate);
}
