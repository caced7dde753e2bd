namespace CoreRack;

/// <summary>The ways in which one shape can lie on the board: as a match, or one swap away from it. Offsets fit the rows of the board.</summary>
public class PatternSet(RackDimension dimension)
{
    private static readonly (int, int)[] AllScales = [(1, 1), (1, -1), (-1, 1), (-1, -1)];

    public List<Pattern> Patterns = [];
    public bool IsSolved;

    /// <summary>Adds the cells given as pairs, the last of which is the hole; vertical exchanges the axes, -1 mirrors one.</summary>
    public void Add(ReadOnlySpan<int> inputArray, int keyIndex, bool vertical, int scale1, int scale2, string name, bool isSolved)
    {
        var offsets = new int[inputArray.Length / 2];
        for (var i = 0; i < offsets.Length; i++)
        {
            int along = scale1 * inputArray[2 * i], across = scale2 * inputArray[2 * i + 1];
            offsets[i] = vertical ? across + (along << dimension.kColumnSizeShift) : along + (across << dimension.kColumnSizeShift);
        }

        Patterns.Add(new Pattern(name, offsets[..^1], offsets[^1], keyIndex, isSolved));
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
}
