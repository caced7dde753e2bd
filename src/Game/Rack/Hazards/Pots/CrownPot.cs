namespace CoreRack;

/// <summary>A pot that shows how full it is.</summary>
public class CrownPot : RackBehaviour
{
    public List<Picture?> Sprites = [];
    public SpriteRenderer? spriteRenderer;

    public virtual void Init(int colorIndex, Vector2 position)
    {
    }

    public virtual void SetLevel(int level)
    {
        var index = Math.Min(level, Sprites.Count) - 1;
        if (index >= 0 && spriteRenderer.Exists()) spriteRenderer.Picture = Sprites[index];
    }
}
