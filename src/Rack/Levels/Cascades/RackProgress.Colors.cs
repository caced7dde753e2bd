namespace CoreRack;

/// <summary>The colours of single pieces: while the board is set up, none that would complete a match.</summary>
public sealed partial class RackProgress
{
    private readonly List<int> _excludedColors = [];

    public int GetFruitColor(Vector2 coord) => _rack.IsSetupMode ? GetRandomColorForSetup(coord) : GetRandomColorForAddIn(coord);

    public int GetRandomColorForSetup(Vector2 coord)
    {
        _excludedColors.Clear();
        var (cell, row) = (_rackPieceManager.PieceArray.GetIndexFromCoord(coord), _rack.Dimension.kMaxGridWidth);
        FindNeighborColorGroups(cell, row);
        if (_rack.isSquareMatchEnabled) FindPotentialTwoByTwoColors(cell, row);
        var colors = GetCurrentCoordColorSet(coord);
        if (_excludedColors.Count > 0) return colors.GetRandomColorExcluding(_rack, _excludedColors);
        return colors.GetRandomColor(_rack, _isRegulated, _isRegulated);
    }

    public int GetRandomColorForAddIn(Vector2 coord) => GetCurrentCoordColorSet(coord).GetRandomColor(_rack, false, false);

    public RackColorSet GetCurrentCoordColorSet(Vector2 coord)
    {
        var panel = GetPanelBinByCoord(coord);
        return _definition.IsPanelLevel && panel < _definition.PanelColorSets.Count ? _definition.PanelColorSets[panel] : _definition.ColorSet;
    }

    public int GetPanelBinByCoord(Vector2 coord) => _definition.GetPanelIndexFromPosition(coord);

    /// <summary>The one matchable colour of all these cells; -1 when they differ.</summary>
    public static int AllSameFoodColor(Rack rack, ReadOnlySpan<int> cells)
    {
        var color = -1;
        foreach (var cell in cells)
        {
            if (rack.PieceManager.GetPiece(cell) is not { FoodIndex: >= 0 } piece) return -1;
            if (!(rack.IsScrollingEnabled ? piece.IsMatchable() : piece.IsMatchableFast())) return -1;
            if (color >= 0 && piece.FoodIndex != color) return -1;
            color = piece.FoodIndex;
        }

        return color;
    }

    private void FindNeighborColorGroups(int cell, int row)
    {
        foreach (var step in (ReadOnlySpan<int>)[-1, 1, -row, row]) Exclude(FindTwoColors(cell, step));
    }

    /// <summary>The colour of two neighbours that a third would complete to a line.</summary>
    private int FindTwoColors(int cell, int step)
    {
        if (GetPiece(cell + step) is not { } near) return -1;
        return GetPiece(cell + 2 * step)?.FoodIndex == near.FoodIndex || GetPiece(cell - step)?.FoodIndex == near.FoodIndex ? near.FoodIndex : -1;
    }

    private void FindPotentialTwoByTwoColors(int cell, int row)
    {
        foreach (var aside in (ReadOnlySpan<int>)[-1, 1])
        {
            Exclude(AllSameFoodColor(_rack, [cell + aside - row, cell + aside, cell - row]));
            Exclude(AllSameFoodColor(_rack, [cell + aside + row, cell + aside, cell + row]));
        }
    }

    private void Exclude(int color)
    {
        if (color >= 0) _excludedColors.Add(color);
    }
}
