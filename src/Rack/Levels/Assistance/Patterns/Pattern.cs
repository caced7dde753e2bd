namespace CoreRack;

/// <summary>Cells, as flat offsets from an anchor, that are to get one colour.</summary>
public sealed class Pattern(string name, int[] cells, int keyHole, int keyIndex, bool isSolved)
{
    public readonly string Name = name;
    public readonly int[] PosIndicesSequence = cells;

    /// <summary>The hole into which the key piece moves to complete the match.</summary>
    public readonly int KeyHole = keyHole;

    /// <summary>Which of the cells holds the key piece.</summary>
    public readonly int KeyIndex = keyIndex;

    /// <summary>The cells may complete a line of three by themselves.</summary>
    public readonly bool IsSolved = isSolved;

    /// <summary>Where the others and the hole lie, seen from the first cell.</summary>
    public readonly PatternNeighbors SeenFromFirst = new(cells, cells[0], keyHole);

    /// <summary>The same for each cell.</summary>
    public readonly PatternNeighbors[] SeenFromEachCell = Array.ConvertAll(cells, cell => new PatternNeighbors(cells, cell, keyHole));

    /// <summary>How far the other cells lie behind the first one and before it, at most.</summary>
    public readonly int ReachForward = cells.Max() - cells[0];
    public readonly int ReachBack = cells[0] - cells.Min();
}
