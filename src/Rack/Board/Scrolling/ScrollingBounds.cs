/*
 * Grows a box of whole cells: a caller starts from Empty, adds positions one by one, then reads
 * the extremes, both ends included.
 */
namespace CoreRack;

/// <summary>The rows and columns in which something is left to do.</summary>
public struct ScrollingBounds(int rowMax, int rowMin, int colMax, int colMin)
{
    /// <summary>
    /// The extremes are inverted, so the first Add replaces all four; until then rowMax lies below
    /// rowMin.
    /// </summary>
    public static readonly ScrollingBounds Empty = new(int.MinValue, int.MaxValue, int.MinValue, int.MaxValue);

    public int rowMax = rowMax;
    public int rowMin = rowMin;
    public int colMax = colMax;
    public int colMin = colMin;

    public void Add(Vector2 position)
    {
        var (x, y) = ((int)position.X, (int)position.Y);
        (rowMax, rowMin) = (Math.Max(rowMax, y), Math.Min(rowMin, y));
        (colMax, colMin) = (Math.Max(colMax, x), Math.Min(colMin, x));
    }
}
