using System.Runtime.InteropServices;

namespace CoreRack;

/// <summary>The board as the assistance sees it. It never touches the real pieces.</summary>
public sealed partial class RackAI
{
    /// <summary>Few refills bring more.</summary>
    private const int UsualCount = 32;

    /// <summary>The new cells, by their places on the board below.</summary>
    private readonly List<int> OpenList = new(UsualCount);

    private readonly List<int> InputColorList = new(UsualCount);

    /// <summary>The new cells that still need a colour.</summary>
    private readonly List<int> workingOpenList = new(UsualCount);

    private readonly List<int> _solvedColors = new(UsualCount);
    private readonly List<int> _frozen = [];
    private List<int> _excludeColorIndicies = [];

    private readonly AiBoard _board;

    /// <summary>The pieces that have moved, until the board is read.</summary>
    private List<(Vector2 Cell, int Color)>? _unreadMoves;

    /// <summary>Takes over the board: pieces that moved, cells that need a colour, and everything else as it stands when it is looked at.</summary>
    public void SetupFromList(List<(Vector2 Cell, int Color)> movedPieces, List<Vector2> newCells, List<int>? predefinedColors)
    {
        InputColorList.Clear();
        if (predefinedColors != null) InputColorList.AddRange(CollectionsMarshal.AsSpan(predefinedColors));
        else TakeColors(newCells.Count);

        _board.SetSize(_rack.Dimension);
        OpenList.Clear();
        foreach (var coord in newCells)
            if (_rackDef.IsCoordInBounds(coord)) OpenList.Add(GetPlace(coord));
        _unreadMoves = movedPieces;
    }

    /// <summary>Many refills take the colours as they come, so the board is read only for who looks at it.</summary>
    private void ReadBoard()
    {
        if (_unreadMoves is not { } movedPieces) return;
        _unreadMoves = null;
        _board.Clear();
        _frozen.Clear();
        var pieces = _rackPieceManager.PieceArray;
        foreach (var cell in pieces.Taken)
        {
            var piece = pieces.List[cell]!;
            // A piece of several cells counts in its own.
            if (!piece.isPieceFruit && _rack.Dimension.GetIndex(piece.Position) != cell) continue;
            _board.Colors[_board.Margin + cell] = AiRackPiece.ToBit(piece.FoodIndex);
            if (piece.FrostCount != 0) _frozen.Add(_board.Margin + cell);
        }

        _board.AllowSwaps();
        foreach (var place in _frozen) _board[place].Set(_board[place].FoodIndex, false);
        foreach (var (coord, color) in movedPieces)
            if (_rackDef.IsCoordInBounds(coord)) _board[GetPlace(coord)].Set(color, true);
        foreach (var place in OpenList) _board[place].Open();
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
            var model = GetAIPiece(coord);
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

    public AiRackPiece GetAIPiece(Vector2 coord)
    {
        ReadBoard();
        return _board[GetPlace(coord)];
    }

    private int GetPlace(Vector2 coord) => _board.Margin + _rack.Dimension.GetIndex(coord);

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
        ReadBoard();
        workingOpenList.Clear();
        workingOpenList.AddRange(CollectionsMarshal.AsSpan(OpenList));
        if (isShuffled) ShuffleList(workingOpenList);
    }

    private List<int> GetSolvedColors()
    {
        _solvedColors.Clear();
        foreach (var cell in OpenList) _solvedColors.Add(_board[cell].FoodIndex);
        return _solvedColors;
    }

    private void ShuffleList<T>(List<T> list) => _rack.Shuffle(list);

    private bool existingMatchOnRack()
    {
        ReadBoard();
        return _board.HasLine();
    }
}
