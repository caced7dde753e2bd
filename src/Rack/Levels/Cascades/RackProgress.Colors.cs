namespace CoreRack;

/// <summary>The colours of single pieces: while the board is set up, none that would complete a match.</summary>
public sealed partial class RackProgress
{
    private static readonly Vector2[] LineDirections = [new(-1, 0), new(1, 0), new(0, -1), new(0, 1)];
    private static readonly Vector2[] SquareDirections = [new(-1, -1), new(-1, 1), new(1, -1), new(1, 1)];

    private readonly List<int> _excludedColors = [];
    private readonly List<Vector2> _squareCells = [];

    public int GetFruitColor(Vector2 coord) => _rack.IsSetupMode ? GetRandomColorForSetup(coord) : GetRandomColorForAddIn(coord);

    public int GetRandomColorForSetup(Vector2 coord)
    {
        _excludedColors.Clear();
        FindNeighborColorGroups(coord);
        if (_rack.isSquareMatchEnabled) FindPotentialTwoByTwoColors(coord);
        var colors = GetCurrentCoordColorSet(coord);
        if (_excludedColors.Count > 0) return colors.GetRandomColorExcluding(_rack, _excludedColors);
        var isRegulated = CoreRackSettings.RegulatedColors;
        return colors.GetRandomColor(_rack, isRegulated, isRegulated);
    }

    public int GetRandomColorForAddIn(Vector2 coord) => GetCurrentCoordColorSet(coord).GetRandomColor(_rack, false, false);

    public RackColorSet GetCurrentCoordColorSet(Vector2 coord)
    {
        var panel = GetPanelBinByCoord(coord);
        return _definition.IsPanelLevel && panel < _definition.PanelColorSets.Count ? _definition.PanelColorSets[panel] : _definition.ColorSet;
    }

    public int GetPanelBinByCoord(Vector2 coord) => _definition.GetPanelIndexFromPosition(coord);

    /// <summary>The one matchable colour of all these cells; -1 when they differ.</summary>
    public static int AllSameFoodColor(Rack rack, List<Vector2> coords)
    {
        var color = -1;
        foreach (var coord in coords)
        {
            if (rack.GetPiece(coord) is not { FoodIndex: >= 0 } piece) return -1;
            if (!(rack.IsScrollingEnabled ? piece.IsMatchable() : piece.IsMatchableFast())) return -1;
            if (color >= 0 && piece.FoodIndex != color) return -1;
            color = piece.FoodIndex;
        }

        return color;
    }

    private void FindNeighborColorGroups(Vector2 coord)
    {
        foreach (var direction in LineDirections) Exclude(FindTwoColors(coord, direction));
    }

    /// <summary>The colour of two neighbours that a third would complete to a line.</summary>
    private int FindTwoColors(Vector2 coord, Vector2 direction)
    {
        if (_rack.GetPiece(coord + direction) is not { } near) return -1;
        return _rack.GetPiece(coord + 2 * direction)?.FoodIndex == near.FoodIndex || _rack.GetPiece(coord - direction)?.FoodIndex == near.FoodIndex ? near.FoodIndex : -1;
    }

    private void FindPotentialTwoByTwoColors(Vector2 coord)
    {
        foreach (var direction in SquareDirections)
        {
            _squareCells.Clear();
            _squareCells.Add(coord + direction);
            _squareCells.Add(coord + new Vector2(direction.X, 0));
            _squareCells.Add(coord + new Vector2(0, direction.Y));
            Exclude(AllSameFoodColor(_rack, _squareCells));
        }
    }

    private void Exclude(int color)
    {
        if (color >= 0) _excludedColors.Add(color);
    }
}
