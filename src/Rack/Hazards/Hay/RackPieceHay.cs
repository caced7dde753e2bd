/*
 * An obstacle that goes with a single trigger, either as hay or, when _blockSplitters is set, as a
 * tire. Both share one ID and differ in that flag, in the sound and in what is saved. A hit beside
 * it leads to Trigger, which clears the path, claims the piece and plays the particles.
 */
namespace CoreRack;

/// <summary>One hit clears it. As a tire it stops beams, too.</summary>
public class RackPieceHay : RackPiece
{
    public const string TIRE_ID = "tire";

    private const float PopDelayOfObstacle = 0.01f;

    public static RackPieceHay CreatePiece(Rack rack, int x, int y, RackTarget? target, bool blockSplitters)
    {
        var hay = new RackPieceHay { _rack = rack };
        hay.Init(x, y, target);
        hay._blockSplitters = blockSplitters;
        return hay;
    }

    public override HitBy HitBy =>
        HitBy.Twister | HitBy.Smasher | HitBy.Shovel | HitBy.Paint | HitBy.TwoBarrels | HitBy.Beams | HitBy.Helpers | HitBy.Walkers | HitBy.Frogs
            | HitBy.Sludge;

    public override PieceTraits Traits => PieceTraits.ClearsMud | PieceTraits.ClearsWay;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.Hay;

    public override string GetID() => "hay";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "hay";
        IsPopAdjacentTriggerEnabled = true;
    }

    public override void Serialize(Dictionary<string, object?> dict)
    {
        base.Serialize(dict);
        // Written only for tires, so a saved piece without this key is plain hay.
        if (_blockSplitters) dict[TIRE_ID] = true;
    }

    public override bool CanSelect() => false;

    public override bool IsDraggable() => false;

    public override bool IsHazard() => true;

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        // A neighbour for which it is the root of the match does not set it off.
        if (!IsRootOfMatchOf(neighborPieceTriggered)) Trigger(parentAction, false);
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        // Set first, so that the base call and the claim already find this delay.
        PopDelay = PopDelayOfObstacle;
        if (_blockSplitters) _rack.Notifications.RaiseAudio("GlobeCleared");
        base.Trigger(parentAction, isDragChain);
        FreePath();
        ClaimPiece(parentAction);
        TriggerParticle();
    }

    /// <summary>
    /// A subclass can change the particles here and keep the order of steps in Trigger.
    /// </summary>
    public virtual void TriggerParticle() => PlayParticle(RackParticle.PoolType.Particles_HayBale);
}
