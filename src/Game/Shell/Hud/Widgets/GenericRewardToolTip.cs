/// <summary>
/// A small sheet beside a thing, with all that one gets there, for a screen that brings frames of its own. Those of this game use <see cref="GiftTip"/>.
/// </summary>
public sealed class GenericRewardToolTip : Component
{
    public Grid? rewardsGrid;

    /// <summary>The frames: the first is large enough for one reward, the next for two, and so on.</summary>
    public List<SceneObject> bgs = [];

    /// <summary>The offset is beside the anchor, or takes its place.</summary>
    public void Init(List<GameReward> rewards, SceneObject anchorObject, float offset, bool overrideOffset)
    {
        if (!rewardsGrid.Exists()) return;
        foreach (var old in rewardsGrid.Object.Children.ToArray())
        {
            old.SetParent(null);
            old.Destroy();
        }

        var frame = Math.Min(rewards.Count, bgs.Count) - 1;
        for (var i = 0; i < bgs.Count; i++) bgs[i].IsActive = i == frame;
        Object.Position = anchorObject.Position;
        Object.LocalPosition = Object.LocalPosition with { X = overrideOffset ? offset : Object.LocalPosition.X + offset };
        foreach (var reward in rewards) reward.SpawnRewardObject(rewardsGrid.Object, true);
        rewardsGrid.Reposition();
        Get<Animator>()?.SetTrigger("start");
    }
}
