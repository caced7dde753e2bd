namespace CoreRack;

/// <summary>Questions about cells, rows, columns and panels, and what lies on cells.</summary>
public partial class Rack
{
    private const int BeyondEveryBoard = 999;

    private float _winConditionsCompleted;

    public bool WinConditionsUpdated { get; private set; }

    public RackCell? GetCell(Vector2 coord) => _cellArray.Get(coord);

    public RackPiece? GetPiece(Vector2 coord) => PieceManager.GetPiece(coord);

    public RackPiece? GetPiece(Vector2 coord, float xOffset, float yOffset) => PieceManager.GetPiece(new Vector2(coord.X + xOffset, coord.Y + yOffset));

    public RackTile? GetTile(Vector2 coord) => GetCell(coord)?.Tile;

    public bool IsRackFull() => PieceManager.IsRackFull();

    public bool IsWithinRackBoundries(Vector2 coord) => _cellArray.IsWithinRackBoundries(coord);

    public bool IsCoordPlayable(Vector2 coord) => IsWithinRackBoundries(coord) && _cellArray.HasValidObject(coord);

    public RackCell CreateCell(Vector2 coord, RackDefCellType type)
    {
        var cell = RackDef.CellStock.Take(_cellArray.GetIndexFromCoord(coord));
        if (cell == null) cell = new RackCell(this, coord, type);
        else cell.Begin(this, type);
        AddRackCell(coord, cell);
        return cell;
    }

    public bool AddRackCell(Vector2 coord, RackCell cell)
    {
        _cellArray.Set(coord, cell);
        return true;
    }

    /// <summary>The highest row of a column that has a cell; -1 when none has.</summary>
    public int GetTopRow(int column)
    {
        for (var row = Height - 1; row >= 0; row--)
            if (IsCoordPlayable(new Vector2(column, row))) return row;
        return -1;
    }

    /// <summary>The highest row in which any column has a cell.</summary>
    public int GetHighestRow()
    {
        var highest = 0;
        for (var column = 0; column < Width; column++) highest = Math.Max(highest, GetTopRow(column));
        return highest;
    }

    public int GetBottomRow(int column) => Math.Max(0, GetBottomCellOfColumn(column));

    /// <summary>The lowest row of a column that has a cell, at or above the given one; -1 when none has.</summary>
    public int GetBottomCellOfColumn(int column, int lowest = 0)
    {
        for (var row = lowest; row < Height; row++)
            if (IsCoordPlayable(new Vector2(column, row))) return row;
        return -1;
    }

    public int GetLeftmostColumn(int row)
    {
        for (var column = 0; column < Width; column++)
            if (IsCoordPlayable(new Vector2(column, row))) return column;
        return 0;
    }

    public int GetRightmostColumn(int row)
    {
        for (var column = Width - 1; column >= 0; column--)
            if (IsCoordPlayable(new Vector2(column, row))) return column;
        return 0;
    }

    /// <summary>Whether a place, seen in a direction, still lies on the part of the board that shows.</summary>
    public bool CoordinateWithinPhysicalRackBounds(Vector2 coord, Vector2 direction)
    {
        var (left, right) = (RackVisibleLeftColumnIndex, Math.Min(RackVisibleRightColumnIndex, Width - 1)); // the window may be wider
        var (bottom, top) = (RackVisibleBottomRowIndex, RackVisibleTopRowIndex);
        if (direction.X > 0) return coord.X <= LastCell(right, left, -1, 0, column => new Vector2(column, coord.Y));
        if (direction.X < 0) return coord.X >= LastCell(left, right, 1, BeyondEveryBoard, column => new Vector2(column, coord.Y));
        if (direction.Y > 0) return coord.Y <= LastCell(top, bottom, -1, 0, row => new Vector2(coord.X, row));
        if (direction.Y < 0) return coord.Y >= LastCell(bottom, top, 1, BeyondEveryBoard, row => new Vector2(coord.X, row));
        return true;
    }

    /// <summary>The pieces to the left, above, to the right and below.</summary>
    public List<RackPiece> GetNeighborPieces(Vector2 coord, bool checkRopes, Func<RackPiece, bool>? isValid = null)
    {
        var rope = checkRopes && RackDef.GetFeature<RackFeatureRope>() is { IsEnabled: true } enabled ? enabled : null;
        var neighbors = new List<RackPiece>(4);
        foreach (var offset in _neighborOffsets)
        {
            if (rope != null && rope.BlockedByDivider(coord, coord + offset, false)) continue;
            if (GetPiece(coord + offset) is { } piece && (isValid == null || isValid(piece))) neighbors.Add(piece);
        }

        return neighbors;
    }

    public bool IsOnCurrentPanel(Vector2 coord) => RackDef != null && RackDef.GetPanelIndexFromPosition(coord) == RackDef.CurrentPanel;

    public void AdvanceCurrentPanel()
    {
        _winConditionsCompleted = WinLose.WinConditionsCompleted;
        WinConditionsUpdated = true;
        RackDef.CurrentPanel++;
        if (RackDef.CurrentPanel >= RackDef.PanelCount) return;
        RackDef.ResetBetweenPanels();
        EOTPathReached = false;
    }

    public T? GetCellModifier<T>(Vector2 coord) where T : RackCellModifier
    {
        if (RackModifiers.TryGetValue(coord, out var modifiers))
            foreach (var modifier in modifiers)
                if (modifier is T match) return match;
        return null;
    }

    public void AddCellModifier(Vector2 coord, RackCellModifier modifier)
    {
        if (!RackModifiers.TryGetValue(coord, out var modifiers)) RackModifiers.Add(coord, modifiers = []);
        modifiers.Add(modifier);
    }

    public void RemoveCellModifier(Vector2 coord, RackCellModifier modifier)
    {
        if (RackModifiers.TryGetValue(coord, out var modifiers)) modifiers.Remove(modifier);
    }

    public RackTiles Tiles => _tiles ??= new RackTiles(this);

    /// <summary>The layers of mud on a cell; less than 1 without any.</summary>
    public int GetMudLevel(Vector2 coord) => RackDef.Mud?.GetMudLevel(coord) ?? 0;

    /// <summary>Something has hit the cell: a layer of its mud goes.</summary>
    public void PopCellMud(Vector2 coord) => RackDef.Mud?.PopCellMud(coord);

    /// <summary>What flies off to a goal takes the mud below it along; the last layer brings points.</summary>
    public void UseMud(Vector2 coord)
    {
        if (GetMudLevel(coord) == 1) ScorePieces(coord, _score.AddMudRemovalScore(), RackSelection.SelectionType.Mud, 0, -1);
    }

    /// <summary>For makers: a layer of mud more, and none after the deepest.</summary>
    public void DebugCycleMud(Vector2 coord)
    {
        if (IsCoordPlayable(coord)) RackDef.Mud?.SetMudLevel(coord, (Math.Max(0, GetMudLevel(coord)) + 1) % (RackFeatureMud.MAX_LEVEL + 1));
    }

    /// <summary>A blast has cleared the cell: what was about to spread there doesn't.</summary>
    public void RestoreShouldSpread(Vector2 coord)
    {
        if (GetPiece(coord) is { } piece && !piece.IsHazard()) return;
        if (GetTile(coord) is { ShouldSpread: true, CurrOwner: RackTile.Owner.None } tile) tile.ShouldSpread = false;
    }

    public RackTile.Owner GetTileOwner(Vector2 coord) => GetCell(coord)?.Tile.CurrOwner ?? RackTile.Owner.None;

    public void RebuildCascadeFlow(bool bClear)
    {
        if (RackDef.GetFeature<RackFeatureDynamicGravity>() is { IsEnabled: true } gravity) gravity.RebuildFlow(bClear);
        else SetupCellNeighbors(bClear);
    }

    private int LastCell(int from, int to, int step, int otherwise, Func<int, Vector2> at)
    {
        for (var i = from; step > 0 ? i <= to : i >= to; i += step)
            if (GetCell(at(i)) != null) return i;
        return otherwise;
    }
}
