/*
 * Rebuilds the ground and the frame of one window of the board as two meshes. UpdateBgTiles
 * collects the window's cells, and ReCreateBGTilesObject2 turns them into quads by way of
 * _occupancyMask, which says of a cell whether it holds a tile, nothing or a frame tile. Frame
 * tiles are found first, then cut to the edges, linked to their neighbours and only then given
 * borders. SetEdges merely stores the lines, so it has to come before the update that is to use
 * them.
 */
namespace CoreRack;

/// <summary>
/// The ground of a board larger than the screen: what shows of it, with the frame around that. While the board moves, the lines at which it is
/// cut run through cells; the frame keeps to the lines.
/// </summary>
public sealed partial class TileRenderer
{
    /// <summary>Of a cell that counts as seen, more than this shows.</summary>
    private const float kMaxClipForVisible = 0.999f;

    private const string FrameName = "BgTilesFrame";
    private const float Sixteenth = 0.0625f;
    private const short TileMark = -1;
    private const float Beyond = 1000;

    private readonly Tiles<Tile> _tiles = new();
    private readonly Tiles<FrameTile> _frameTiles = new();
    private readonly MeshData _frameMeshData = new();
    private short[] _occupancyMask = [];
    private int _occupancyMaskDim;
    private MeshRenderer? _frame;
    /// <summary>
    /// Until SetEdges is called, the lines lie a thousand cells out, where a smaller board has no
    /// mask entries, so they cut nothing.
    /// </summary>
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
        _frameTiles.Reset();
        _mainMeshData.Reset();
        _frameMeshData.Reset();
        foreach (var cell in GameSession.Rack!._cellArray.List)
        {
            // A cell skipped here stays empty in the mask, so a hole within the board gets a frame
            // just as the outside does.
            if (cell is null or { CellType: RackDefCellType.FallThrough }) continue;
            var (x, y) = ((int)cell.Position.X, (int)cell.Position.Y);
            if (x >= minCol && x <= maxCol && y >= minRow && y <= maxRow) _tiles.AddTile().Set(x, y);
        }

        ReCreateBGTilesObject2();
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
        _frameTiles.Init();
        _material = MakeMaterial();
        _board = Object.AddChild(BoardName);
        _board.Add<MeshRenderer>(renderer => renderer.Material = _material);
        _frame = _board.AddChild(FrameName).Add<MeshRenderer>(renderer => (renderer.Material, renderer.IsClipped) = (_material, false));
    }

    private void ReCreateBGTilesObject2()
    {
        PrepareMask();
        for (var i = 0; i < _tiles.Length; i++)
        {
            var tile = _tiles[i];
            // The tolerance is 1 - 0.999 = 0.001 of a cell. A tile of which no more than that
            // shows gets no mark, and its place can become a frame tile instead.
            if (!IsVisible(tile._x, tile._y, 1 - kMaxClipForVisible)) continue;
            AddTile(tile, tile._x, tile._y, Inset * _halfTexel);
            _occupancyMask[IndexOf(tile._x, tile._y)] = TileMark;
        }

        for (var y = -1; y < _occupancyMaskDim - 1; y++)
            for (var x = -1; x < _occupancyMaskDim - 1; x++) FindFrameTile(x, y);
        CutFrameTiles();
        // A link may lead to a frame tile found later in the scan, so linking needs a pass of its
        // own, and borders wait until it is done.
        for (var y = -1; y < _occupancyMaskDim - 1; y++)
            for (var x = -1; x < _occupancyMaskDim - 1; x++)
                if (FrameTileAt(x, y) is { } tile) FindNeighbors(tile, x, y);
        for (var i = 0; i < _frameTiles.Length; i++) _frameTiles[i].CreateBorders();
        AddFrame();
    }

    /// <summary>One entry for each cell and a ring around them: a tile, nothing, or the number of a frame tile.</summary>
    private void PrepareMask()
    {
        // The mask is a square that starts at cell -1 whatever the window is, so the largest
        // coordinate sets its size: with 8 it has 11 entries a side, for cells -1 to 9.
        var last = 0;
        for (var i = 0; i < _tiles.Length; i++) last = Math.Max(last, Math.Max(_tiles[i]._x, _tiles[i]._y));
        if (_occupancyMaskDim == last + 3)
        {
            // Numbers left from the last update would point at the wrong frame tiles, so a mask
            // that is kept must be emptied.
            Array.Clear(_occupancyMask);
            return;
        }

        _occupancyMaskDim = last + 3;
        _occupancyMask = new short[_occupancyMaskDim * _occupancyMaskDim];
    }

    /// <summary>
    /// The ring shifts both coordinates by one: with 11 entries a side, cell (-1, -1) is entry 0
    /// and cell (2, 3) is 4 * 11 + 3 = 47.
    /// </summary>
    private int IndexOf(int x, int y) => (y + 1) * _occupancyMaskDim + x + 1;

    /// <summary>
    /// Beyond the ring everything reads as empty, so callers may ask for neighbours and cut rows
    /// without checking the range.
    /// </summary>
    private short MarkAt(int x, int y) => x < -1 || y < -1 || x >= _occupancyMaskDim - 1 || y >= _occupancyMaskDim - 1 ? (short)0 : _occupancyMask[IndexOf(x, y)];

    /// <summary>
    /// Numbers in the mask start at 1, because 0 means an empty cell; hence the step back by one.
    /// </summary>
    private FrameTile? FrameTileAt(int x, int y) => MarkAt(x, y) is var mark and > 0 ? _frameTiles[mark - 1] : null;

    /// <summary>
    /// Needs all tiles marked beforehand. One tile among the neighbours is enough, and frame tiles
    /// already numbered don't count as such, so the frame stays one cell thick.
    /// </summary>
    private void FindFrameTile(int x, int y)
    {
        if (MarkAt(x, y) == TileMark) return;
        for (var n = 0; n < FrameTile.tileMapDeltaX.Length; n++)
        {
            if (MarkAt(x + FrameTile.tileMapDeltaX[n], y + FrameTile.tileMapDeltaY[n]) != TileMark) continue;
            _frameTiles.AddTile().Init(x, y);
            _occupancyMask[IndexOf(x, y)] = (short)_frameTiles.Length;
            return;
        }
    }

    /// <summary>
    /// Neighbors and the two delta arrays share one order. HOLE stands for a neighbour that is
    /// itself a frame tile; for an empty cell nothing is written.
    /// </summary>
    private void FindNeighbors(FrameTile tile, int x, int y)
    {
        for (var n = 0; n < tile.Neighbors.Length; n++)
        {
            var (nx, ny) = (x + FrameTile.tileMapDeltaX[n], y + FrameTile.tileMapDeltaY[n]);
            if (MarkAt(nx, ny) == TileMark) tile.Neighbors[n]._type = FrameTile.Neighbor.Type.TILE;
            else if (FrameTileAt(nx, ny) is { } other) (tile.Neighbors[n]._ft, tile.Neighbors[n]._type) = (other, FrameTile.Neighbor.Type.HOLE);
        }
    }

    /// <summary>Where a line cuts a row or column, its frame tiles end there, and those beyond reach up to it.</summary>
    private void CutFrameTiles()
    {
        // Cell n reaches from n - 0.5 to n + 0.5, so adding a half before the cast gives the row a
        // line runs through. A bottom edge of 2.2 gives row 2, and below is 2.2 - 2 + 0.5 = 0.7,
        // the share of that row cut away.
        var (bottom, top, left, right) = ((int)(_bottomEdge + 0.5f), (int)(_topEdge + 0.5f), (int)(_leftEdge + 0.5f), (int)(_rightEdge + 0.5f));
        var (below, above) = (_bottomEdge - bottom + 0.5f, top + 0.5f - _topEdge);
        var (before, behind) = (_leftEdge - left + 0.5f, right + 0.5f - _rightEdge);
        for (var i = -1; i < _occupancyMaskDim - 1; i++)
        {
            // With 0.7 cut away, the row gets 0.3 and the one beneath 1.7, together still two
            // cells. From 0.999 on, the row's tiles no longer count as visible, so the frame isn't
            // cut there.
            if (below < kMaxClipForVisible)
            {
                FrameTileAt(i, bottom)?.ExpandDown(1 - below);
                FrameTileAt(i, bottom - 1)?.ExpandUp(1 + below);
            }

            if (above < kMaxClipForVisible)
            {
                FrameTileAt(i, top)?.ExpandUp(1 - above);
                FrameTileAt(i, top + 1)?.ExpandDown(1 + above);
            }

            if (before < kMaxClipForVisible)
            {
                FrameTileAt(left, i)?.ExpandLeft(1 - before);
                FrameTileAt(left - 1, i)?.ExpandRight(1 + before);
            }

            if (behind >= kMaxClipForVisible) continue;
            FrameTileAt(right, i)?.ExpandRight(1 - behind);
            FrameTileAt(right + 1, i)?.ExpandLeft(1 + behind);
        }
    }

    private void AddFrame()
    {
        var hasShadows = HasShadows;
        for (var i = 0; i < _frameTiles.Length; i++)
            for (var place = 0; place < _frameTiles[i].Edges.Length; place++)
            {
                if (hasShadows && _frameTiles[i].TryGetShadow(place, out var shadow)) Add(shadow, ShadowDepth);
                if (_frameTiles[i].TryGetFrame(place, out var frame)) Add(frame, FrameDepth);
            }

        // Patches count texture places in sixteenths. Starting half a texel in and ending half a
        // texel early keeps the sampling off the neighbouring pictures.
        void Add(in TilePatch patch, float depth) => AddQuad(_frameMeshData.vs, _frameMeshData.uvs, _frameMeshData.inds, patch.X, patch.Y, depth, patch.Width, patch.Height,
            _halfTexel + patch.U * Sixteenth, _halfTexel + patch.V * Sixteenth, SizeOf(patch.USize), SizeOf(patch.VSize));

        // Zero stays zero, since taking off the two half texels would make it negative; such a
        // patch repeats one line of the texture along that axis.
        float SizeOf(float sixteenths) => sixteenths == 0 ? 0 : sixteenths * Sixteenth - 2 * _halfTexel;
    }
}
