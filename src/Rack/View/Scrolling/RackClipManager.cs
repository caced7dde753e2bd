namespace CoreRack;

/// <summary>
/// While a board moves, cuts off all of it that lies outside the window. Nothing has to enlist for that: the cut holds for whatever hangs below the view.
/// </summary>
public sealed class RackClipManager(RackView rackView)
{
    private ClipArea? _area;

    /// <summary>The window around the middle of the view, in cells.</summary>
    public static Rect GetRackClipParameters(Rack rack, Vector2 extra) =>
        Rect.Around(default, new Vector2(rack.Dimension.kVisibleTilesWide, RackDimension.kVisibleTilesHigh) + extra);

    public void ClipBackgroundTiles(Rack rack, bool enabled, Vector2 extra)
    {
        if (!_area.Exists()) _area = rackView.Object.Add<ClipArea>();
        _area.Area = GetRackClipParameters(rack, extra);
        _area.IsEnabled = enabled;
    }
}
