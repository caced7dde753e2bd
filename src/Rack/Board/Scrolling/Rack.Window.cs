namespace CoreRack;

/// <summary>What shows of the board. Of one that is larger than the window only that part is played.</summary>
public partial class Rack
{
    /// <summary>The lowest row is 0, also on boards with fewer rows than these.</summary>
    private const int HighestVisibleRow = RackDimension.kVisibleTilesHigh - 1;

    /// <summary>Of a board that is larger than what shows of it.</summary>
    public RackScrollManager? ScrollingWindow => RackDef.ScrollManager is { IsScrollingEnabled: true } window ? window : null;

    /// <summary>Its middle, in cells.</summary>
    public Vector2 Center => Size * 0.5f - new Vector2(0.5f);

    public int RackVisibleTopRowIndex => ScrollingWindow?.RackVisibleTopRowIndex ?? HighestVisibleRow;
    public int RackVisibleBottomRowIndex => ScrollingWindow?.RackVisibleBottomRowIndex ?? 0;
    public int RackVisibleLeftColumnIndex => ScrollingWindow?.RackVisibleLeftColumnIndex ?? 0;
    public int RackVisibleRightColumnIndex => ScrollingWindow?.RackVisibleRightColumnIndex ?? Dimension.kVisibleTilesWide - 1;

    public bool IsCoordVisible(int x, int y) =>
        y >= RackVisibleBottomRowIndex && y <= RackVisibleTopRowIndex && x >= RackVisibleLeftColumnIndex && x <= RackVisibleRightColumnIndex;

    public bool RowIsOnScreen(int row) => ScrollingWindow?.RowIsOnScreen(row) != false;

    public bool ColumnIsOnScreen(int column) => ScrollingWindow?.ColumnIsOnScreen(column) != false;

    public bool CoordIsOnScreen(int x, int y) => RowIsOnScreen(y) && ColumnIsOnScreen(x);

    /// <summary>The player sees a cell there, and no sky.</summary>
    public bool ShowsCell(Vector2 cell) => IsCoordPlayable(cell) && CoordIsOnScreen((int)cell.X, (int)cell.Y);
}
