namespace CoreRack;

/// <summary>Cells, as flat offsets from an anchor, that are to get one colour.</summary>
public sealed class Pattern
{
    public string Name = "";
    public int[] PosIndicesSequence = [];

    /// <summary>The hole into which the key piece moves to complete the match.</summary>
    public int KeyHole;

    /// <summary>Which of the cells holds the key piece.</summary>
    public int KeyIndex;

    /// <summary>The cells may complete a line of three by themselves.</summary>
    public bool IsSolved;
}
