namespace CoreRack;

/// <summary>
/// The size that all grids of a board share. A row takes a power of two of slots, so that a cell's flat index is
/// (y &lt;&lt; <see cref="kColumnSizeShift"/>) + x.
/// </summary>
public sealed class RackDimension
{
    public const int kVisibleTilesHigh = 9;

    /// <summary>A neighbour's neighbour beyond the right edge must land in an empty column, not in the next row.</summary>
    private const int SpareColumns = 2;

    public RackDimension(int width, int height)
    {
        kVisibleTilesWide = width == 10 ? 10 : 9;
        kColumnSizeShift = 1;
        while (1 << kColumnSizeShift < width + SpareColumns) kColumnSizeShift++;
        kMaxGridWidth = 1 << kColumnSizeShift;
        kXMask = kMaxGridWidth - 1;
        kMaxGridSize = kMaxGridWidth * height;
    }

    /// <summary>Coordinates are small whole numbers, so the quick way to read them will do.</summary>
    public int GetIndex(Vector2 coord) => (float.ConvertToIntegerNative<int>(coord.Y) << kColumnSizeShift) + float.ConvertToIntegerNative<int>(coord.X);

    public int kVisibleTilesWide { get; }
    public int kColumnSizeShift { get; }
    public int kXMask { get; }
    public int kMaxGridWidth { get; }
    public int kMaxGridSize { get; }
}
