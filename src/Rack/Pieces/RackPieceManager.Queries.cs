/*
 * Looks pieces up in _pieceArray by coordinate, flat index, exact type or class name, and converts
 * between coordinates and indices. Walks over RackPiecesList go cell by cell, so they skip null
 * entries and meet a piece of several cells once for each. GetNeighbors8 alone stores something:
 * it fills _rackPiecesNeighborList the first time a cell is asked for, in the list that OnCreated
 * has sized.
 */
namespace CoreRack;

/// <summary>Finding pieces.</summary>
public sealed partial class RackPieceManager
{
    public RackPiece? GetPiece(Vector2 coord) => _pieceArray.Get(coord);

    public RackPiece? GetPiece(int positionIndex) => _pieceArray.Get(positionIndex);

    /// <summary>One of several cells is there once.</summary>
    public HashSet<RackPiece> GetPieces(IEnumerable<Vector2> coords) => [.. coords.Select(GetPiece).OfType<RackPiece>()];

    public bool HasValidPiece(Vector2 coord) => _pieceArray.HasValidObject(coord);

    /// <summary>Those of exactly that kind; on a board that scrolls, only those that show.</summary>
    public List<T> GetPiecesOfType<T>(bool bSkipFrozen) where T : RackPiece
    {
        var found = new List<T>();
        var (kind, isScrolling) = (typeof(T), rack.IsScrollingEnabled);
        foreach (var piece in RackPiecesList)
        {
            // A subclass of T is left out, and a piece entered in three cells is added three
            // times.
            if (piece == null || piece.GetType() != kind) continue;
            if ((!isScrolling || piece.IsVisibleFruit) && (!bSkipFrozen || piece.FrostCount == 0)) found.Add((T)piece);
        }

        return found;
    }

    /// <summary>
    /// Counts cells rather than distinct pieces: one piece entered in four cells adds four.
    /// </summary>
    public int CountPieces(string className)
    {
        var count = 0;
        foreach (var piece in RackPiecesList)
            if (piece?.ClassName == className) count++;
        return count;
    }

    /// <summary>
    /// Looks only at the cell of the piece's own position; Holds also searches the cells it has
    /// claimed.
    /// </summary>
    public bool IsPieceInRackArray(RackPiece piece) => _pieceArray.Get(piece.Position) == piece;

    /// <summary>Every visual has arrived where its piece stands.</summary>
    public bool AllPiecesSettled()
    {
        foreach (var piece in RackPiecesList)
        {
            if (piece == null) continue;
            if (!piece.IsThere) return false;
            // A piece without a visual has nothing to wait for and counts as settled.
            if (piece.fruit.OrNull() is not { } fruit) continue;
            var place = fruit.Object.LocalPosition;
            // There is no tolerance: a visual at 2.99 whose piece stands at 3 is still on its way.
            if (place.X != piece.Position.X || place.Y != piece.Position.Y) return false;
        }

        return true;
    }

    /// <summary>Around a cell, the pieces that a drag of that colour (-1 for any) can go to; null when there is none.</summary>
    public List<int>? GetNeighbors8(int positionIndex, int foodIndex)
    {
        List<int>? found = null;
        // The indices depend only on the board's size, so they are found once per cell and kept;
        // the pieces in them are read anew on each call.
        foreach (var index in _rackPiecesNeighborList[positionIndex] ??= [.. FindNeighbors(positionIndex)])
        {
            if (_pieceArray.Get(index) is not { } piece || piece.FrostCount == CoreRackSettings.FrostLevels) continue;
            var isDragger = piece.isPieceDragger && !piece.isPieceMovableDragger;
            if (!isDragger && !piece.isPieceFruit && !piece.isPieceDrop) continue;
            // A dragger passes whatever the colour: for foodIndex 2 the result holds draggers and
            // pieces with FoodIndex 2.
            if (foodIndex == -1 || isDragger || piece.FoodIndex == foodIndex) (found ??= []).Add(index);
        }

        return found;
    }

    /// <summary>
    /// The casts cut off fractions, so (2.9, 1) asks for cell (2, 1).
    /// </summary>
    public int GetIndexFromPosition(Vector2 coord) => GetIndexFromPosition((int)coord.X, (int)coord.Y);

    public int GetIndexFromPosition(int x, int y)
    {
        var index = _pieceArray.GetIndexFromCoord(x, y);
        return _pieceArray.IsValidArrayIndex(index) ? index : -1;
    }

    public Vector2 GetPositionFromPositionIndex(int positionIndex)
    {
        // An invalid index gives (0, 0), which is also the coordinate of the corner cell.
        if (!_pieceArray.IsValidArrayIndex(positionIndex)) return Vector2.Zero;
        _pieceArray.GetCoordFromIndex(positionIndex, out var coord);
        return coord;
    }
}
