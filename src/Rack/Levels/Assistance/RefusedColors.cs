using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace CoreRack;

/// <summary>
/// Which colours a new cell refuses: those that would match there, or that would let one swap make a match. <typeparamref name="T"/> is a set of
/// colours, or one for each of several trials, of which all are answered at once.
/// </summary>
/// <param name="colors">The colour of each cell; none while it needs one.</param>
/// <param name="swappableColors">The same where a piece can be swapped.</param>
/// <param name="holes">All colours where a piece can be swapped, else none.</param>
/// <param name="row">From a cell to the one above.</param>
internal readonly ref struct RefusedColors<T>(T[] colors, T[] swappableColors, T[] holes, int row) where T : struct, IBitwiseOperators<T, T, T>
{
    /// <summary>So many cells away may lie what a colour is refused for.</summary>
    public const int Reach = 3;

    private readonly ref T _colors = ref MemoryMarshal.GetArrayDataReference(colors);
    private readonly ref T _swappableColors = ref MemoryMarshal.GetArrayDataReference(swappableColors);
    private readonly ref T _holes = ref MemoryMarshal.GetArrayDataReference(holes);

    public T Find(int cell, bool square, bool three, bool twoInRow)
    {
        T left = Get(cell - 1), right = Get(cell + 1), below = Get(cell - row), above = Get(cell + row);
        var refused = FindLines(cell, 1) | FindLines(cell, row)
            // What would leave only the last corner of a square to fill.
            | right & above & GetHole(cell + row + 1) | left & Get(cell - 1 + row) & GetHole(cell + row) | below & Get(cell - row + 1) & GetHole(cell + 1);
        if (twoInRow) refused |= left | right | below | above;
        if (three)
        {
            T upLeft = Get(cell + row - 1), upRight = Get(cell + row + 1), downLeft = Get(cell - row - 1), downRight = Get(cell - row + 1);
            refused |= FindNearLines(cell, 1, row, left, right, upRight, downRight) | FindNearLines(cell, -1, row, right, left, upLeft, downLeft)
                | FindNearLines(cell, row, 1, below, above, upRight, upLeft) | FindNearLines(cell, -row, 1, above, below, downRight, downLeft);
        }

        if (square)
            refused |= FindNearSquares(cell, 1, row) | FindNearSquares(cell, row, -1) | FindNearSquares(cell, -1, -row) | FindNearSquares(cell, -row, 1);
        return refused;
    }

    private T Get(int cell) => Unsafe.Add(ref _swappableColors, cell);

    private T GetHole(int cell) => Unsafe.Add(ref _holes, cell);

    private T FindLines(int cell, int step)
    {
        T before = Unsafe.Add(ref _colors, cell - step), after = Unsafe.Add(ref _colors, cell + step);
        return before & after | before & Unsafe.Add(ref _colors, cell - 2 * step) | after & Unsafe.Add(ref _colors, cell + 2 * step);
    }

    /// <summary>The colours with which a swap would make a line of three, whose hole lies one or two cells ahead. Named as seen from the hole.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private T FindNearLines(int cell, int ahead, int aside, T behind, T inHole, T left, T right)
    {
        var (hole, second) = (cell + ahead, cell + 2 * ahead);
        T beyond = Get(second), last = Get(second + ahead);
        var moved = left & right | left & Get(hole + 2 * aside) | right & Get(hole - 2 * aside) | beyond & last;
        var joined = behind & (left | right | beyond) | beyond & (left | right);
        var joinedFromAfar = inHole & (Get(second + aside) | Get(second - aside) | last);
        return (moved | joined) & GetHole(hole) | joinedFromAfar & GetHole(second);
    }

    /// <summary>The colours with which a swap would make a square, whose hole lies ahead or, seen from there, aside.</summary>
    private T FindNearSquares(int cell, int ahead, int aside)
    {
        var (hole, corner) = (cell + ahead, cell + ahead + aside);
        T left = Get(hole + aside), right = Get(hole - aside), beyond = Get(hole + ahead), besideLeft = Get(cell + aside);
        var moved = beyond & (left & Get(corner + ahead) | right & Get(hole + ahead - aside));
        var joined = left & besideLeft & (beyond | right) | right & Get(cell - aside) & (beyond | left);
        var joinedAcross = Get(hole) & besideLeft & (Get(corner + ahead) | Get(corner + aside));
        return (moved | joined) & GetHole(hole) | joinedAcross & GetHole(corner);
    }
}
