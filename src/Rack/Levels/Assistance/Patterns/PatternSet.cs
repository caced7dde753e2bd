namespace CoreRack;

/// <summary>
/// The ways in which one shape can lie on the board: as a match, or one swap away from it. Offsets fit the rows of the
/// board, so a set is made for each.
/// </summary>
public class PatternSet(RackDimension dimension)
{
    private static readonly (int, int)[] AllScales = [(1, 1), (1, -1), (-1, 1), (-1, -1)];

    public List<Pattern> Patterns = [];
    public bool IsSolved;

    private PatternNeighbors[]? _seenFromEachCell;

    /// <summary>For each cell of each pattern where the others and the hole lie, seen from that cell.</summary>
    public PatternNeighbors[] SeenFromEachCell => _seenFromEachCell ??= SeeFromEachCell();

    /// <summary>The same for the cells of one pattern. All patterns of a set have as many.</summary>
    public ReadOnlySpan<PatternNeighbors> SeeFromCellsOf(int patternIndex)
    {
        var cells = Patterns[patternIndex].PosIndicesSequence.Length;
        return SeenFromEachCell.AsSpan(patternIndex * cells, cells);
    }

    /// <summary>Adds the cells given as pairs, the last of which is the hole; vertical exchanges the axes, -1 mirrors one.</summary>
    public void Add(ReadOnlySpan<int> inputArray, int keyIndex, bool vertical, int scale1, int scale2, string name, bool isSolved)
    {
        var offsets = new int[inputArray.Length / 2];
        for (var i = 0; i < offsets.Length; i++)
        {
            int along = scale1 * inputArray[2 * i], across = scale2 * inputArray[2 * i + 1];
            offsets[i] = vertical ? across + (along << dimension.kColumnSizeShift) : along + (across << dimension.kColumnSizeShift);
        }

        Patterns.Add(new Pattern { Name = name, PosIndicesSequence = offsets[..^1], KeyHole = offsets[^1], KeyIndex = keyIndex, IsSolved = isSolved });
        IsSolved = isSolved;
    }

    /// <summary>Lying and standing, each with the given mirrorings; a numbered name counts them.</summary>
    protected void AddTurned(ReadOnlySpan<int> inputArray, int keyIndex, string name, bool isSolved, bool isNumbered, params ReadOnlySpan<(int, int)> scales)
    {
        foreach (var vertical in (ReadOnlySpan<bool>)[false, true])
        {
            for (var i = 0; i < scales.Length; i++)
            {
                var fullName = name + (vertical ? " V" : " H") + (isNumbered ? $" {i}" : "");
                Add(inputArray, keyIndex, vertical, scales[i].Item1, scales[i].Item2, fullName, isSolved);
            }
        }
    }

    protected void AddInAllWays(ReadOnlySpan<int> inputArray, int keyIndex, string name, bool isSolved, bool isNumbered) =>
        AddTurned(inputArray, keyIndex, name, isSolved, isNumbered, AllScales);

    private PatternNeighbors[] SeeFromEachCell()
    {
        var seen = new List<PatternNeighbors>();
        foreach (var pattern in Patterns)
        {
            foreach (var cell in pattern.PosIndicesSequence)
            {
                Span<int> others = stackalloc int[4];
                var count = 0;
                foreach (var other in pattern.PosIndicesSequence)
                    if (other != cell) others[count++] = other - cell;
                for (; count < others.Length; count++) others[count] = others[0];
                seen.Add(new PatternNeighbors(others[0], others[1], others[2], others[3], pattern.KeyHole - cell));
            }
        }

        return [.. seen];
    }
}
