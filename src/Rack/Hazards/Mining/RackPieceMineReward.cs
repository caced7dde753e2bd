namespace CoreRack;

/// <summary>What is dug out: covered at first, then free to fly to its goal.</summary>
public sealed class RackPieceMineReward : RackPieceRock
{
    /// <summary>A pop without delay would be taken for none.</summary>
    private const float ShortestPopDelay = 0.001f;

    private static Template? _customGraphicTemplate;

    private bool rewardClaimed;

    public override HitBy HitBy => base.HitBy | HitBy.Smasher;

    public override PieceTraits Traits => base.Traits | PieceTraits.StopsWhirlpools;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.HazardLevel1;

    public override void RateForGoals(ref RocketRating rating)
    {
        if (rating.IsAskedFor(RackWinLose.EndCondition.Mining)) rating.Improve(rating.Collectable);
    }

    public override int MaxLevels => 2;

    public static RackPieceMineReward CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        var reward = new RackPieceMineReward { _rack = rack };
        reward.Init(x, y, level, target, false);
        reward.ClassName = "mineReward";
        reward.IsPopAdjacentTriggerEnabled = true;
        reward.LoadLook("Mine_Bear", ref _customGraphicTemplate);
        reward._overrideEffect = RackParticle.PoolType.Particles_HitMine;
        return reward;
    }

    public override bool CanPop() => true;

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered) => Trigger(parentAction, false);

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (Level < 0) return;
        ClaimedBySuperLevel = 0;
        JXEngineNotifications.RaiseAudio(Level > 1 ? "ClearMiningLevel2" : "ClearMiningLevel1");
        TriggerRock(parentAction, isDragChain);
    }

    public void SetRockSprite(int level) => ShowState(level - 1);

    public override bool ClaimPiece(RackAction? parentAction)
    {
        SetRockSprite(0);
        if (PopDelay == 0) PopDelay = ShortestPopDelay;
        RackActionPopFruit.QueueAction(parentAction, this);
        return IsConsumeable();
    }

    public override void OnCollect()
    {
        if (rewardClaimed) return;
        rewardClaimed = true;
        _rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Mining, 1);
        _rack.Notifications.RaiseMineRewardCleared();
    }
}
