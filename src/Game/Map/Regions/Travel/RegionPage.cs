/// <summary>
/// The neighbouring region, which comes into the screen behind the edge that the player draws. Once it covers all, it stays until the player is there.
/// </summary>
public sealed class RegionPage : Component
{
    private PictureWidget _picture = null!;
    private bool _coversAll;

    protected override void OnCreated()
    {
        _picture = Get<PictureWidget>()!;
        _picture.IsEnabled = false;
        // The events are static and outlive this component, so OnDestroyed must take both handlers
        // off, or they would go on calling a destroyed page.
        MapRegionManager.MapRegionAmount += Show;
        MapRegionManager.MapRegionChanged += OnRegionChanged;
    }

    protected override void OnLateFrame()
    {
        if (_coversAll && MapRegionManager.Instance.OrNull() is not { TransitionActive: true }) Hide(); // there is no way there now
    }

    protected override void OnDestroyed()
    {
        MapRegionManager.MapRegionAmount -= Show;
        MapRegionManager.MapRegionChanged -= OnRegionChanged;
    }

    private void OnRegionChanged(int region, bool levelSelectActive) => Hide();

    private void Hide() => _picture.IsEnabled = _coversAll = false;

    private void Show(float amount, MapRegionManager.DragState direction)
    {
        // A negative amount draws in the neighbour on the right: -.3 gives way 1, .3 gives -1, and
        // 0 hides the picture.
        var way = -MathF.Sign(amount);
        _coversAll = MathF.Abs(amount) >= 1;
        // Fit stands last, so it places the picture only when a neighbour was found; its result
        // merely ends the chain.
        _picture.IsEnabled = way != 0 && MapRegionManager.Instance.OrNull() is { } regions
            && RegionPlan.Beside(DevLoadingManager.getRegions()?.ElementAtOrDefault(regions.GetCurrentRegion())?.id, way) is { } next
            && Fit(next.Scenery, way, MathF.Abs(amount));
    }

    private bool Fit(string scenery, int way, float share)
    {
        var size = new Vector2(RegionPicture.Shape, 1) * MathF.Max(UiRoot.ScreenSize.Y, UiRoot.ScreenSize.X / RegionPicture.Shape);
        (_picture.PictureName, _picture.Width, _picture.Height) = (scenery, size.X, size.Y);
        // The near edge starts at the border of the window and crosses it as share grows. On a
        // screen 1000 wide, way 1 and share .25 put it 250 right of the centre, so a quarter is
        // covered.
        Object.LocalPosition = new(way * (size.X / 2 + (.5f - share) * UiRoot.ScreenSize.X), 0, 0);
        return true;
    }
}
