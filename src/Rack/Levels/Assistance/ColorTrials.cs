using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace CoreRack;

/// <summary>
/// Colours new cells in several ways at once. The first trial takes the colours of a pool in their order, the next begins with the second of them, and so
/// on; what comes before that one stands at the end.
/// </summary>
internal sealed class ColorTrials(int row)
{
    private const int WordBits = 32;

    private ColorSets[] _colors = [];
    private ColorSets[] _swappableColors = [];
    private ColorSets[] _holes = [];

    /// <summary>The different colours of the pool.</summary>
    private readonly List<uint> _pool = [];

    /// <summary>For each of them where it stands in the pool, a bit for each place, and the whole pool once more behind that.</summary>
    private ulong[] _places = [];
    private int _placeWords;

    /// <summary>For each of them where it is left in the order of each trial.</summary>
    private Vector256<uint>[] _left = [];
    private int _leftWords;
    private int _length;

    /// <summary>Takes over the board around the new cells, and the pool.</summary>
    public void Read(AiBoard board, List<int> cells, List<int> pool)
    {
        if (_colors.Length != board.Colors.Length)
            (_colors, _swappableColors, _holes) = (new ColorSets[board.Colors.Length], new ColorSets[board.Colors.Length], new ColorSets[board.Colors.Length]);
        int first = int.MaxValue, last = 0;
        foreach (var cell in cells) (first, last) = (Math.Min(first, cell), Math.Max(last, cell));
        var reach = RefusedColors<ColorSets>.Reach * (row + 1);
        for (var i = first - reach; i <= last + reach; i++)
        {
            _colors[i] = new ColorSets(Vector256.Create(board.Colors[i]));
            _swappableColors[i] = new ColorSets(Vector256.Create(board.SwappableColors[i]));
            _holes[i] = new ColorSets(Vector256.Create(board.Swappable[i]));
        }

        ReadPool(pool);
    }

    /// <summary>
    /// Each trial gives each cell the first colour that is left and that it doesn't refuse. That of the first trial in which no cell refuses them all is
    /// taken; false if there is none.
    /// </summary>
    public bool TryColor(AiBoard board, List<int> cells, int firstColor, bool square, bool three, bool twoInRow)
    {
        BeginWith(firstColor);
        var refused = new RefusedColors<ColorSets>(_colors, _swappableColors, _holes, row);
        var failed = Vector256<uint>.Zero;
        for (var i = 0; i < cells.Count; i++)
        {
            var colors = Take(refused.Find(cells[i], square, three, twoInRow).Sets);
            Set(cells[i], colors);
            failed |= Vector256.Equals(colors, Vector256<uint>.Zero);
            if (failed != Vector256<uint>.AllBitsSet) continue;
            for (; i >= 0; i--) Set(cells[i], Vector256<uint>.Zero);
            return false;
        }

        var best = BitOperations.TrailingZeroCount(~failed.ExtractMostSignificantBits());
        foreach (var cell in cells) board[cell].Set(BitOperations.Log2(_colors[cell].Sets[best]), true);
        return true;
    }

    private void Set(int cell, Vector256<uint> colors) => _colors[cell] = _swappableColors[cell] = new ColorSets(colors);

    private void ReadPool(List<int> pool)
    {
        _pool.Clear();
        _length = pool.Count;
        _leftWords = (_length + WordBits - 1) / WordBits;
        _placeWords = _length / WordBits + 2;
        Array.Clear(_places);
        for (var i = 0; i < _length; i++)
        {
            var color = AiRackPiece.ToBit(pool[i]);
            var index = _pool.IndexOf(color);
            if (index < 0) index = AddColor(color);
            foreach (var place in (ReadOnlySpan<int>)[i, i + _length]) _places[index * _placeWords + place / 64] |= 1ul << place % 64;
        }
    }

    private int AddColor(uint color)
    {
        _pool.Add(color);
        if (_places.Length < _pool.Count * _placeWords) Array.Resize(ref _places, _pool.Count * _placeWords);
        if (_left.Length < _pool.Count * _leftWords) Array.Resize(ref _left, _pool.Count * _leftWords);
        return _pool.Count - 1;
    }

    private void BeginWith(int firstColor)
    {
        var places = MemoryMarshal.AsBytes<ulong>(_places);
        Span<uint> left = stackalloc uint[ColorSets.Trials];
        Span<int> starts = stackalloc int[ColorSets.Trials];
        for (var trial = 0; trial < starts.Length; trial++) starts[trial] = (firstColor + trial) % _length;
        for (var color = 0; color < _pool.Count; color++)
        {
            for (var word = 0; word < _leftWords; word++)
            {
                var unused = Math.Max(0, (word + 1) * WordBits - _length);
                for (var trial = 0; trial < left.Length; trial++)
                {
                    var place = (uint)(starts[trial] + word * WordBits);
                    var bits = MemoryMarshal.Read<ulong>(places[(int)((uint)(color * _placeWords * sizeof(ulong)) + place / 8)..]) >> (int)(place % 8);
                    left[trial] = (uint)bits & uint.MaxValue >> unused;
                }

                _left[color * _leftWords + word] = Vector256.Create<uint>(left);
            }
        }
    }

    /// <summary>In each trial the next colour that isn't refused; none if all are.</summary>
    private Vector256<uint> Take(Vector256<uint> refused)
    {
        var pool = CollectionsMarshal.AsSpan(_pool);
        var taken = Vector256<uint>.Zero;
        for (var word = 0; word < _leftWords; word++)
        {
            var fitting = Vector256<uint>.Zero;
            for (var i = 0; i < pool.Length; i++)
                fitting |= _left[i * _leftWords + word] & Vector256.Equals(refused & Vector256.Create(pool[i]), Vector256<uint>.Zero);
            var place = fitting & -fitting & Vector256.Equals(taken, Vector256<uint>.Zero);
            for (var i = 0; i < pool.Length; i++)
            {
                ref var left = ref _left[i * _leftWords + word];
                var isTaken = left & place;
                left ^= isTaken;
                taken |= Vector256.AndNot(Vector256.Create(pool[i]), Vector256.Equals(isTaken, Vector256<uint>.Zero));
            }

            if (!Vector256.EqualsAny(taken, Vector256<uint>.Zero)) break;
        }

        return taken;
    }
}
