namespace CoreRack;

/// <summary>One cell of a level's map.</summary>
public sealed class RackDefCell(Vector2 coord)
{
    public RackDefCellType _startType = RackDefCellType.OutOfBounds;

    /// <summary>The colour of a cell that starts as a fruit.</summary>
    public int _typeIndex;

    public readonly Vector2 _coord = coord;
}
