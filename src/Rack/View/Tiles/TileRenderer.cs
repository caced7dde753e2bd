namespace CoreRack;

/// <summary>
/// Draws the ground of the board as one surface from one atlas: a square below each cell, the frame around them, and their shadow on what lies
/// behind. In the opening each tile flies in by itself; then each has a renderer of its own.
/// </summary>
public sealed partial class TileRenderer : RackPart
{
    private const string AtlasPath = "RackArt/background_tiles.tga";
    private const string BoardName = "BgTiles";

    /// <summary>So far the frame reaches over the tiles.</summary>
    private const float kOverlap = 0.235f;

    private const float TileDepth = 0.02f;
    private const float ShadowDepth = 0.01f;
    private const float FrameDepth = 0;

    /// <summary>Half texels left out along the edges of a tile, so that nothing beside it in the atlas shines through.</summary>
    private const int Inset = 18;

    private const float Eighth = 0.125f;
    private const float Quarter = 0.25f;
    private const int Nowhere = -1;
    private const int LeastShadowLevel = 4;

    private readonly MeshData _mainMeshData = new();
    private List<Tile> _bgTiles = [];
    private Material? _material;
    private SceneObject? _board;
    private Color _color;
    private float _halfTexel;
    private int _singleX = Nowhere;
    private int _singleY = Nowhere;

    /// <summary>Carries the surface; a new one with each change.</summary>
    public SceneObject? BoardGameObject => _board.OrNull();

    public void PreStart(Color color, bool isScrolling)
    {
        _color = color;
        (_singleX, _singleY) = (Nowhere, Nowhere);
        if (!isScrolling) SetupBgTiles();
    }

    /// <summary>Draws only one tile of the board, around the middle of its own object.</summary>
    public void PreStartSingle(Color color, int singleX, int singleY)
    {
        _color = color;
        (_singleX, _singleY) = (singleX, singleY);
        SetupBgTiles();
    }

    public void SetupBgTiles()
    {
        _bgTiles = [];
        foreach (var cell in rack._cellArray.List)
            if (cell is { CellType: not RackDefCellType.FallThrough }) _bgTiles.Add(new Tile().Set((int)cell.Position.X, (int)cell.Position.Y));
        ReCreateBGTilesObject();
    }

    public void UpdateBgTiles() => SetupBgTiles();

    private void ReCreateBGTilesObject()
    {
        if (_board.Exists()) _board.Destroy();
        _material = MakeMaterial();
        _mainMeshData.Reset();
        _board = Object.AddChild(BoardName);
        if (_singleX != Nowhere) BuildSingleTile();
        else BuildBoard();
        Fill(_board.Add<MeshRenderer>(renderer => renderer.Material = _material).Mesh, _mainMeshData);
    }

    private void BuildBoard()
    {
        ResetMask(_bgTiles.Count == 0 ? 0 : _bgTiles.Max(static tile => Math.Max(tile._x, tile._y)));
        foreach (var tile in _bgTiles)
        {
            AddTile(tile, tile._x, tile._y, Inset * _halfTexel);
            MaskAt(tile._x, tile._y) = TileMark;
        }

        if (HasShadows) AddShadows(_mainMeshData);
        AddFrame(_mainMeshData);
    }

    private bool HasShadows =>
        rack.OrNull()?.RackDef is not { RackDropShadowEnabled: false }
        && (int)(JXPerformanceManager.Instance.OrNull()?.GetDevicePerformanceLevel()
            ?? (JXPerformanceManager.DevicePerformanceLevel)LeastShadowLevel) >= LeastShadowLevel;

    private void AddTile(Tile tile, float x, float y, float inset) =>
        AddQuad(_mainMeshData.vs, _mainMeshData.uvs, _mainMeshData.inds, x - 0.5f, y - 0.5f, TileDepth, 1, 1,
            (tile._light ? 3 * Quarter : 2 * Quarter) + inset, Quarter + inset, Quarter - 2 * inset, Quarter - 2 * inset);

    private void AddPatch(MeshData mesh, float x, float y, float depth, in TilePatch patch)
    {
        var (left, width) = KeepToEdges(x + patch.X, patch.Width, patch.USize == 0, _leftEdge, _rightEdge);
        var (bottom, height) = KeepToEdges(y + patch.Y, patch.Height, patch.VSize == 0, _bottomEdge, _topEdge);
        AddQuad(mesh.vs, mesh.uvs, mesh.inds, left, bottom, depth, width, height,
            _halfTexel + patch.U * Eighth, _halfTexel + patch.V * Eighth, Size(patch.USize), Size(patch.VSize));
    }

    private float Size(float eighths) => eighths == 0 ? 0 : eighths * Eighth - 2 * _halfTexel;

    /// <summary>Shows a part of the atlas on a rectangle. Frame and shadows are kept twice as large there, and the tiles moved beside them.</summary>
    public static void AddQuad(
        List<Vector3> vs, List<Vector2> uvs, List<int> inds, float x, float y, float z, float w, float h, float u, float v, float uSize, float vSize)
    {
        if (u < 0.5f && v < 0.5f) (u, v, uSize, vSize) = (u * 2, v * 2, uSize * 2, vSize * 2);
        else if (u >= 0.5f && v is >= 0.25f and < 0.5f) (u, v) = (u - 0.5f, v + 0.25f);

        var n = vs.Count;
        vs.AddRange([new(x, y + h, z), new(x + w, y + h, z), new(x, y, z), new(x + w, y, z)]);
        uvs.AddRange([new(u, v + vSize), new(u + uSize, v + vSize), new(u, v), new(u + uSize, v)]);
        inds.AddRange([n, n + 1, n + 2, n + 2, n + 1, n + 3]);
    }

    private static void Fill(Mesh mesh, MeshData data)
    {
        mesh.Clear();
        mesh.Vertices.AddRange(data.vs);
        mesh.Uvs.AddRange(data.uvs);
        mesh.Triangles.AddRange(data.inds);
    }

    /// <summary>The builder cuts bare edges off pictures, but the parts of the atlas are counted on the whole of it.</summary>
    private Material MakeMaterial()
    {
        var picture = RackHost.Game.BoardDress is { Length: > 0 } dress
            ? PictureAtlas.Find(dress)
            : JXAssetManager.Load<Picture>(AtlasPath) ?? PictureAtlas.Find(AtlasPath);
        _halfTexel = 0.25f / picture.BodyWidth;
        var size = new Vector2(picture.Width, picture.Height);
        return new Material(picture)
        {
            Color = _color,
            Scale = new Vector2(picture.BodyWidth, picture.BodyHeight) / size,
            Offset = new Vector2(picture.Bleed.Left, picture.Bleed.Bottom) / size,
        };
    }

    /// <summary>A cell's square; neighbours take turns in their tone.</summary>
    public sealed class Tile
    {
        public int _x;
        public int _y;
        public bool _light;

        public Tile Set(int x, int y)
        {
            (_x, _y, _light) = (x, y, (x + y) % 2 == 0);
            return this;
        }
    }
}
