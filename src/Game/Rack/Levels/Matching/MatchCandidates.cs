namespace CoreRack;

/// <summary>
/// Tells at a glance which pieces of the board can stand in a match, so that a search builds matches for those alone. On a
/// board at rest it finds none and makes nothing.
/// </summary>
public sealed class MatchCandidates
{
    private const int NoColor = int.MinValue;

    /// <summary>The colour of every matchable piece, with empty rows around the board.</summary>
    private int[] _colors = [];

    private int _stride;

    /// <summary>Fills the list in the order of the board's table. It may name a piece too many, never one too few.</summary>
    public void Find(Rack rack, List<RackPiece> candidates)
    {
        candidates.Clear();
        var pieces = rack.PieceManager.RackPiecesList;
        ReadColors(pieces);
        var withSquares = rack.isSquareMatchEnabled;
        for (var i = 0; i < pieces.Length; i++)
        {
            if (pieces[i] is not { } piece) continue;
            var at = i + 2 * _stride;
            // What can't be matched can still begin a match, as a drop does on its way out.
            var color = _colors[at] != NoColor ? _colors[at] : piece.FoodIndex;
            if (StandsInLine(at, color) || withSquares && StandsInSquare(at, color) || piece.isPieceDrop && piece.CanTrigger()) candidates.Add(piece);
        }
    }

    private void ReadColors(RackPiece?[] pieces)
    {
        _stride = RackDimension.kMaxGridWidth;
        var size = pieces.Length + 4 * _stride;
        if (_colors.Length != size) _colors = new int[size];
        Array.Fill(_colors, NoColor);
        for (var i = 0; i < pieces.Length; i++)
        {
            if (pieces[i] is { } piece && piece.IsMatchableFast()) _colors[i + 2 * _stride] = piece.FoodIndex;
        }
    }

    private bool StandsInLine(int at, int color) => StandsInLine(at, color, 1) || StandsInLine(at, color, _stride);

    private bool StandsInLine(int at, int color, int step) =>
        _colors[at + step] == color
            ? _colors[at - step] == color || _colors[at + 2 * step] == color
            : _colors[at - step] == color && _colors[at - 2 * step] == color;

    private bool StandsInSquare(int at, int color) =>
        _colors[at - 1] == color && StandsInSquare(at, color, -1) || _colors[at + 1] == color && StandsInSquare(at, color, 1);

    private bool StandsInSquare(int at, int color, int side) =>
        _colors[at + _stride] == color && _colors[at + _stride + side] == color || _colors[at - _stride] == color && _colors[at - _stride + side] == color;
}
