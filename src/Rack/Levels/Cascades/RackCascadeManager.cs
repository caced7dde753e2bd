namespace CoreRack;

/// <summary>
/// Along which cells the pieces of a level fall, and how the board settles after a clear. Pieces fall straight along the
/// flow of their cells; what no straight fall reaches is filled by diagonal slides.
/// </summary>
public sealed partial class RackCascadeManager
{
    public const int kMaxTeleportPairs = 10;

    private static readonly RackCellSort _fromLeft = new() { mode = RackCellSort.Mode.Left };
    private static readonly RackCellSort _fromRight = new() { mode = RackCellSort.Mode.Right };

    private readonly RackDef _rackDef;
    private readonly List<RackCell> _cells = [];
    private Rack? _rack;
    private bool _isOutdated;
    private bool _hasAncestors;

    public RackCascadeManager(RackDef rackDef) => _rackDef = rackDef;

    /// <summary>Cells through which new pieces enter.</summary>
    public HashSet<Vector2> RackIns { get; } = [];

    /// <summary>Cells where drops leave the board.</summary>
    public HashSet<Vector2> DropMarkers { get; } = [];

    public HashSet<Vector2> FallThrough { get; set; } = [];
    public HashSet<int> NoDropColumns { get; } = [];

    /// <summary>Columns that hidden areas close to new pieces.</summary>
    public HashSet<int> RevealCellsNoDropColumns { get; } = [];

    /// <summary>Columns that dividers close to new pieces.</summary>
    public HashSet<int> CellDividerNoDropColumns { get; } = [];

    /// <summary>All cells, the furthest downstream first, and within those from the right or from the left.</summary>
    public List<RackCell> CascadeOrderedCellListLeft => SortCells(_fromLeft);
    public List<RackCell> CascadeOrderedCellListRight => SortCells(_fromRight);

    private bool HasPlainGravity => !usingFlowMap && !usingInsMap && _rackDef.GetFeature<RackFeatureDynamicGravity>() is not { IsEnabled: true };

    /// <summary>Binds the level to a new board, which opens its columns itself.</summary>
    public void Initialize()
    {
        _rack = _rackDef.Rack;
        _isOutdated = false;
        if (!usingInsMap) RackIns.Clear();
    }

    /// <summary>Gives the board's cells their flow, once the pieces are placed.</summary>
    public void SetupRack(Rack rack)
    {
        foreach (var def in CellFlowDefs)
        {
            if (rack.GetCell(def.coord) is not { } cell) continue;
            cell.SetFlow(def._flow);
            if (def._teleportIndex >= 0) cell._teleportIndex = def._teleportIndex;
        }

        if (DropMarkers.Count > 0) return;
        var feet = new HashSet<(int Column, int Panel)>();
        for (var column = 0; column < rack.Width; column++)
            for (var row = 0; row < rack.Height; row++)
            {
                var place = new Vector2(column, row);
                if (rack.GetCell(place) == null || !feet.Add((column, _rackDef.GetPanelIndexFromPosition(place)))) continue;
                if (_rackDef.GetCurrentRackTargets(place)?.Exists(static target => target.ClassName is "drop" or "dropL") == true) SetDropMarker(place);
            }
    }

    /// <summary>Links the cells along the flow; clear forgets through which cells pieces entered so far.</summary>
    public void SetupCellCascadeNeighbors(bool clear)
    {
        var rack = _rack!;
        _isOutdated = false;
        if (HasPlainGravity) OpenColumns(rack, clear);
        foreach (var spawner in _rackDef.GetFeature<RackFeatureSpawners>()?.GetSpawnerLocations() ?? []) RackIns.Add(spawner);

        _cells.Clear();
        foreach (var cell in rack._cellArray.List)
        {
            if (cell != null) _cells.Add(cell);
        }

        BeginFlow();
        var hasChanged = HasFlowChanged();
        if (hasChanged)
            foreach (var cell in _cells) cell.ClearCascadeNeighbors();
        foreach (var place in RackIns) rack.GetCell(place)?.BecomeEntry();
        if (!hasChanged) return;
        _hasAncestors = false;
        foreach (var cell in _cells) cell.SetupInitialCascadeNeighbors();
        foreach (var cell in _cells) cell.UpdateTeleportsWithoutIns();
        TabulateFlow();
    }

    /// <summary>A way has opened: the cells are linked anew before anybody follows them.</summary>
    public void ForgetLinks() => _isOutdated = true;

    /// <summary>Before somebody follows the links of the cells.</summary>
    public void UpdateLinks()
    {
        if (_isOutdated) SetupCellCascadeNeighbors(false);
    }

    public bool CanReceiveDrop(Vector2 position) => DropMarkers.Contains(position);
    public HashSet<Vector2> GetDropMarkers() => DropMarkers;
    public void SetDropMarker(Vector2 position) => DropMarkers.Add(position);

    public static Vector2 GetCoordFromIndex(Rack rack, int index) => new(index & rack.Dimension.kXMask, index >> rack.Dimension.kColumnSizeShift);

    private void OpenColumns(Rack rack, bool clear)
    {
        if (clear) RackIns.Clear();
        for (var column = 0; column < rack.Width; column++)
        {
            if (RevealCellsNoDropColumns.Contains(column) || CellDividerNoDropColumns.Contains(column) || IsClosed(column)) continue;
            var row = rack.GetTopRow(column);
            if (row >= 0) RackIns.Add(new Vector2(column, row));
        }
    }

    private bool IsClosed(int column)
    {
        return NoDropColumns.Contains(column);
    }

    private List<RackCell> SortCells(RackCellSort order)
    {
        CountAncestors();
        var sorted = new List<RackCell>(_cells);
        sorted.SortInPlace(order);
        return sorted;
    }

    private void CountAncestors()
    {
        if (_hasAncestors) return;
        _hasAncestors = true;
        foreach (var cell in _cells)
            if (cell._ancestorCount == -1) cell.CalculateAncestorCount(0);
    }
}
