namespace CoreRack;

/// <summary>Whatever shows only a part of the board follows the window.</summary>
public sealed partial class RackScrollManager
{
    private const float MiddleRow = 4;
    private const float ExtraClipWidth = 0.5f;

    private bool _scrollMaskEnabled;

    public void UpdateVisibleFruit()
    {
        var (bottom, top, left, right) = GetWindowOnBoard();
        if (_rackView.FruitMan.Exists()) _rackView.FruitMan.RefreshAllFruitsVisibleState(bottom, top, left, right);
        else UpdateUnseenPieces();
        _rackView.TileManager.OrNull()?.UpdateVisibleTiles(bottom, top, left, right);
        _rackView.DropArrows.OrNull()?.UpdateVisibleTiles(bottom, top, left, right);
        _rackView.DynamicGravityMarkers.OrNull()?.UpdateVisibleTiles(bottom, top, left, right);
        foreach (var picture in _rackView.Pictures) picture.UpdateVisibleTiles(bottom, top, left, right);
        _rackView.ConveyorArrows.OrNull()?.UpdateVisibleTiles(bottom, top, left, right);
        _rackView.MudTiles.OrNull()?.UpdateVisibleTiles(bottom, top, left, right);
        _rackView.BouldersFeature?.UpdateVisibleTiles(bottom, top, left, right);
    }

    /// <summary>Shows or hides one visual; true when it shows.</summary>
    public bool UpdateVisibleFruit(Fruit? fruit)
    {
        if (!fruit.Exists()) return false;
        var isShown = IsInWindow(fruit.Position);
        fruit.SetVisibleState(isShown);
        return isShown;
    }

    /// <summary>Where nobody looks, the pieces themselves know what lies in the window.</summary>
    public void UpdateUnseenPieces()
    {
        var window = GetWindowOnBoard();
        foreach (var piece in _rack.PieceManager.RackPiecesList)
            if (piece is { IsThere: true }) piece.SetInWindow(Contains(window, piece.Position));
    }

    public bool IsInWindow(Vector2 place) => Contains(GetWindowOnBoard(), place);

    public void UpdateVisibleDynamicGravityMarkers()
    {
        var (bottom, top, left, right) = GetWindowOnBoard();
        _rackView.DynamicGravityMarkers.OrNull()?.UpdateVisibleTiles(bottom, top, left, right);
    }

    /// <summary>While the window moves, the cells around it are drawn, too, and cut where it ends.</summary>
    public void UpdateBackgroundTiles(bool isComplete)
    {
        if (_rackView.TileRenderer.OrNull() is not { } tiles) return;
        var around = isComplete ? 0 : 1;
        var (x, y) = (GameBoardXoffsetCurrent - 0.5f, GameBoardYoffsetCurrent - 0.5f);
        tiles.SetEdges(y, y + RackDimension.kVisibleTilesHigh, x, x + _rack.Dimension.kVisibleTilesWide);
        tiles.UpdateBgTiles(RackVisibleBottomRowIndex - around, RackVisibleTopRowIndex + around, RackVisibleLeftColumnIndex - around, RackVisibleRightColumnIndex + around);
    }

    /// <summary>Cuts off what the frame no longer holds.</summary>
    public void EnableRackClipping(bool enabled)
    {
        if (enabled == _scrollMaskEnabled) return;
        _scrollMaskEnabled = enabled;
        ClipManager!.ClipBackgroundTiles(_rack, enabled, new Vector2(ExtraClipWidth, 0) + (_rackDef.IsPanelLevel ? CoreRackSettings.RackMaskExtraClipInPanelLevel : Vector2.Zero));
    }

    private (int Bottom, int Top, int Left, int Right) GetWindowOnBoard() =>
        (Math.Max(RackVisibleBottomRowIndex, 0), Math.Min(RackVisibleTopRowIndex, _rack.Height - 1), Math.Clamp(RackVisibleLeftColumnIndex, 0, _rack.Width), Math.Clamp(RackVisibleRightColumnIndex, 0, _rack.Width));

    private static bool Contains((int Bottom, int Top, int Left, int Right) window, Vector2 place) =>
        place.Y >= window.Bottom && place.Y <= window.Top && place.X >= window.Left && place.X <= window.Right;

    private void ShowRestingWindow()
    {
        ShowMovingWindow();
        if (ScrollVertical) RackVisibleTopRowIndex--;
        else RackVisibleRightColumnIndex--;
    }

    /// <summary>Parts of one row, or column, more are seen.</summary>
    private void ShowMovingWindow()
    {
        if (ScrollVertical)
        {
            RackVisibleBottomRowIndex = (int)MathF.Floor(GameBoardYoffsetCurrent);
            RackVisibleTopRowIndex = RackVisibleBottomRowIndex + RackDimension.kVisibleTilesHigh;
        }
        else
        {
            RackVisibleLeftColumnIndex = (int)MathF.Floor(GameBoardXoffsetCurrent);
            RackVisibleRightColumnIndex = RackVisibleLeftColumnIndex + _rack.Dimension.kVisibleTilesWide;
        }
    }

    private void PlaceBoard()
    {
        var place = _rackView.GameBoardPosition;
        if (ScrollVertical) _rackView.SetGameBoardPosition(place.X, -MiddleRow - GameBoardYoffsetCurrent);
        else _rackView.SetGameBoardPosition((_rack.Dimension.kVisibleTilesWide - 1) * -0.5f - GameBoardXoffsetCurrent, place.Y);
    }
}
