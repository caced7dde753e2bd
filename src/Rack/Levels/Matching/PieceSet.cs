using System.Collections;

namespace CoreRack;

/// <summary>The pieces of a match, each once, in the order in which they joined. Matches are small, so a look through all beats a table.</summary>
public sealed class PieceSet : IReadOnlyList<RackPiece>
{
    private const int FirstCapacity = 4;

    private RackPiece[] _pieces = [];

    public int Count { get; private set; }

    public RackPiece this[int index] => index < Count ? _pieces[index] : throw new ArgumentOutOfRangeException(nameof(index));

    /// <summary>False when the piece is there already.</summary>
    public bool Add(RackPiece piece) => Insert(Count, piece);

    public bool Insert(int index, RackPiece piece)
    {
        if (Contains(piece)) return false;
        if (Count == _pieces.Length) Array.Resize(ref _pieces, Math.Max(FirstCapacity, 2 * Count));
        for (var i = Count++; i > index; i--) _pieces[i] = _pieces[i - 1];
        _pieces[index] = piece;
        return true;
    }

    public void Move(int from, int to)
    {
        var piece = _pieces[from];
        for (; from > to; from--) _pieces[from] = _pieces[from - 1];
        for (; from < to; from++) _pieces[from] = _pieces[from + 1];
        _pieces[to] = piece;
    }

    public bool Contains(RackPiece piece)
    {
        for (var i = 0; i < Count; i++)
            if (_pieces[i] == piece) return true;
        return false;
    }

    public ArraySegment<RackPiece>.Enumerator GetEnumerator() => new ArraySegment<RackPiece>(_pieces, 0, Count).GetEnumerator();
    IEnumerator<RackPiece> IEnumerable<RackPiece>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
