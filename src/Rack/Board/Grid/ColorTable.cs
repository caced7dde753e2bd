using System.Runtime.Intrinsics;

namespace CoreRack;

/// <summary>
/// The colours of a board as numbers side by side, read once before a search. Sixteen cells are asked at a time, and a border without
/// colours lies all around, so that nobody asks where the board ends.
/// </summary>
public sealed class ColorTable
{
    /// <summary>What has no part in matches.</summary>
    public const short None = -1000;

    /// <summary>How far a search looks beyond the cells that it asks about.</summary>
    private const int Reach = 2;

    private readonly short[] _colors;
    private readonly int _cells;
    private readonly int _row;
    private readonly int _border;

    public ColorTable(RackDimension dimension)
    {
        (_cells, _row) = (dimension.kMaxGridSize, dimension.kMaxGridWidth);
        _border = Reach * _row + Reach;
        _colors = new short[_cells + 2 * _border + Vector256<short>.Count];
        Clear();
    }

    /// <summary>By flat index; those around the board are without colour.</summary>
    public int this[int index]
    {
        get => _colors[_border + index];
        set => _colors[_border + index] = (short)value;
    }

    public void Clear() => Array.Fill(_colors, None);

    /// <summary>
    /// Adds the cells that would stand in a line of three, or in a square, if they had the colours of another table; and apart from that, those that would
    /// stand in one line and in nothing else.
    /// </summary>
    public void FindMatched(ColorTable own, CellSet found, CellSet inOneLine, bool withSquares)
    {
        for (var i = 0; i < _cells; i += Vector256<short>.Count)
        {
            var here = own.At(i);
            var (up, right, down, left) = (Same(here, i + _row), Same(here, i + 1), Same(here, i - _row), Same(here, i - 1));
            var across = left & right | left & Same(here, i - 2) | right & Same(here, i + 2);
            var upright = down & up | down & Same(here, i - 2 * _row) | up & Same(here, i + 2 * _row);
            var square = Vector256<short>.Zero;
            if (withSquares)
                square = up & (left & Same(here, i + _row - 1) | right & Same(here, i + _row + 1))
                    | down & (left & Same(here, i - _row - 1) | right & Same(here, i - _row + 1));
            var isColored = ~Vector256.Equals(here, Vector256.Create(None));
            found.Add(i, (isColored & (across | upright | square)).ExtractMostSignificantBits());
            inOneLine.Add(i, (isColored & (across ^ upright) & ~square).ExtractMostSignificantBits());
        }
    }

    /// <summary>Adds the cells where a piece from beside would complete a line of three, for each side from which it can come: up, right, down, left.</summary>
    public void FindGapsInLines(ReadOnlySpan<CellSet> found)
    {
        for (var i = 0; i < _cells; i += Vector256<short>.Count)
        {
            var (here, up, right, down, left) = (At(i), At(i + _row), At(i + 1), At(i - _row), At(i - 1));
            var (upRight, upDown, upLeft) = (Vector256.Equals(up, right), Vector256.Equals(up, down), Vector256.Equals(up, left));
            var (rightDown, rightLeft, downLeft) = (Vector256.Equals(right, down), Vector256.Equals(right, left), Vector256.Equals(down, left));
            var (longUp, longRight, longDown, longLeft) = (Same(up, i + 2 * _row), Same(right, i + 2), Same(down, i - 2 * _row), Same(left, i - 2));

            // On another side begins a line of two, or the piece joins those on both sides of its way.
            var fromUp = upRight & (longRight | upLeft) | upDown & longDown | upLeft & longLeft;
            var fromRight = upRight & (longUp | rightDown) | rightDown & longDown | rightLeft & longLeft;
            var fromDown = downLeft & (longLeft | rightDown) | rightDown & longRight | upDown & longUp;
            var fromLeft = upLeft & (longUp | downLeft) | downLeft & longDown | rightLeft & longRight;
            found[0].Add(i, (Other(up, here) & fromUp).ExtractMostSignificantBits());
            found[1].Add(i, (Other(right, here) & fromRight).ExtractMostSignificantBits());
            found[2].Add(i, (Other(down, here) & fromDown).ExtractMostSignificantBits());
            found[3].Add(i, (Other(left, here) & fromLeft).ExtractMostSignificantBits());
        }
    }

    /// <summary>Adds the cells where a piece from beside would complete a square.</summary>
    public void FindGapsInSquares(CellSet found)
    {
        for (var i = 0; i < _cells; i += Vector256<short>.Count)
        {
            var (up, right, down, left) = (At(i + _row), At(i + 1), At(i - _row), At(i - 1));
            var (upRight, upDown, upLeft) = (Vector256.Equals(up, right), Vector256.Equals(up, down), Vector256.Equals(up, left));
            var (rightDown, downLeft) = (Vector256.Equals(right, down), Vector256.Equals(down, left));
            var open = IsColor(up) & (upRight & Same(up, i + _row + 1) & (upDown | upLeft) | upLeft & Same(up, i + _row - 1) & (upDown | upRight))
                | IsColor(down) & (rightDown & Same(down, i - _row + 1) & (upDown | downLeft) | downLeft & Same(down, i - _row - 1) & (upDown | rightDown));
            found.Add(i, open.ExtractMostSignificantBits());
        }
    }

    private static Vector256<short> IsColor(Vector256<short> colors) => Vector256.GreaterThanOrEqual(colors, Vector256<short>.Zero);

    private static Vector256<short> Other(Vector256<short> colors, Vector256<short> here) => Vector256.AndNot(IsColor(colors), Vector256.Equals(colors, here));

    private Vector256<short> Same(Vector256<short> colors, int index) => Vector256.Equals(colors, At(index));

    private Vector256<short> At(int index) => Vector256.Create<short>(_colors.AsSpan(_border + index, Vector256<short>.Count));
}
