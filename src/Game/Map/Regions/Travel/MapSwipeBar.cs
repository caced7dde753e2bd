/// <summary>The edge between two regions, while the player draws one over the other.</summary>
public sealed class MapSwipeBar : Component
{
    private Widget _sprite = null!;

    /// <summary>Near the left side of the screen it is only seen little by little.</summary>
    private float _fadeRegion;

    protected override void OnCreated()
    {
        _sprite = Get<Widget>()!;
        _sprite.Color = _sprite.Color.WithAlpha(0);
        _fadeRegion = _sprite.Width / UiRoot.ScreenSize.X;
        MapRegionManager.MapRegionAmount += OnPositionChanged;
    }

    protected override void OnDestroyed() => MapRegionManager.MapRegionAmount -= OnPositionChanged;

    private void OnPositionChanged(float position, MapRegionManager.DragState direction)
    {
        if (direction is not (MapRegionManager.DragState.AdvancingRight or MapRegionManager.DragState.AdvancingLeft)) return;
        if (position < 0) position++;
        var isSeen = position is > 0 and < 1;
        _sprite.Color = _sprite.Color.WithAlpha(!isSeen ? 0 : position < _fadeRegion ? position / _fadeRegion : 1);
        if (!isSeen) return;
        _sprite.Height = UiRoot.ScreenSize.Y;
        Object.LocalPosition = new((position - .5f) * UiRoot.ScreenSize.X, 0, 0);
    }
}
