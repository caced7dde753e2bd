using System.Collections;

namespace CoreRack;

/// <summary>The pieces of a match, each once, in the order in which they joined. Matches are small, so a look through the list beats a table.</summary>
public sealed class PieceSet : IReadOnlyList<RackPiece>
{
    private readonly List<RackPiece> _pieces = [];

    public int Count => _pieces.Count;
    public RackPiece this[int index] => _pieces[index];

    /// <summary>False when the piece is there already.</summary>
    public bool Add(RackPiece piece) => Insert(_pieces.Count, piece);

    public bool Insert(int index, RackPiece piece)
    {
        if (Contains(piece)) return false;
        _pieces.Insert(index, piece);
        return true;
    }

    public void Move(int from, int to)
    {
        if (from == to) return;
        var piece = _pieces[from];
        _pieces.RemoveAt(from);
        _pieces.Insert(to, piece);
    }

    public bool Remove(RackPiece piece) => _pieces.Remove(piece);
    public void Clear() => _pieces.Clear();

    public bool Contains(RackPiece piece)
    {
        foreach (var known in _pieces)
            if (known == piece) return true;
        return false;
    }

    public List<RackPiece>.Enumerator GetEnumerator() => _pieces.GetEnumerator();
    IEnumerator<RackPiece> IEnumerable<RackPiece>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
