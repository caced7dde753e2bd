namespace CoreRack;

/// <summary>
/// The size that all grids of the current board share. A row takes a power of two of slots, so that a cell's flat index
/// is (y &lt;&lt; <see cref="kColumnSizeShift"/>) + x.
/// </summary>
public static class RackDimension
{
    public const int kVisibleTilesHigh = 9;

    /// <summary>A neighbour's neighbour beyond the right edge must land in an empty column, not in the next row.</summary>
    private const int SpareColumns = 2;

    public static int kVisibleTilesWide { get; private set; } = 9;
    public static int kColumnSizeShift { get; private set; }
    public static int kXMask { get; private set; }
    public static int kMaxGridWidth { get; private set; }
    public static int kMaxGridHeight { get; private set; }
    public static int kMaxGridSize { get; private set; }

    /// <summary>Called once for a board, before any of its grids is built. A narrower board keeps the rows of a wider one before it.</summary>
    public static void SetRackDimensions(int width, int height)
    {
        kVisibleTilesWide = width == 10 ? 10 : 9;
        kMaxGridHeight = height;
        if (width >= kXMask)
        {
            var shift = 1;
            while (1 << shift < width + SpareColumns) shift++;
            SetRowShift(shift);
        }

        kMaxGridSize = kMaxGridWidth * kMaxGridHeight;
    }

    /// <summary>Forgets the boards before: random cells are drawn from all slots, so a replay must begin with the same ones.</summary>
    public static void Reset()
    {
        kColumnSizeShift = 0;
        kXMask = 0;
        kMaxGridWidth = 0;
    }

    /// <summary>For a board that another one displaces for a while: its cells are numbered by these.</summary>
    public static (int VisibleWidth, int Height, int Shift) Save() => (kVisibleTilesWide, kMaxGridHeight, kColumnSizeShift);

    public static void Restore((int VisibleWidth, int Height, int Shift) saved)
    {
        (kVisibleTilesWide, kMaxGridHeight) = (saved.VisibleWidth, saved.Height);
        SetRowShift(saved.Shift);
        kMaxGridSize = kMaxGridWidth * kMaxGridHeight;
    }

    private static void SetRowShift(int shift)
    {
        kColumnSizeShift = shift;
        kMaxGridWidth = 1 << shift;
        kXMask = kMaxGridWidth - 1;
    }
}
