namespace CoreRack;

/// <summary>The last layer of earth has one of several faces.</summary>
public sealed class MineRockSprites : RockSprites
{
    private int spriteIndex = -1;

    public override void SetSprite(int index)
    {
        if (index > 0 || Sprites.Count == 0) return;
        if (spriteIndex < 0) spriteIndex = Random.Shared.Next(Sprites.Count);
        base.SetSprite(spriteIndex);
    }
}
