using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace CoreRack;

/// <summary>
/// All cells as the assistance sees them while it chooses colours, between two margins of empty ones. Each colour is a bit, so that a few ANDs tell
/// which colours a shape can have.
/// </summary>
internal sealed class AiBoard
{
    /// <summary>No pattern reaches further from one of its cells. What reads several cells at once needs a few more.</summary>
    private const int MarginRows = 5;

    /// <summary>How many empty cells lie in front of the first. All tables count them.</summary>
    public int Margin { get; private set; }

    /// <summary>The colour of each piece; none while it needs one.</summary>
    public uint[] Colors { get; private set; } = [];

    /// <summary>The same where a piece can be swapped.</summary>
    public uint[] SwappableColors { get; private set; } = [];

    /// <summary>
    /// What a shape can have there: the piece's colour or, while it needs one, any. None once a shape has been placed on it, or if it can't be swapped.
    /// </summary>
    public uint[] Choices { get; private set; } = [];

    /// <summary>All colours where a piece can be swapped, else none.</summary>
    public uint[] Swappable { get; private set; } = [];

    /// <summary>What <see cref="FindPlaces"/> has found.</summary>
    public uint[] Fitting { get; private set; } = [];

    private uint[] _quietChoices = [];
    private int _row;

    public AiRackPiece this[int place] => new(this, place);

    /// <summary>Without asking whether the cell is one of the table's.</summary>
    public static ref uint Get(uint[] table, int cell) => ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(table), cell);

    public void SetSize(RackDimension dimension)
    {
        _row = dimension.kMaxGridWidth;
        Margin = MarginRows * _row + Vector256<uint>.Count;
        var length = dimension.kMaxGridSize + 2 * Margin;
        if (Colors.Length == length) return;
        (Colors, SwappableColors, Choices, Swappable) = (new uint[length], new uint[length], new uint[length], new uint[length]);
        (Fitting, _quietChoices) = (new uint[length], new uint[length]);
    }

    /// <summary>Takes all colours away. What else is known of the cells follows from <see cref="AllowSwaps"/>.</summary>
    public void Clear() => Colors.AsSpan().Clear();

    /// <summary>All pieces of which only the colour is known can be swapped.</summary>
    public void AllowSwaps()
    {
        for (var cell = Margin; cell < Colors.Length - Margin; cell += Vector256<uint>.Count)
        {
            var colors = Load(Colors, cell);
            colors.StoreUnsafe(ref Get(SwappableColors, cell));
            colors.StoreUnsafe(ref Get(Choices, cell));
            (~Vector256.Equals(colors, Vector256<uint>.Zero)).StoreUnsafe(ref Get(Swappable, cell));
        }
    }

    /// <summary>Whether shapes may use pieces that can't be swapped.</summary>
    public void AllowUnswappables(bool isAllowed)
    {
        for (var i = 0; i < Swappable.Length; i++)
            if (Swappable[i] == 0) Choices[i] = isAllowed ? Colors[i] : 0;
        FindQuietChoices();
    }

    /// <summary>Whether a line of three lies there. To those without a colour a new cell is one of them.</summary>
    public bool HasLine()
    {
        var colorless = Vector256.Create(AiRackPiece.ToBit(AiRackPiece.NoFood));
        for (var cell = Margin; cell < Colors.Length - Margin; cell += Vector256<uint>.Count)
        {
            var colors = Load(Colors, cell);
            colors |= Vector256.Equals(colors, Vector256<uint>.Zero) & Load(Choices, cell) & colorless;
            if ((colors & (FindLineColors(cell, 1) | FindLineColors(cell, _row))) != Vector256<uint>.Zero) return true;
        }

        return false;
    }

    /// <summary>For each cell what a shape can have there without completing a line of three before its time.</summary>
    public void FindQuietChoices()
    {
        for (var cell = Margin; cell < Colors.Length - Margin; cell += Vector256<uint>.Count)
            (Load(Choices, cell) & ~(FindLineColors(cell, 1) | FindLineColors(cell, _row))).StoreUnsafe(ref Get(_quietChoices, cell));
    }

    /// <summary>
    /// Finds the colours that all cells of a pattern can have, wherever it might lie on a cell between these two, as long as a piece can move into its
    /// hole. They stand in <see cref="Fitting"/> at the pattern's first cell. False if there is no place.
    /// </summary>
    public bool FindPlaces(Pattern pattern, int first, int last, uint dueColors)
    {
        ref var choices = ref Get(pattern.IsSolved ? Choices : _quietChoices, 0);
        ref var swappable = ref Get(Swappable, 0);
        ref var fitting = ref Get(Fitting, 0);
        var (seen, due, all) = (pattern.SeenFromFirst, Vector256.Create(dueColors), Vector256<uint>.Zero);
        for (var cell = first - pattern.ReachForward; cell <= last + pattern.ReachBack; cell += Vector256<uint>.Count)
        {
            var colors = due & Load(ref choices, cell) & Load(ref choices, cell + seen.First) & Load(ref choices, cell + seen.Second)
                & Load(ref choices, cell + seen.Third) & Load(ref choices, cell + seen.Fourth) & Load(ref swappable, cell + seen.Hole);
            colors.StoreUnsafe(ref Unsafe.Add(ref fitting, cell));
            all |= colors;
        }

        return all != Vector256<uint>.Zero;
    }

    /// <summary>The same for a new cell and one place.</summary>
    public uint FindColors(int cell, in PatternNeighbors seen, bool isSolved)
    {
        var choices = isSolved ? Choices : _quietChoices;
        return choices[cell] & choices[cell + seen.First] & choices[cell + seen.Second] & choices[cell + seen.Third] & choices[cell + seen.Fourth]
            & Swappable[cell + seen.Hole];
    }

    /// <summary>The colours that would complete a line of three, for several cells in a row.</summary>
    private Vector256<uint> FindLineColors(int cell, int step)
    {
        Vector256<uint> before = Load(Colors, cell - step), after = Load(Colors, cell + step);
        return before & after | before & Load(Colors, cell - 2 * step) | after & Load(Colors, cell + 2 * step);
    }

    private static Vector256<uint> Load(uint[] table, int cell) => Load(ref Get(table, 0), cell);

    private static Vector256<uint> Load(ref uint table, int cell) => Vector256.LoadUnsafe(ref Unsafe.Add(ref table, cell));
}
