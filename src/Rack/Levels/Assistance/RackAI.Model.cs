namespace CoreRack;

/// <summary>The board as the assistance sees it. It never touches the real pieces.</summary>
public sealed partial class RackAI
{
    /// <summary>No pattern reaches further from one of its cells.</summary>
    private const int MarginRows = 5;

    /// <summary>The new cells, by flat index.</summary>
    private readonly List<int> OpenList = [];

    private readonly List<int> InputColorList = [];

    /// <summary>The new cells that still need a colour.</summary>
    private readonly List<int> workingOpenList = [];

    private readonly List<int> _solvedColors = [];
    private List<int> _excludeColorIndicies = [];

    /// <summary>All cells by flat index, between two margins of empty ones.</summary>
    private AiRackPiece[] _pieces = [];

    private int _margin;

    /// <summary>Takes over the board: pieces that moved, cells that need a colour, and everything else as it stands.</summary>
    public void SetupFromList(List<(Vector2 Cell, int Color)> movedPieces, List<Vector2> newCells, List<int>? predefinedColors)
    {
        ClearModel();
        InputColorList.Clear();
        if (predefinedColors != null) InputColorList.AddRange(predefinedColors);
        else TakeColors(newCells.Count);

        foreach (var (coord, color) in movedPieces)
        {
            if (_rackDef.IsCoordInBounds(coord)) GetAIPiece(coord).Set(color, true);
        }

        foreach (var coord in newCells)
        {
            if (!_rackDef.IsCoordInBounds(coord)) continue;
            OpenList.Add(GetIndex(coord));
            GetAIPiece(coord).Open();
        }

        var pieces = _rackPieceManager.RackPiecesList;
        for (var i = 0; i < pieces.Length; i++)
        {
            // A piece of several cells counts in its own.
            if (pieces[i] is { } piece && !GetAIPieceFromPositionIndex(i).IsFruit && GetIndex(piece.Position) == i)
                GetAIPieceFromPositionIndex(i).Set(piece.FoodIndex, piece.FrostCount == 0);
        }
    }

    /// <summary>
    /// New pieces are coloured as if all others could be swapped. A shuffle must bring a real move: what is fixed or out of sight doesn't
    /// count for it, and a gap takes a piece.
    /// </summary>
    public void ConsiderObstacles(RackPanel panel)
    {
        var analysis = new RackAnalyze(_rack);
        foreach (var coord in panel.PieceCoords)
        {
            var isSeen = !_rack.IsScrollingEnabled || _rack.IsCoordVisible((int)coord.X, (int)coord.Y);
            var piece = GetPiece(coord);
            ref var model = ref GetAIPiece(coord);
            if (model.IsFruit)
            {
                if (!model.IsOpen && piece != null) model.Set(isSeen && piece.IsMatchable() ? model.FoodIndex : -1, isSeen && piece.IsSwappable());
            }
            else if (isSeen && piece == null && analysis.IsValidSwapTarget(coord))
            {
                model.Set(-1, true);
            }
        }
    }

    public ref AiRackPiece GetAIPiece(Vector2 coord) => ref GetAIPieceFromPositionIndex(GetIndex(coord));

    public ref AiRackPiece GetAIPieceFromPositionIndex(int index) => ref _pieces[_margin + index];

    private int GetIndex(Vector2 coord) => ((int)coord.Y << _rack.Dimension.kColumnSizeShift) + (int)coord.X;

    private void ClearModel()
    {
        OpenList.Clear();
        _margin = MarginRows * _rack.Dimension.kMaxGridWidth;
        var length = _rack.Dimension.kMaxGridSize + 2 * _margin;
        if (_pieces.Length == length) Array.Clear(_pieces);
        else _pieces = new AiRackPiece[length];
    }

    private void TakeColors(int count)
    {
        for (var i = 0; i < count; i++) InputColorList.Add(_rack.Progress.ColorList.RemoveAndAddColor());
    }

    /// <summary>More colours than cells leave a choice.</summary>
    private void TopUpPool()
    {
        TakeColors(_minPiecesUsedForSwizzle - InputColorList.Count);
    }

    private void StartWorkingList(bool isShuffled)
    {
        workingOpenList.Clear();
        workingOpenList.AddRange(OpenList);
        if (isShuffled) ShuffleList(workingOpenList);
    }

    private List<int> GetSolvedColors()
    {
        _solvedColors.Clear();
        foreach (var cell in OpenList) _solvedColors.Add(GetAIPieceFromPositionIndex(cell).FoodIndex);
        return _solvedColors;
    }

    private void ShuffleList<T>(List<T> list) => _rack.Shuffle(list);

    /// <summary>The colours that would complete a line of three there.</summary>
    private uint FindLineColors(int cell) => FindLineColors(cell, 1) | FindLineColors(cell, _rack.Dimension.kMaxGridWidth);

    private uint FindLineColors(int cell, int step)
    {
        var pieces = _pieces;
        var place = _margin + cell;
        uint before = pieces[place - step].Color, after = pieces[place + step].Color;
        return before & after | before & pieces[place - 2 * step].Color | after & pieces[place + 2 * step].Color;
    }

    private bool Makes3OfAKindIndexLookup(int cell, int color) => (FindLineColors(cell) & AiRackPiece.ToBit(color)) != 0;

    private bool existingMatchOnRack()
    {
        for (var cell = 0; cell < _rack.Dimension.kMaxGridSize; cell++)
        {
            var piece = GetAIPieceFromPositionIndex(cell);
            if (piece.IsFruit && Makes3OfAKindIndexLookup(cell, piece.FoodIndex)) return true;
        }

        return false;
    }
}
