namespace CoreRack;

/// <summary>Whatever shows only a part of a larger board follows its window.</summary>
public partial class RackView
{
    private const float MiddleRow = 4;
    private const float ExtraClipWidth = 0.5f;

    private bool _scrollMaskEnabled;

    private RackClipManager ClipManager => field ??= new(this);

    public void UpdateVisibleDynamicGravityMarkers()
    {
        if (!DynamicGravityMarkers.Exists()) return;
        var (bottom, top, left, right) = GetWindowOnBoard();
        DynamicGravityMarkers.UpdateVisibleTiles(bottom, top, left, right);
    }

    private void ShowWindow(bool isAtRest)
    {
        EnableRackClipping(!isAtRest);
        PlaceBoard();
        var (bottom, top, left, right) = GetWindowOnBoard();
        FruitMan.OrNull()?.RefreshAllFruitsVisibleState(bottom, top, left, right);
        TileManager.OrNull()?.UpdateVisibleTiles(bottom, top, left, right);
        DropArrows.OrNull()?.UpdateVisibleTiles(bottom, top, left, right);
        DynamicGravityMarkers.OrNull()?.UpdateVisibleTiles(bottom, top, left, right);
        foreach (var picture in _pictures) picture.UpdateVisibleTiles(bottom, top, left, right);
        ConveyorArrows.OrNull()?.UpdateVisibleTiles(bottom, top, left, right);
        MudTiles.OrNull()?.UpdateVisibleTiles(bottom, top, left, right);
        UpdateBackgroundTiles(isAtRest);
    }

    /// <summary>While the window moves, the cells around it are drawn, too, and cut where it ends.</summary>
    private void UpdateBackgroundTiles(bool isAtRest)
    {
        if (!TileRenderer.Exists()) return;
        var around = isAtRest ? 0 : 1;
        var corner = ScrollOffset - new Vector2(0.5f);
        TileRenderer.SetEdges(corner.Y, corner.Y + RackDimension.kVisibleTilesHigh, corner.X, corner.X + Rack.Dimension.kVisibleTilesWide);
        TileRenderer.UpdateBgTiles(
            RackVisibleBottomRowIndex - around, RackVisibleTopRowIndex + around, RackVisibleLeftColumnIndex - around, RackVisibleRightColumnIndex + around);
    }

    /// <summary>Cuts off what the frame no longer holds.</summary>
    private void EnableRackClipping(bool enabled)
    {
        if (enabled == _scrollMaskEnabled) return;
        _scrollMaskEnabled = enabled;
        ClipManager.ClipBackgroundTiles(
            Rack, enabled, new Vector2(ExtraClipWidth, 0) + (Rack.RackDef.IsPanelLevel ? CoreRackSettings.RackMaskExtraClipInPanelLevel : Vector2.Zero));
    }

    private (int Bottom, int Top, int Left, int Right) GetWindowOnBoard() =>
        (Math.Max(RackVisibleBottomRowIndex, 0), Math.Min(RackVisibleTopRowIndex, Rack.Height - 1),
            Math.Clamp(RackVisibleLeftColumnIndex, 0, Rack.Width), Math.Clamp(RackVisibleRightColumnIndex, 0, Rack.Width));

    private void PlaceBoard()
    {
        if (Rack.RackDef.ScrollManager.ScrollVertical) SetGameBoardPosition(GameBoardPosition.X, -MiddleRow - ScrollOffset.Y);
        else SetGameBoardPosition((Rack.Dimension.kVisibleTilesWide - 1) * -0.5f - ScrollOffset.X, GameBoardPosition.Y);
    }
}
