/*
 * Turns the direction in which pieces fall and works out where new ones enter.
 * InitCascadeDirection rebuilds the flow definitions for the whole level, while
 * ChangeCascadeDirection passes a new direction to the live cells those definitions name. Both end
 * in ChangeIns, which refills RackIns by searching each visible line from its upstream side.
 * HasFlowChanged compares the cells' directions and RackIns with those of the last linking.
 */
namespace CoreRack;

/// <summary>Levels on which a move changes where down is.</summary>
public sealed partial class RackCascadeManager
{
    /// <summary>Gives every cell of the level the same flow.</summary>
    public void InitCascadeDirection(RackCell.FlowDirection direction)
    {
        CellFlowDefs.Clear();
        for (var y = 0; y < _rackDef.Height; y++)
            for (var x = 0; x < _rackDef.Width; x++) SetFlow(new Vector2(x, y), direction, -1);
        ChangeIns(direction);
    }

    public void ChangeCascadeDirection(RackCell.FlowDirection direction)
    {
        ChangeFlow(direction);
        ChangeIns(direction);
    }

    /// <summary>
    /// Reaches only coordinates listed in CellFlowDefs, and passes over those where the rack has no
    /// cell. The definitions themselves are not rewritten here.
    /// </summary>
    public void ChangeFlow(RackCell.FlowDirection direction)
    {
        if (!_rack.Exists()) return;
        foreach (var def in CellFlowDefs) _rack.GetCell(def.coord)?.SetFlow(direction);
    }

    /// <summary>New pieces enter on the side from which everything flows.</summary>
    public void ChangeIns(RackCell.FlowDirection direction)
    {
        // Without a rack the old entries stay; they are cleared only once they can be worked out
        // again.
        if (!_rack.Exists()) return;
        RackIns.Clear();
        var isSideways = direction is RackCell.FlowDirection.Left or RackCell.FlowDirection.Right;
        // A line is a row when the flow is sideways and a column otherwise, so each contributes at
        // most one entry.
        for (var line = 0; line < (isSideways ? _rackDef.Height : _rackDef.Width); line++)
        {
            if (isSideways ? !IsRowOnScreen(line) : !IsColumnOnScreen(line)) continue;
            // The search starts opposite to the flow. With Left, row 3 and visible columns 0 to 8,
            // of which 8 is not playable there, the entry is (7, 3). Any direction not named here
            // enters from the top.
            var (cell, beyond) = direction switch
            {
                RackCell.FlowDirection.Up => (new Vector2(line, GetBottomMostRowForColumn(line)), new Vector2(0, -1)),
                RackCell.FlowDirection.Left => (new Vector2(GetRightMostColumnForRow(line), line), new Vector2(1, 0)),
                RackCell.FlowDirection.Right => (new Vector2(GetLeftMostColumnForRow(line), line), new Vector2(-1, 0)),
                _ => (new Vector2(line, GetTopMostRowForColumn(line)), new Vector2(0, 1)),
            };
            // A line without a playable cell gives -1, which lands in X for a row and in Y for a
            // column, hence both tests.
            if (cell.X < 0 || cell.Y < 0) continue;
            if (!NoDropColumns.Contains(line)) RackIns.Add(cell);
        }
    }

    public bool IsColumnOnScreen(int column) => _rack.Exists() && _rack.ColumnIsOnScreen(column);
    public bool IsRowOnScreen(int row) => _rack.Exists() && _rack.RowIsOnScreen(row);

    /// <summary>These four give the first cell of a visible line from one side, or -1.</summary>
    public int GetTopMostRowForColumn(int column) =>
        _rack.Exists() ? FindFirst(_rack.RackVisibleTopRowIndex, _rack.RackVisibleBottomRowIndex, row => new Vector2(column, row)) : -1;

    public int GetBottomMostRowForColumn(int column) =>
        _rack.Exists() ? FindFirst(_rack.RackVisibleBottomRowIndex, _rack.RackVisibleTopRowIndex, row => new Vector2(column, row)) : -1;

    public int GetLeftMostColumnForRow(int row) =>
        _rack.Exists() ? FindFirst(_rack.RackVisibleLeftColumnIndex, _rack.RackVisibleRightColumnIndex, column => new Vector2(column, row)) : -1;

    public int GetRightMostColumnForRow(int row) =>
        _rack.Exists() ? FindFirst(_rack.RackVisibleRightColumnIndex, _rack.RackVisibleLeftColumnIndex, column => new Vector2(column, row)) : -1;

    /// <summary>
    /// Walks from one end to the other in either direction, both ends included, and returns the
    /// first playable index.
    /// </summary>
    private int FindFirst(int from, int to, Func<int, Vector2> cell)
    {
        for (var step = Math.Sign(to - from); ; from += step)
        {
            if (_rack!.IsCoordPlayable(cell(from))) return from;
            // Tested after the cell itself, so the last one still counts. It also ends the walk
            // when both ends are equal and the step is 0.
            if (from == to) return -1;
        }
    }
}
