/// <summary>The neighbouring region, which comes into the screen behind the edge that the player draws.</summary>
public sealed class RegionPage : Component
{
    private PictureWidget _picture = null!;

    protected override void OnCreated()
    {
        _picture = Get<PictureWidget>()!;
        _picture.IsEnabled = false;
        MapRegionManager.MapRegionAmount += Show;
    }

    protected override void OnDestroyed() => MapRegionManager.MapRegionAmount -= Show;

    private void Show(float amount, MapRegionManager.DragState direction)
    {
        var way = -MathF.Sign(amount);
        _picture.IsEnabled = way != 0 && MathF.Abs(amount) < 1 && MapRegionManager.Instance.OrNull() is { } regions
            && RegionPlan.Beside(DevLoadingManager.getRegions()?.ElementAtOrDefault(regions.GetCurrentRegion())?.id, way) is { } next && Fit(next.Scenery, way);
    }

    private bool Fit(string scenery, int way)
    {
        var size = new Vector2(RegionPicture.Shape, 1) * MathF.Max(UiRoot.ScreenSize.Y, UiRoot.ScreenSize.X / RegionPicture.Shape);
        (_picture.PictureName, _picture.Width, _picture.Height) = (scenery, size.X, size.Y);
        Object.LocalPosition = new(way * size.X / 2, 0, 0);
        return true;
    }
}
