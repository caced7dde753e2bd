namespace CoreRack;

/// <summary>The board as the assistance sees it. It never touches the real pieces.</summary>
public sealed partial class RackAI
{
    private const int FullFrost = 4;

    private readonly List<Vector2> OpenList = [];
    private readonly List<int> InputColorList = [];

    /// <summary>The new cells that still need a colour.</summary>
    private readonly List<Vector2> workingOpenList = [];

    private readonly List<int> _solvedColors = [];
    private List<int> _excludeColorIndicies = [];

    /// <summary>By flat index; null where the board has no piece.</summary>
    private AiRackPiece?[] _rackPieceList = [];

    private AiRackPiece[] _modelPieces = [];

    /// <summary>Takes over the board: pieces that moved, cells that need a colour, and everything else as it stands.</summary>
    public void SetupFromList(Dictionary<Vector2, int> movedPieces, List<Vector2> newCells, List<int>? predefinedColors)
    {
        ClearModel();
        InputColorList.Clear();
        if (predefinedColors != null) InputColorList.AddRange(predefinedColors);
        else TakeColors(newCells.Count);
        OpenList.Clear();
        OpenList.AddRange(newCells);

        foreach (var (coord, color) in movedPieces) AddPiece(coord)?.Set(GetIndex(coord), color, false, true, false);
        foreach (var coord in newCells) AddPiece(coord)?.Set(GetIndex(coord), -1, true, true, false);
        var pieces = _rackPieceManager.RackPiecesList;
        for (var i = 0; i < pieces.Length; i++)
        {
            if (pieces[i] is not { } piece || _rackPieceList[i] != null) continue;
            var frost = piece.FrostCount;
            AddPiece(piece.Position)?.Set(GetIndex(piece.Position), piece.FoodIndex, false, frost == 0, frost == FullFrost);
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
            if (GetAIPiece(coord) is { } model)
            {
                if (model.IsOpen || piece == null) continue;
                model.IsSwapable = isSeen && piece.IsSwappable();
                if (!isSeen || !piece.IsMatchable()) model.FoodIndex = -1;
            }
            else if (isSeen && piece == null && analysis.IsValidSwapTarget(coord))
            {
                AddPiece(coord)?.Set(GetIndex(coord), -1, false, true, false);
            }
        }
    }

    public AiRackPiece? GetAIPiece(Vector2 coord) => GetAIPieceFromPositionIndex(GetIndex(coord));

    public AiRackPiece? GetAIPieceFromPositionIndex(int index) => (uint)index < (uint)_rackPieceList.Length ? _rackPieceList[index] : null;

    public Vector2 GetPositionFromPositionIndex(int index) => RackCascadeManager.GetCoordFromIndex(_rack, index);

    private int GetIndex(Vector2 coord) => ((int)coord.Y << _rack.Dimension.kColumnSizeShift) + (int)coord.X;

    private void ClearModel()
    {
        Array.Clear(_rackPieceList);
        if (_rackPieceList.Length == _rack.Dimension.kMaxGridSize) return;
        _rackPieceList = new AiRackPiece[_rack.Dimension.kMaxGridSize];
        _modelPieces = new AiRackPiece[_rack.Dimension.kMaxGridSize];
        for (var i = 0; i < _modelPieces.Length; i++) _modelPieces[i] = new AiRackPiece();
    }

    /// <summary>Null beside the board.</summary>
    private AiRackPiece? AddPiece(Vector2 coord)
    {
        if (!_rackDef.IsCoordInBounds(coord)) return null;
        var index = GetIndex(coord);
        return _rackPieceList[index] = _modelPieces[index];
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
        foreach (var coord in OpenList)
        {
            if (GetAIPiece(coord) is { } piece) _solvedColors.Add(piece.FoodIndex);
        }

        return _solvedColors;
    }

    private void ShuffleList<T>(List<T> list) => _rack.Shuffle(list);

    /// <summary>Whether the colour would complete a line of three there.</summary>
    private bool Makes3OfAKindIndexLookup(int index, int color) =>
        CompletesLine(index, color, 1) || CompletesLine(index, color, _rack.Dimension.kMaxGridWidth);

    private bool CompletesLine(int index, int color, int step) =>
        HasColor(index + step, color)
            ? HasColor(index - step, color) || HasColor(index + 2 * step, color)
            : HasColor(index - step, color) && HasColor(index - 2 * step, color);

    private bool HasColor(int index, int color) => GetAIPieceFromPositionIndex(index) is { IsOpen: false } piece && piece.FoodIndex == color;

    private bool existingMatchOnRack()
    {
        foreach (var piece in _rackPieceList)
        {
            if (piece != null && Makes3OfAKindIndexLookup(piece.PositionIndex, piece.FoodIndex)) return true;
        }

        return false;
    }
}
