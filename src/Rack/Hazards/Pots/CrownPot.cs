namespace CoreRack;

/// <summary>A pot that shows how full it is.</summary>
public class CrownPot : RackBehaviour
{
    public List<Picture?> Sprites = [];

    /// <summary>It is about to throw its flowers about.</summary>
    public Picture? Burst;

    public SpriteRenderer? spriteRenderer;

    public virtual void Init(int colorIndex, Vector2 position)
    {
    }

    public virtual void SetLevel(int level)
    {
        if (!spriteRenderer.Exists() || Sprites.Count == 0) return;
        spriteRenderer.Picture = level < 1 ? Burst ?? spriteRenderer.Picture : Sprites[Math.Min(level, Sprites.Count) - 1];
    }
}
