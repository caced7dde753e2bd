namespace CoreRack;

/// <summary>
/// The ground of a board larger than the screen: what shows of it, with the frame around that. While the board moves, the lines at which it is
/// cut run through cells; the frame keeps to the lines.
/// </summary>
public sealed partial class TileRenderer
{
    /// <summary>Less than this of a cell isn't seen.</summary>
    private const float Tolerance = 0.001f;

    private const string FrameName = "BgTilesFrame";
    private const float Beyond = 1000;

    private readonly Tiles<Tile> _tiles = new();
    private readonly MeshData _frameMeshData = new();
    private MeshRenderer? _frame;
    private float _bottomEdge = -Beyond;
    private float _topEdge = Beyond;
    private float _leftEdge = -Beyond;
    private float _rightEdge = Beyond;

    /// <summary>Where the board is cut, in cells from the middle of the first.</summary>
    public void SetEdges(float bottom, float top, float left, float right) => (_bottomEdge, _topEdge, _leftEdge, _rightEdge) = (bottom, top, left, right);

    /// <summary>Draws the cells of a window.</summary>
    public void UpdateBgTiles(int minRow, int maxRow, int minCol, int maxCol)
    {
        if (!_board.Exists() || !_frame.Exists()) CreateScrollingBoard();
        _tiles.Reset();
        _mainMeshData.Reset();
        _frameMeshData.Reset();
        var last = 0;
        foreach (var cell in rack._cellArray.List)
        {
            if (cell is null or { CellType: RackDefCellType.FallThrough }) continue;
            var (x, y) = ((int)cell.Position.X, (int)cell.Position.Y);
            if (x < minCol || x > maxCol || y < minRow || y > maxRow || !IsVisible(x, y, Tolerance)) continue;
            _tiles.AddTile().Set(x, y);
            last = Math.Max(last, Math.Max(x, y));
        }

        ResetMask(last);
        for (var i = 0; i < _tiles.Length; i++)
        {
            AddTile(_tiles[i], _tiles[i]._x, _tiles[i]._y, Inset * _halfTexel);
            MaskAt(_tiles[i]._x, _tiles[i]._y) = TileMark;
        }

        if (HasShadows) AddShadows(_frameMeshData);
        AddFrame(_frameMeshData);
        Fill(_board!.Get<MeshRenderer>()!.Mesh, _mainMeshData);
        Fill(_frame!.Mesh, _frameMeshData);
    }

    /// <summary>More of the cell than the tolerance lies between the lines.</summary>
    public bool IsVisible(float x, float y, float tolerance) =>
        x + 0.5f - _leftEdge > tolerance && _rightEdge - x + 0.5f > tolerance && _topEdge - y + 0.5f > tolerance && y + 0.5f - _bottomEdge > tolerance;

    /// <summary>The frame lies around what the board is cut to, so it is never cut itself.</summary>
    private void CreateScrollingBoard()
    {
        _tiles.Init();
        _material = MakeMaterial();
        _board = Object.AddChild(BoardName);
        _board.Add<MeshRenderer>(renderer => renderer.Material = _material);
        _frame = _board.AddChild(FrameName).Add<MeshRenderer>(renderer => (renderer.Material, renderer.IsClipped) = (_material, false));
    }

    /// <summary>
    /// The frame of a cell that is cut moves inwards as a whole, and lines that lead there become shorter. Where all of the first and last cell
    /// shows, nothing moves.
    /// </summary>
    private static (float Start, float Length) KeepToEdges(float start, float length, bool isLine, float first, float last)
    {
        var (low, high) = Keep(start, start + length, isLine, first);
        (high, low) = Keep(-high, -low, isLine, -last);
        return (-low, low - high);

        static (float Low, float High) Keep(float low, float high, bool isLine, float edge)
        {
            var cell = MathF.Floor(edge + 0.5f + Tolerance);
            var hidden = edge + 0.5f - cell;
            var inner = cell - 0.5f + kOverlap;
            if (high <= inner + Tolerance) return (low + hidden, high + hidden);
            return isLine ? (MathF.Max(low, inner + hidden), MathF.Max(high, inner + hidden)) : (low, high);
        }
    }
}
