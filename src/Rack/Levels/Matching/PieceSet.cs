using System.Collections;

namespace CoreRack;

/// <summary>The pieces of a match, each once, in the order in which they joined. Matches are small, so a look through all beats a table.</summary>
public sealed class PieceSet : IReadOnlyList<RackPiece>
{
    private const int FirstCapacity = 4;

    private Member[] _members = [];

    /// <summary>An array of the pieces themselves would look at the kind of each that it takes.</summary>
    private readonly record struct Member(RackPiece Piece);

    public int Count { get; private set; }

    public RackPiece this[int index] => index < Count ? _members[index].Piece : throw new ArgumentOutOfRangeException(nameof(index));

    /// <summary>False when the piece is there already.</summary>
    public bool Add(RackPiece piece) => Insert(Count, piece);

    public bool Insert(int index, RackPiece piece)
    {
        if (Contains(piece)) return false;
        if (Count == _members.Length) Array.Resize(ref _members, Math.Max(FirstCapacity, 2 * Count));
        for (var i = Count++; i > index; i--) _members[i] = _members[i - 1];
        _members[index] = new Member(piece);
        return true;
    }

    public void Move(int from, int to)
    {
        var member = _members[from];
        for (; from > to; from--) _members[from] = _members[from - 1];
        for (; from < to; from++) _members[from] = _members[from + 1];
        _members[to] = member;
    }

    public bool Contains(RackPiece piece)
    {
        for (var i = 0; i < Count; i++)
            if (_members[i].Piece == piece) return true;
        return false;
    }

    public Enumerator GetEnumerator() => new(this);
    IEnumerator<RackPiece> IEnumerable<RackPiece>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(PieceSet set) : IEnumerator<RackPiece>
    {
        private int _next;

        public readonly RackPiece Current => set._members[_next - 1].Piece;
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (_next >= set.Count) return false;
            _next++;
            return true;
        }

        public void Reset() => _next = 0;
        public readonly void Dispose() { }
    }
}
