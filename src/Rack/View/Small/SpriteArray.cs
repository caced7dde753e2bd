namespace CoreRack;

/// <summary>A piece with a picture for each of its states.</summary>
public sealed class SpriteArray : RackBehaviour
{
    public List<Picture?> Sprites = [];
    public SpriteRenderer? spriteRenderer;

    public void SetSprite(int index)
    {
        if (index >= 0 && index < Sprites.Count && Sprites[index] is { } picture && spriteRenderer.Exists() && spriteRenderer.Picture != picture) spriteRenderer.Picture = picture;
    }

    protected override void OnCreated()
    {
        if (!spriteRenderer.Exists()) spriteRenderer = Get<SpriteRenderer>();
    }
}
