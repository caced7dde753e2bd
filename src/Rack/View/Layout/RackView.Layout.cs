namespace CoreRack;

/// <summary>Where the board stands on the screen. It makes room for what is shown beside it, so that depends on the screen's shape.</summary>
public partial class RackView
{
    private const float SmallestAspectChange = 0.001f;

    /// <summary>Above and below the board of an upright window.</summary>
    private const float CellsForHud = 4.25f;

    private float _currentAspectRatio;
    private Vector2 _rackTileOffset;
    private Vector2 _rackTileScale = Vector2.One;
    private float _draggerZoomMagnification = 1;
    private float _rackHorizontalScrollClipBuffer;

    public MainLayout? Layout { get; private set; }

    /// <summary>The board's own scale within the view.</summary>
    public Vector2 RackScale => _rackTileScale;

    public Vector3 RackViewPosition { get; private set; }

    public Vector3 GameBoardPosition { get; private set; }

    /// <summary>The screen lies or stands as the layout believes.</summary>
    public bool IsOrientationSynced => Screen.Width > Screen.Height == _currentAspectRatio > 1;

    private Vector2 ScrollOffset => Rack.ScrollingWindow is { } window ? new(window.GameBoardXoffsetCurrent, window.GameBoardYoffsetCurrent) : Vector2.Zero;

    /// <summary>Moves the board within the view, in cells.</summary>
    public void SetGameBoardPosition(float x, float y) => _root.LocalPosition = GameBoardPosition = new Vector3(x, y, 1);

    public void SetRackViewPosition(float x, float y) => Object.LocalPosition = RackViewPosition = new Vector3(_rackTileOffset + new Vector2(x, y), 0);

    /// <summary>The place below a point of the screen, in cells from the board's lower left corner.</summary>
    public Vector2 ConvertViewportPositionToTilePosition(Vector2 point)
    {
        if (Layout is not { TileSize: > 0 } layout) return Vector2.Zero;
        var tile = layout.TileSize;
        var shown = new Vector2(Math.Min(Rack.Width, Rack.Dimension.kVisibleTilesWide), Math.Min(Rack.Height, RackDimension.kVisibleTilesHigh));
        var screen = new Vector2(_screenWidth / tile, layout.ScreenHeightInTiles);
        var corner = _rackTileOffset + (screen - shown * _rackTileScale) * 0.5f - ScrollOffset * _rackTileScale;
        return (point / tile - corner) / _rackTileScale;
    }

    /// <summary>The same from the middle of the first cell, as pieces count.</summary>
    public Vector2 FingerToRackCoordFloat(Vector2 point) =>
        GameCamera.Exists() ? ConvertViewportPositionToTilePosition(point) - new Vector2(0.5f) : Vector2.Zero;

    public Vector2 FingerToRackCoordInt(Vector2 point)
    {
        var place = FingerToRackCoordFloat(point);
        return new Vector2(MathF.Floor(place.X + 0.5f), MathF.Floor(place.Y + 0.5f));
    }

    /// <summary>The edges of what shows of the board, as parts of the screen's height.</summary>
    public void RackTopBottomInViewport(out float top, out float bottom)
    {
        var tile = Layout!.TileSize;
        var shown = Math.Min(Rack.Height, RackDimension.kVisibleTilesHigh);
        var corner = tile * (_rackTileOffset.Y + (Layout.ScreenHeightInTiles - shown * _rackTileScale.Y) * 0.5f - ScrollOffset.Y * _rackTileScale.Y);
        top = (corner + Math.Min(RackVisibleTopRowIndex + 1, Rack.Height) * tile * _rackTileScale.Y) / Screen.Height;
        bottom = (corner + RackVisibleBottomRowIndex * tile * _rackTileScale.Y) / Screen.Height;
    }

    public void RackLeftRightInViewport(out float left, out float right)
    {
        var isSynced = IsOrientationSynced;
        var scale = isSynced ? _rackTileScale.X : _rackTileScale.Y;
        var offset = isSynced ? _rackTileOffset.X : GetInverseAspectRatioLandscapeOffset().X;
        var (tile, width) = (scale * Layout!.TileSize, (float)Screen.Width);
        var shown = Math.Min(Rack.Width, Rack.Dimension.kVisibleTilesWide);
        var corner = width / 2 + Layout.TileSize * offset - tile * (shown * 0.5f + ScrollOffset.X);
        var margin = tile * _rackHorizontalScrollClipBuffer;
        left = (corner + tile * RackVisibleLeftColumnIndex - margin) / width;
        right = (corner + tile * Math.Min(RackVisibleRightColumnIndex + 1, Rack.Width) + margin) / width;
    }

    public Vector2 GetInverseAspectRatioLandscapeOffset() => ReadPair("rack_offset_", ScreenUtil.KeyNameForAspectRatio(Rack, 1 / _currentAspectRatio));

    /// <summary>Follows the screen when its shape has changed.</summary>
    public void UpdateRackLandscape(bool force)
    {
        if (!force && MathF.Abs(Screen.Aspect - _currentAspectRatio) < SmallestAspectChange) return;
        var scale = _rackTileScale;
        _currentAspectRatio = Screen.Aspect;
        UpdateOffsetAndScaleByAspectRatio();
        if (force || scale != _rackTileScale)
        {
            Object.LocalScale = new Vector3(_rackTileScale, 1);
            if (FruitMan.Exists()) FruitMan.UpdateFruitsRackItemScale(_rackTileScale);
        }

        SetRackViewPosition(0, 0);
        _gameFlow?.MoveSurroundings(_rackTileOffset * MainLayout.ViewScaleForBoard);
    }

    private void InitializeDatabaseVars()
    {
        _draggerZoomMagnification = JXProtoDatabase.GetDataByTypeAndId<ProtoCpuAssist>("dragger_zoom_factor") is { value: > 0 } zoom ? zoom.value / 100f : 1;
        _rackHorizontalScrollClipBuffer = CoreRackSettings.GetSetting("rackHorizontalScrollClipBuffer");
    }

    private static Vector2 ReadPair(string name, string shape) =>
        new(CoreRackSettings.GetSetting($"{name}x_{shape}"), CoreRackSettings.GetSetting($"{name}y_{shape}"));

    private void InitializeRackViewTransform()
    {
        if (_gameFlow?.ViewRoot.OrNull() is { } root) Object.SetParent(root);
        Object.LocalScale = Vector3.One;
        Object.LocalRotation = Quaternion.Identity;
        SetRackViewPosition(0, 0);
    }

    private void UpdateOffsetAndScaleByAspectRatio()
    {
        var key = ScreenUtil.KeyNameForAspectRatio(Rack, _currentAspectRatio);
        var (offset, scale) = (ReadPair("rack_offset_", key), ReadPair("tile_scale_", key));
        if (scale == Vector2.Zero) scale = Vector2.One;
        var cellsHigh = MainLayout.CellsHighAt(Rack, _currentAspectRatio);
        if (BoardRoom.IsNeeded)
        {
            var (place, cell) = BoardRoom.Of(Rack);
            var usual = UiRoot.ActiveHeight / cellsHigh;
            (_rackTileOffset, _rackTileScale) = (place.Center / usual, new(cell / usual));
            return;
        }

        // What lies above and below the board of an upright window stays as large.
        var share = _currentAspectRatio > 1 ? 1 : Math.Min(1, (cellsHigh - CellsForHud) / RackDimension.kVisibleTilesHigh);
        (_rackTileOffset, _rackTileScale) = (offset, scale * share);
    }
}
