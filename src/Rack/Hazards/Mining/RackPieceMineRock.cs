namespace CoreRack;

/// <summary>Earth over what is to be dug out.</summary>
public sealed class RackPieceMineRock : RackPieceRock
{
    private static Template? _customGraphicTemplate;

    public static RackPieceMineRock CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        var rock = new RackPieceMineRock { _rack = rack };
        rock.Init(x, y, level, target, false);
        rock.ClassName = "mineRock";
        rock.IsPopAdjacentTriggerEnabled = true;
        rock.LoadLook("Mine_Rock", ref _customGraphicTemplate);
        rock._overrideEffect = RackParticle.PoolType.Particles_HitMine;
        return rock;
    }

    public override HitBy HitBy => base.HitBy | HitBy.Smasher;

    public override PieceTraits Traits => base.Traits | PieceTraits.StopsWhirlpools;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.Mining;

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered) => Trigger(parentAction, false);

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (Level < 0) return;
        TriggerAudio();
        TriggerRock(parentAction, isDragChain);
    }

    public void TriggerAudio()
    {
        if (Level > 0) JXEngineNotifications.RaiseAudio(Level == 1 ? "ClearMiningLevel1" : "ClearMiningLevel2");
    }
}
