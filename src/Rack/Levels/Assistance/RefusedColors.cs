using System.Runtime.Intrinsics;

namespace CoreRack;

/// <summary>
/// Which colours a new cell refuses: those that would match there, or that would let one swap make a match. The new cells may have other colours in
/// each of several trials, of which all are answered at once.
/// </summary>
internal sealed class RefusedColors(Rack rack)
{
    /// <summary>A set of colours for each trial.</summary>
    private struct Colors
    {
        public Vector256<uint> OfAll;
        public Vector256<uint> OfSwappable;
    }

    public static int Trials => Vector256<uint>.Count;

    private readonly int _row = rack.Dimension.kMaxGridWidth;
    private readonly bool _hasSquares = rack.isSquareMatchEnabled;
    private Colors[] _colors = [];
    private AiRackPiece[] _pieces = [];

    /// <summary>Takes over the pieces with the margins around them. Cells are known by their place among these.</summary>
    public void Read(AiRackPiece[] pieces)
    {
        if (_colors.Length != pieces.Length) _colors = new Colors[pieces.Length];
        _pieces = pieces;
        for (var i = 0; i < pieces.Length; i++)
            (_colors[i].OfAll, _colors[i].OfSwappable) = (Vector256.Create(pieces[i].Color), Vector256.Create(pieces[i].SwappableColor));
    }

    /// <summary>The colour that a new cell gets in each trial; none where it needs one again.</summary>
    public void Set(int cell, Vector256<uint> colors) => _colors[cell].OfAll = _colors[cell].OfSwappable = colors;

    public Vector256<uint> Find(int cell, bool square, bool three, bool twoInRow)
    {
        var refused = FindLines(cell, 1) | FindLines(cell, _row) | FindCorners(cell);
        if (twoInRow) refused |= Get(cell - 1) | Get(cell + 1) | Get(cell - _row) | Get(cell + _row);
        if (three) refused |= FindNearLines(cell, 1, _row) | FindNearLines(cell, -1, _row) | FindNearLines(cell, _row, 1) | FindNearLines(cell, -_row, 1);
        if (square && _hasSquares)
            refused |= FindNearSquares(cell, 1, _row) | FindNearSquares(cell, _row, -1) | FindNearSquares(cell, -1, -_row) | FindNearSquares(cell, -_row, 1);
        return refused;
    }

    private Vector256<uint> Get(int cell) => _colors[cell].OfSwappable;

    /// <summary>All colours if a piece can be swapped there, else none.</summary>
    private Vector256<uint> GetHole(int cell) => Vector256.Create(_pieces[cell].Swappable);

    private Vector256<uint> FindLines(int cell, int step)
    {
        Vector256<uint> before = _colors[cell - step].OfAll, after = _colors[cell + step].OfAll;
        return before & after | before & _colors[cell - 2 * step].OfAll | after & _colors[cell + 2 * step].OfAll;
    }

    /// <summary>The colours that would leave only the last corner of a square to fill.</summary>
    private Vector256<uint> FindCorners(int cell) =>
        Get(cell + 1) & Get(cell + _row) & GetHole(cell + _row + 1)
        | Get(cell - 1) & Get(cell - 1 + _row) & GetHole(cell + _row)
        | Get(cell - _row) & Get(cell - _row + 1) & GetHole(cell + 1);

    /// <summary>The colours with which a swap would make a line of three, whose hole lies one or two cells ahead.</summary>
    private Vector256<uint> FindNearLines(int cell, int ahead, int aside)
    {
        var (hole, second) = (cell + ahead, cell + 2 * ahead);
        var (left, right, beyond, last) = (Get(hole + aside), Get(hole - aside), Get(second), Get(second + ahead));
        var moved = left & right | left & Get(hole + 2 * aside) | right & Get(hole - 2 * aside) | beyond & last;
        var joined = Get(cell - ahead) & (left | right | beyond) | beyond & (left | right);
        var joinedFromAfar = Get(hole) & (Get(second + aside) | Get(second - aside) | last);
        return (moved | joined) & GetHole(hole) | joinedFromAfar & GetHole(second);
    }

    /// <summary>The colours with which a swap would make a square, whose hole lies ahead or, seen from there, aside.</summary>
    private Vector256<uint> FindNearSquares(int cell, int ahead, int aside)
    {
        var (hole, corner) = (cell + ahead, cell + ahead + aside);
        var (left, right, beyond, besideLeft) = (Get(hole + aside), Get(hole - aside), Get(hole + ahead), Get(cell + aside));
        var moved = beyond & (left & Get(corner + ahead) | right & Get(hole + ahead - aside));
        var joined = left & besideLeft & (beyond | right) | right & Get(cell - aside) & (beyond | left);
        var joinedAcross = Get(hole) & besideLeft & (Get(corner + ahead) | Get(corner + aside));
        return (moved | joined) & GetHole(hole) | joinedAcross & GetHole(corner);
    }
}
