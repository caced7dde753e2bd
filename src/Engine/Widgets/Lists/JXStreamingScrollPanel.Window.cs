/// <summary>How the window follows what is seen.</summary>
public partial class JXStreamingScrollPanel
{
    /// <summary>Moves the window by so many cells; false if it stays where it is.</summary>
    public bool ShiftVirtualOffset(int deltaX, int deltaY)
    {
        var (x, y) = (virtualOffsetX + deltaX, virtualOffsetY + deltaY);
        if (zeroIsMinimum) (x, y) = (Math.Max(0, x), Math.Max(0, y));
        (deltaX, deltaY) = (x - virtualOffsetX, y - virtualOffsetY);
        if (deltaX == 0 && deltaY == 0) return false;
        ShiftContents(deltaX, deltaY);
        (virtualOffsetX, virtualOffsetY) = (x, y);
        if (CellRectInvalidated != null) RaiseInvalidationEvents(deltaX, deltaY);
        return true;
    }

    protected override void OnFrame()
    {
        var (x1, y1, x2, y2) = GetVisibleCellRect();
        ShiftVirtualOffset(
            StepTowards(x1 - triggerShiftWhenThisCloseToAnEdgeX, x2 + triggerShiftWhenThisCloseToAnEdgeX, virtualOffsetX, virtualWidth, shiftAmountX),
            StepTowards(y1 - triggerShiftWhenThisCloseToAnEdgeY, y2 + triggerShiftWhenThisCloseToAnEdgeY, virtualOffsetY, virtualHeight, shiftAmountY));
    }

    /// <summary>A whole step, or as much of it as keeps the side behind covered.</summary>
    private static int StepTowards(int least, int most, int first, int length, int step)
    {
        var last = first + length - 1;
        var by = ((last < most ? 1 : 0) - (least < first ? 1 : 0)) * step;
        if (by > 0 && first + by > least) return Math.Max(0, least - first);
        if (by < 0 && last + by < most) return Math.Min(0, last - most);
        return by;
    }

    private void ShiftContents(int dx, int dy)
    {
        // in the order in which no cell lands on one that hasn't moved yet
        for (var i = 0; i < virtualHeight; i++)
        {
            var row = dy < 0 ? virtualHeight - 1 - i : i;
            for (var j = 0; j < virtualWidth; j++)
            {
                var column = dx < 0 ? virtualWidth - 1 - j : j;
                var cell = virtualGrid[column, row];
                if (!cell.Exists()) continue;
                virtualGrid[column, row] = null;
                if (IsInside(column - dx, row - dy)) virtualGrid[column - dx, row - dy] = cell;
                else cell.Destroy();
            }
        }
    }

    /// <summary>First the columns that were uncovered, then the rest of the rows.</summary>
    private void RaiseInvalidationEvents(int dx, int dy)
    {
        if (dx != 0) InvalidateVirtualRect(dx > 0 ? virtualWidth - dx : 0, 0, Math.Abs(dx), virtualHeight);
        if (dy != 0) InvalidateVirtualRect(dx < 0 ? -dx : 0, dy > 0 ? virtualHeight - dy : 0, virtualWidth - Math.Abs(dx), Math.Abs(dy));
    }
}
