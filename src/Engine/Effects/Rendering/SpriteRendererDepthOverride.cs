public sealed class SpriteRendererDepthOverride : Component
{
    public int DepthOverride;

    protected override void OnFirstRun()
    {
        foreach (var sprite in Object.AllBelow<SpriteRenderer>(true)) sprite.SortingOrder = DepthOverride;
    }
}
