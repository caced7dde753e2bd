namespace CoreRack;

/// <summary>Cells of one colour in a row, seen from a cell beside them.</summary>
public sealed class AnalyzeGroup
{
    /// <summary>-1 while the group is empty.</summary>
    public int _color = -1;

    public readonly List<Vector2> _coords = new(8);

    public int CoordCount => _coords.Count;
}
