using System.Globalization;

namespace CoreRack;

/// <summary>
/// The ground of the cells, where a level is about it: what each side has taken, the way that is being laid, the jam that spreads. It shows who holds
/// a cell; the board decides that.
/// </summary>
public sealed partial class RackTileManager : RackPart
{
    private const float AboveGround = -0.005f;
    private const float ShrinkTime = 0.5f;

    private Template? _tileIndicatorTemplate;
    private RackCell?[]? _cellList;

    /// <summary>The finger that shows what the opponent does; hidden until then.</summary>
    public SceneObject? HandObject { get; private set; }

    public RackTile.Owner CurrTurn => rack.Tiles.CurrTurn;

    /// <summary>Lays out the ground as the level begins.</summary>
    public void PreStart()
    {
        _cellList ??= rack.OrNull()?._cellArray.List;
        PopulateInitialTiles();
    }

    public void PopulateInitialTiles()
    {
        foreach (var cell in _cellList ?? [])
            if (cell != null && !cell.IsFallThroughOrOOB() && !cell.IsEndOfPath()) PopulateInitialTile(cell);
    }

    public void PopulateInitialTile(RackCell cell)
    {
        var tile = cell.Tile;
        if (CreateTileIndicator(cell) is { } indicator)
        {
            indicator.IsActive = tile.CurrOwner != RackTile.Owner.None || rack.OrNull() is { IsInPathLevel: true };
            if (indicator.IsActive) ShowOwner(tile);
            if (tile.CurrOwner == RackTile.Owner.Spread && rack.OrNull() is { IsInSpreadLevel: true }) indicator.IsActive = false; // the common ground shows it
        }
    }

    /// <summary>Null where nobody looks, and on panels of a level of paths that have none.</summary>
    public SceneObject? CreateTileIndicator(RackCell cell)
    {
        if (DisableGraphics || _tileIndicatorTemplate == null) return null;
        if (rack.OrNull() is { RackDef.IsPanelLevel: true, IsInPathLevel: true }
            && !rack.WinLose.HasWinConditionInPanel(RackWinLose.EndCondition.Path, CoreRackUtilityLibrary.GetPanelBinByCoord(rack, cell.Position)))
            return null;
        var indicator = _tileIndicatorTemplate.Copy(Object);
        indicator.Name = string.Create(CultureInfo.InvariantCulture, $"RackItem_TileIndicator_{cell.Position.X}_{cell.Position.Y}");
        (indicator.LocalPosition, indicator.LocalRotation, indicator.LocalScale) = (new Vector3(cell.Position, AboveGround), Quaternion.Identity, Vector3.One);
        return cell.Tile.Indicator = indicator;
    }

    /// <summary>Nothing of the way is shown; it is still there.</summary>
    public void ResetPathTiles()
    {
        foreach (var cell in rack.Tiles.GetPathTileList()) cell.Tile.Indicator.OrNull()?.Get<RackTileIndicatorPath>()?.HideTile();
    }

    private void LightWay(List<Vector2> way, int index)
    {
        if (rack.GetTile(way[index]) is not { } tile || tile.Indicator.OrNull() is not { } indicator) return;
        indicator.IsActive = true;
        indicator.Get<RackTileIndicatorPath>()?.SetTileSprite(tile.CurrOwner, tile.CurrLevel, way, index);
    }

    public static RackTile.Owner GetTileOwner(Rack rack, Vector2 position) => rack.OrNull()?.GetTileOwner(position) ?? RackTile.Owner.None;

    public bool IsYourTurn() => CurrTurn != RackTile.Owner.Theirs;

    public void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn)
    {
        if (rack.OrNull() is { IsInSpreadLevel: true })
        {
            rack.RackDef.GetFeature<RackFeatureSpread>()?.UpdateVisibleSpreadList(bottomRow, topRow, leftColumn, rightColumn);
            return;
        }

        foreach (var cell in _cellList ?? [])
            if (cell != null) CoreRackUtilityLibrary.UpdateVisibleTiles(cell.Position, cell.Tile.Indicator, bottomRow, topRow, leftColumn, rightColumn);
    }

    /// <summary>The way has been walked: it goes.</summary>
    public void ShrinkAndHideIndicatorTiles()
    {
        var rackDef = rack.OrNull()?.RackDef;
        foreach (var cell in _cellList ?? [])
        {
            if (cell == null || rackDef is { IsPanelLevel: true } && rackDef.GetPanelIndexFromPosition(cell.Position) != rackDef.CurrentPanel) continue;
            cell.Tile.Indicator.OrNull()?.Get<RackTileIndicatorPath>()?.ShrinkAndHide(cell.Tile.CurrOwner, Vector3.Zero, ShrinkTime);
        }
    }

    private static void ShowTile(RackTile tile)
    {
        if (!tile.Indicator.Exists()) return;
        tile.Indicator.IsActive = tile.CurrOwner != RackTile.Owner.None;
        ShowOwner(tile);
    }

    private static void ShowOwner(RackTile tile) => tile.Indicator.OrNull()?.Get<RackTileIndicator>()?.SetTileSprite(tile.CurrOwner, tile.CurrLevel);
}
