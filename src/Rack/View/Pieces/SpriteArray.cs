namespace CoreRack;

/// <summary>A picture for each state of a piece.</summary>
public class SpriteArray : RackPicture
{
    public List<Picture?> Sprites = [];
    public SpriteRenderer? spriteRenderer;

    /// <summary>There may be more states than pictures: then the last one stays.</summary>
    public virtual void SetSprite(int index)
    {
        if (index < 0 || Sprites.Count == 0 || !spriteRenderer.Exists()) return;
        if (Sprites[Math.Min(index, Sprites.Count - 1)] is { } picture && spriteRenderer.Picture != picture) spriteRenderer.Picture = picture;
    }

    protected override void OnCreated()
    {
        if (!spriteRenderer.Exists()) spriteRenderer = Get<SpriteRenderer>();
    }
}
