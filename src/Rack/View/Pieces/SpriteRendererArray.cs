namespace CoreRack;

/// <summary>Pictures that lie in one order; if none are named, all below it.</summary>
public sealed class SpriteRendererArray : RackBehaviour
{
    public List<SpriteRenderer> SpriteRenderers = [];

    protected override void OnCreated()
    {
        if (SpriteRenderers.Count == 0) SpriteRenderers = Object.AllBelow<SpriteRenderer>();
    }
}
