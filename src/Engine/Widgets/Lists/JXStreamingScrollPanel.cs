/// <summary>
/// An endless field of cells of which only a window exists. When the player comes near the window's edge, it moves on by a third of its
/// size; what it leaves is destroyed, and whoever listens to <see cref="CellRectInvalidated"/> fills what it uncovers.
/// </summary>
public partial class JXStreamingScrollPanel : Component
{
    public Grid? Grid;
    public ScrollView? DragPanel;
    public bool zeroIsMinimum = true;
    public int initialVirtualWidth = 20;
    public int initialVirtualHeight = 20;
    public int triggerShiftWhenThisCloseToAnEdgeX;
    public int triggerShiftWhenThisCloseToAnEdgeY;

    private Panel? clipPanel;
    private int virtualOffsetX;
    private int virtualOffsetY;
    private int virtualWidth;
    private int virtualHeight;
    private int shiftAmountX;
    private int shiftAmountY;
    private SceneObject?[,] virtualGrid = new SceneObject?[0, 0];
    private bool empty = true;

    /// <summary>Cells without content: x, y, width and height, counted over the whole field.</summary>
    public event Action<int, int, int, int>? CellRectInvalidated;

    /// <summary>Cells that are within the new size stay.</summary>
    public void SetVirtualGridSize(int newWidth, int newHeight)
    {
        if (newWidth < 1 || newHeight < 1) throw new ArgumentException("Width and Height must both be > 0");
        var cells = new SceneObject?[newWidth, newHeight];
        for (var x = 0; x < virtualGrid.GetLength(0); x++)
        {
            for (var y = 0; y < virtualGrid.GetLength(1); y++)
            {
                if (x < newWidth && y < newHeight) cells[x, y] = virtualGrid[x, y];
                else virtualGrid[x, y].OrNull()?.Destroy();
            }
        }

        virtualGrid = cells;
        (virtualWidth, virtualHeight) = (newWidth, newHeight);
        (shiftAmountX, shiftAmountY) = (Math.Max(1, newWidth / 3), Math.Max(1, newHeight / 3));
    }

    public void InvalidateVirtualRect(int vx, int vy, int width, int height) =>
        CellRectInvalidated?.Invoke(vx + virtualOffsetX, vy + virtualOffsetY, width, height);

    /// <summary>The first and the last cell that are seen, both included.</summary>
    public (int x1, int y1, int x2, int y2) GetVisibleCellRect()
    {
        var (width, height) = (Pitch(Grid!.CellWidth), Pitch(Grid.CellHeight));
        var clip = clipPanel!.Clip;
        var place = DragPanel!.Object.LocalPosition;
        var (x1, y1) = ((int)MathF.Floor(-place.X / width), (int)MathF.Floor(place.Y / height));
        if (zeroIsMinimum) (x1, y1) = (Math.Max(x1, 0), Math.Max(y1, 0));
        return (x1, y1, x1 + (int)MathF.Ceiling(clip.Width / width) - 1, y1 + (int)MathF.Ceiling(clip.Height / height) - 1);
    }

    public void Clear(bool raiseInvalidate)
    {
        for (var x = 0; x < virtualWidth; x++)
            for (var y = 0; y < virtualHeight; y++) Empty(x, y);
        if (raiseInvalidate) InvalidateVirtualRect(0, 0, virtualWidth, virtualHeight);
        empty = true;
    }

    /// <summary>Puts a copy of the template at a place of the field; false outside the window.</summary>
    public bool TryCreateCellAt(int x, int y, Template template, out SceneObject? cell)
    {
        cell = null;
        var (column, row) = (x - virtualOffsetX, y - virtualOffsetY);
        if (!IsInside(column, row)) return false;
        Empty(column, row);
        cell = virtualGrid[column, row] = template.Copy(Grid!.Object);
        cell.LocalPosition = new(Grid.CellWidth * x, -Grid.CellHeight * y, 0);
        if (empty) DragPanel!.ResetPosition();
        else DragPanel!.ContentChanged();
        empty = false;
        return true;
    }

    public void RemoveCellAt(int x, int y)
    {
        if (IsInside(x - virtualOffsetX, y - virtualOffsetY)) Empty(x - virtualOffsetX, y - virtualOffsetY);
    }

    protected override void OnCreated()
    {
        clipPanel = DragPanel!.Object.Get<Panel>();
        SetVirtualGridSize(initialVirtualWidth, initialVirtualHeight);
        triggerShiftWhenThisCloseToAnEdgeX = Math.Max(1, triggerShiftWhenThisCloseToAnEdgeX);
        triggerShiftWhenThisCloseToAnEdgeY = Math.Max(1, triggerShiftWhenThisCloseToAnEdgeY);
    }

    protected override void OnFirstRun() => InvalidateVirtualRect(0, 0, virtualWidth, virtualHeight);

    private static float Pitch(float size) => size > 0 ? size : 1;

    private bool IsInside(int column, int row) => column >= 0 && column < virtualWidth && row >= 0 && row < virtualHeight;

    private void Empty(int column, int row)
    {
        virtualGrid[column, row].OrNull()?.Destroy();
        virtualGrid[column, row] = null;
    }
}
