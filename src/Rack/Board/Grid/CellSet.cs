using System.Numerics;
using System.Runtime.CompilerServices;

namespace CoreRack;

/// <summary>Cells by their flat index, one bit for each. They come out in the order of their indices.</summary>
public sealed class CellSet(RackDimension dimension)
{
    private const int BitsOfWord = 64;

    private readonly ulong[] _words = new ulong[(dimension.kMaxGridSize + BitsOfWord - 1) / BitsOfWord];

    private readonly int _row = dimension.kMaxGridWidth;

    public int Count
    {
        get
        {
            var count = 0;
            foreach (var word in _words) count += BitOperations.PopCount(word);
            return count;
        }
    }

    public void Clear() => Array.Clear(_words);

    /// <summary>False when the cell is there already.</summary>
    public bool Add(int index)
    {
        ref var word = ref _words[(uint)index / BitsOfWord];
        var before = word;
        word |= 1UL << index;
        return word != before;
    }

    public void Remove(int index) => _words[(uint)index / BitsOfWord] &= ~(1UL << index);

    /// <summary>Adds those of the next cells whose bit is set; the first must be a multiple of how many they are.</summary>
    public void Add(int first, uint bits) => _words[(uint)first / BitsOfWord] |= (ulong)bits << first;

    public bool Contains(int index)
    {
        var word = (uint)index / BitsOfWord;
        return word < (uint)_words.Length && (_words[word] >> index & 1) != 0;
    }

    public void Add(CellSet other)
    {
        for (var i = 0; i < _words.Length; i++) _words[i] |= other._words[i];
    }

    /// <summary>Becomes the cells of one that the other hasn't; all must belong to the same board. False when that is none.</summary>
    public bool SetToMissing(CellSet all, CellSet without)
    {
        var any = 0UL;
        for (var i = 0; i < _words.Length; i++) any |= _words[i] = all._words[i] & ~without._words[i];
        return any != 0;
    }

    /// <summary>How many cells are in both; both must belong to the same board.</summary>
    public int CountShared(CellSet other)
    {
        var count = 0;
        for (var i = 0; i < _words.Length; i++) count += BitOperations.PopCount(_words[i] & other._words[i]);
        return count;
    }

    public Enumerator GetEnumerator() => new(_words);

    /// <summary>How many cells of the other set lie straight beside one of these; both must belong to the same board.</summary>
    public int CountBeside(CellSet others)
    {
        var count = 0;
        for (var i = 0; i < _words.Length; i++)
        {
            if (others._words[i] == 0) continue;
            var (before, here, after) = (i > 0 ? _words[i - 1] : 0, _words[i], i + 1 < _words.Length ? _words[i + 1] : 0);
            var beside = here << 1 | before >> BitsOfWord - 1 | here >> 1 | after << BitsOfWord - 1
                | here << _row | before >> BitsOfWord - _row | here >> _row | after << BitsOfWord - _row;
            count += BitOperations.PopCount(beside & others._words[i]);
        }

        return count;
    }

    public struct Enumerator(ulong[] words)
    {
        private int _next;
        private ulong _rest;

        public int Current { get; private set; }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public bool MoveNext()
        {
            while (_rest == 0)
            {
                if (_next == words.Length) return false;
                _rest = words[_next++];
            }

            Current = (_next - 1) * BitsOfWord + BitOperations.TrailingZeroCount(_rest);
            _rest &= _rest - 1;
            return true;
        }
    }
}
