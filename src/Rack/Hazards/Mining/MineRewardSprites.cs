namespace CoreRack;

/// <summary>What is dug out has a cover at first, and one of several faces. The first of them is what stays behind.</summary>
public sealed class MineRewardSprites : RockSprites
{
    /// <summary>The next reward's face, through all levels.</summary>
    private static int rewardCounter;

    private int rewardVariant = -1;

    public SceneObject? Cover;

    public override void SetSprite(int index)
    {
        if (Cover.Exists()) Cover.IsActive = index > 0;
        if (Sprites.Count == 0) return;
        if (index < 0) rewardVariant = 0;
        else if (rewardVariant < 0) rewardVariant = Sprites.Count > 1 ? rewardCounter++ % (Sprites.Count - 1) + 1 : 0;
        base.SetSprite(rewardVariant);
    }
}
