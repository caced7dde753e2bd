/*
 * Draws the knot at the lower right corner of a cell from the ropes that meet there.
 * InitConnectorView has to come first, as it fetches the rope feature and the cell; without the
 * feature nothing is displayed. Each update clears the directions, gathers them again from the
 * ropes' current levels and enables the matching tile.
 */
namespace CoreRack;

/// <summary>The knot at the corner of a cell: of sixteen pictures it shows the one whose ropes leave it as the board's do.</summary>
public sealed class CellDividerConnectorView : RackPicture
{
    public TileMap tileMap = new();

    private RackFeatureRope? _ropeFeature;
    private Vector2 _position;

    public void InitConnectorView(Vector2 position)
    {
        _ropeFeature = rack.OrNull()?.RackDef.GetFeature<RackFeatureRope>();
        _position = position;
        HideTile();
        UpdateDirectionAndDisplay();
    }

    /// <summary>Nothing is shown of what the level hasn't revealed yet.</summary>
    public void UpdateDirectionAndDisplay()
    {
        // Leaves the knot as it is, which after InitConnectorView means hidden. It needs another
        // update once the cells are revealed.
        if (rack.OrNull()?.RackDef.GetFeature<RackFeatureRevealCells>() is { IsEnabled: true } reveal && reveal.WithinRevealCellBounds(_position, -1)) return;
        HideTile();
        UpdateTileDirection();
        DisplayTileMap();
    }

    public void SetVisibility(bool visible)
    {
        if (visible) UpdateDirectionAndDisplay();
        else HideTile();
    }

    public void HideTile()
    {
        // Clears the gathered directions too, so that a rope destroyed since the last update
        // leaves no arm behind.
        tileMap.ClearBitTile();
        tileMap.HideTile();
    }

    public void DisplayTileMap()
    {
        if (_ropeFeature == null) return;
        tileMap.HideTile();
        tileMap.GetTileAndEnable();
    }

    private void UpdateTileDirection()
    {
        const RackFeatureCellDivider.EDirection horizontal =
            RackFeatureCellDivider.EDirection.Horizontal, vertical = RackFeatureCellDivider.EDirection.Vertical;
        // A cell owns the rope on its lower edge and the one on its right edge. For the knot of
        // (2, 3), its own ropes run left and up, the lower one of (3, 3) runs right, and the right
        // one of (2, 2) runs down.
        AddDirection(_position, horizontal, new(-1, 0));
        AddDirection(_position, vertical, new(0, 1));
        AddDirection(_position + Vector2.UnitX, horizontal, new(1, 0));
        AddDirection(_position - Vector2.UnitY, vertical, new(0, -1));
    }

    private void AddDirection(Vector2 coord, RackFeatureCellDivider.EDirection direction, Vector2 step)
    {
        // A destroyed rope may still have its definition, so the level decides and not its
        // presence.
        if (_ropeFeature?.GetDividerAtDir(coord, direction) is { Level: > 0 }) tileMap.AddDirection(_position, _position + step);
    }
}
