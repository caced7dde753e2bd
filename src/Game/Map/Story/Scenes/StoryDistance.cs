/// <summary>What lies behind a story fills the window, whatever shape that has, and a little more: the camera moves.</summary>
internal sealed class StoryDistance : Component
{
    private const float Margin = 1.12f;

    public SpriteRenderer Picture = null!;

    protected override void OnLateFrame()
    {
        if (Camera.Of(Object.Layer) is not { } camera) return;
        var high = 2 * camera.OrthographicSize * MathF.Max(1, camera.Aspect / RegionPicture.Shape) * Margin;
        Picture.Size = new(high * RegionPicture.Shape, high);
    }
}
