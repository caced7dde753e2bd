namespace CoreRack;

/// <summary>A box: it falls, can be swapped, and stops the beams that hit it.</summary>
public sealed class RackPieceBlocker : RackPiece
{
    private const float PopDelayOfObstacle = 0.01f;

    private static Template? _template;

    private bool _cleared;

    /// <summary>Without layers of its own it gets as many as the level draws.</summary>
    public static RackPieceBlocker CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        if (level < 1 && rack.Exists()) level = RackFeatureBlockers.GetRandomLevel(rack);
        var blocker = new RackPieceBlocker { _rack = rack };
        blocker.Init(x, y, target);
        blocker._blockSplitters = true;
        blocker.Level = level;
        return blocker;
    }

    public override HitBy HitBy => HitBy.Smasher | HitBy.Shovel | HitBy.Paint | HitBy.Beams | HitBy.Helpers | HitBy.Frogs | HitBy.Sludge;

    public override PieceTraits Traits => PieceTraits.ClearsMud | PieceTraits.TakesHitOfLines;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.Blocker;

    public override string GetID() => "blocker";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "blocker";
        DisablePopAdjacent();
        IsPopAdjacentTriggerEnabled = true;
        Feature = _rack.RackDef.GetFeature<RackFeatureBlockers>();
        LoadLook("Blocker", ref _template);
    }

    public override void AddCustomFruitParts() => ShowState(Level - 1);

    public override bool CanSelect() => false;

    public override bool IsDraggable() => false;

    public override bool ShouldTriggerNotFly() => true;

    public override bool IsHazard() => true;

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        if (!IsRootOfMatchOf(neighborPieceTriggered)) Trigger(parentAction, false);
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (Level < 0) return;
        base.Trigger(parentAction, isDragChain);
        Level = Math.Max(Level - 1, 0);
        ShowState(Level - 1);
        if (Level > 0)
        {
            PlayParticle(RackParticle.PoolType.Particles_BlockerHit);
            return;
        }

        if (!_cleared)
        {
            _cleared = true;
            _rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Blockers, 1);
        }

        PopDelay = PopDelayOfObstacle;
        FreePath();
        ClaimPiece(parentAction);
        _rack.Notifications.RaiseAudio("GlobeCleared");
        PlayParticle(RackParticle.PoolType.Particles_HayBale);
    }
}
