namespace CoreRack;

/// <summary>The ice over a piece.</summary>
public sealed class FrostSprites : RackBehaviour
{
    /// <summary>By the number of layers; with none there is nothing to see.</summary>
    public List<Picture?> Sprites = [];

    public SpriteRenderer? SpriteRenderer;

    public void SetSprite(int index)
    {
        if (index >= 0 && index < Sprites.Count && SpriteRenderer.Exists()) SpriteRenderer.Picture = Sprites[index];
    }
}
