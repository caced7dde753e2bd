namespace CoreRack;

/// <summary>What is dug out: covered at first, then free to fly to its goal.</summary>
public sealed class RackPieceMineReward : RackPieceRock
{
    private const string CoverName = "RockCover";

    /// <summary>A pop without delay would be taken for none.</summary>
    private const float ShortestPopDelay = 0.001f;

    private static Template? _customGraphicTemplate;

    /// <summary>The next reward's face, through all levels.</summary>
    private static int rewardCounter;

    private int rewardVariant = -1;
    private bool rewardClaimed;
    private SceneObject? _cover;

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
        reward.LoadCustomGraphicTemplate("RackArt/RackItem_Mine_Bear", ref _customGraphicTemplate);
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

    public override void TriggerParticleEffect()
    {
        base.TriggerParticleEffect();
    }

    public override void UpdateRockSprite() => SetRockSprite(Level);

    public void SetRockSprite(int level)
    {
        if (_rack.DisableGraphics || !_fruitObject.Exists()) return;
        if (!_cover.Exists()) _cover = _fruitObject.Find(CoverName);
        if (!_cover.Exists()) return;
        _cover.IsActive = level > 1;
        if (!_rockSprites.Exists() || _rockSprites.Sprites.Count == 0) return;
        if (level < 1) rewardVariant = 0; // the first face is what stays behind
        else if (rewardVariant < 0) rewardVariant = _rockSprites.Sprites.Count > 1 ? rewardCounter++ % (_rockSprites.Sprites.Count - 1) + 1 : 0;
        _rockSprites.SetSprite(rewardVariant);
    }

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
