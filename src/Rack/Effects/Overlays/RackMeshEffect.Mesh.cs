using System.Globalization;

namespace CoreRack;

/// <summary>
/// The mesh: each cell has a quad with a gap to its neighbours, so that the skin can end between two of them; where four cells meet, a corner of its own lies
/// in the gap. Painting a cell raises the alpha of its corners.
/// </summary>
public abstract partial class RackMeshEffect
{
    private const byte NoDirection = 127;

    private MeshData? _meshData;
    private Mesh? _mesh;

    /// <summary>The corners' colours while they are being painted.</summary>
    private Color32[]? _colors;

    /// <summary>Cells that it covers beyond the board.</summary>
    protected int _extraMinWidth = 1;
    protected int _extraMaxWidth = 1;
    protected int _extraMinHeight = 1;
    protected int _extraMaxHeight = 1;

    /// <summary>Size of a cell's quad.</summary>
    protected float Tightness = 0.8f;

    /// <summary>From the middle of an outermost cell to its outer side.</summary>
    protected float EdgeWidth = 0.5f;

    public static string GetKey(int i, int j) => string.Create(CultureInfo.InvariantCulture, $"{i},{j}");

    public List<int> GetVertBucket(string key)
    {
        if (!_meshData!.vertBuckets.TryGetValue(key, out var bucket)) _meshData.vertBuckets[key] = bucket = [];
        return bucket;
    }

    public void CreateMesh()
    {
        if (_meshData == null) CreateMeshData();
        _mesh = new Mesh { Name = "Scripted_Plane_New_Mesh" };
        _mesh.Vertices.AddRange(_meshData!.vertices);
        _mesh.Triangles.AddRange(_meshData.triangles);
        foreach (var vertex in _meshData.vertices) _mesh.Uvs2.Add(new Vector2(vertex.X + 0.5f, vertex.Y + 0.5f));
        if (MyRenderer.Exists()) MyRenderer.Mesh = _mesh;
    }

    /// <summary>Begins a painting: all cells get that alpha.</summary>
    public void ClearPaintVerts(byte alpha)
    {
        if (_meshData == null) return;
        _colors ??= new Color32[_meshData.vertices.Length];
        Array.Fill(_colors, new Color32(NoDirection, NoDirection, NoDirection, alpha));
    }

    public void PaintVerts(float x, float y, byte alpha)
    {
        if (_meshData == null || !_meshData.vertBuckets.TryGetValue(GetKey((int)x, (int)y), out var bucket)) return;
        _colors ??= TakeColors();
        foreach (var vertex in bucket)
            if (!IsJunction(vertex)) _colors[vertex] = _colors[vertex] with { A = alpha };
        foreach (var vertex in bucket)
            if (IsJunction(vertex)) PaintJunction(vertex);
    }

    /// <summary>Shows what has been painted.</summary>
    public void RealizePaintVerts()
    {
        if (_colors == null || _mesh == null) return;
        _mesh.Colors.Clear();
        foreach (var color in _colors) _mesh.Colors.Add(color);
        _colors = null;
    }

    private Color32[] TakeColors()
    {
        var colors = new Color32[_meshData!.vertices.Length];
        for (var i = 0; i < colors.Length && i < _mesh!.Colors.Count; i++) colors[i] = _mesh.Colors[i];
        return colors;
    }

    private bool IsJunction(int vertex) => vertex >= _meshData!.cornerOffset && vertex < _meshData.cornerOffset + _meshData.cornerRefs.Count;

    /// <summary>Its colour points away from the covered ones of its four neighbours, and so do theirs.</summary>
    private void PaintJunction(int vertex)
    {
        var ring = _meshData!.cornerRefs[vertex - _meshData.cornerOffset];
        var (sum, x, y) = (0f, 0f, 0f);
        foreach (var corner in ring)
        {
            float alpha = _colors![corner].A;
            sum += alpha;
            x += _meshData.normalx[corner] * alpha;
            y += _meshData.normaly[corner] * alpha;
        }

        if (sum > 0) (x, y) = (x / sum, y / sum);
        _colors![vertex] = Covered(x * 127.5f + 127.5f, y * 127.5f + 127.5f, (byte)(sum / 4));
        foreach (var corner in ring)
        {
            var alpha = _colors[corner].A;
            var away = alpha * 0.5f - 64;
            _colors[corner] = Covered(away * _meshData.normalx[corner] + x * 64 + 127.5f, away * _meshData.normaly[corner] + y * 64 + 127.5f, alpha);
        }
    }

    private static Color32 Covered(float r, float g, byte alpha) => new((byte)(int)r, (byte)(int)g, NoDirection, alpha == 0 ? (byte)1 : alpha);

    private void CreateMeshData()
    {
        var (wide, high) = (rack.Width + _extraMinWidth + _extraMaxWidth, rack.Height + _extraMinHeight + _extraMaxHeight);
        var data = _meshData = new MeshData(wide, high);
        var (rows, half) = (2 * high, Tightness / 2);
        for (var c = 0; c < wide; c++)
        {
            for (var side = 0; side < 2; side++)
            {
                for (var j = 0; j < high; j++)
                {
                    var (x, y) = (c - _extraMinWidth, j - _extraMinHeight);
                    var aside = side == 0 ? -(c == 0 ? EdgeWidth : half) : c == wide - 1 ? EdgeWidth : half;
                    var bottom = (2 * c + side) * rows + 2 * j;
                    data.vertices[bottom] = new Vector3(x + aside, y - (j == 0 ? EdgeWidth : half), 0);
                    data.vertices[bottom + 1] = new Vector3(x + aside, y + (j == high - 1 ? EdgeWidth : half), 0);
                    (data.normalx[bottom], data.normaly[bottom]) = (side == 0 ? -1 : 1, -1);
                    (data.normalx[bottom + 1], data.normaly[bottom + 1]) = (side == 0 ? -1 : 1, 1);
                    GetVertBucket(GetKey(x, y)).AddRange([bottom, bottom + 1]);
                }
            }
        }

        for (var c = 0; c < wide - 1; c++)
        {
            for (var j = 0; j < high - 1; j++)
            {
                var (x, y) = (c - _extraMinWidth, j - _extraMinHeight);
                var junction = data.cornerOffset + c * (high - 1) + j;
                data.vertices[junction] = new Vector3(x + 0.5f, y + 0.5f, 0);
                foreach (var (dx, dy) in (ReadOnlySpan<(int, int)>)[(0, 0), (1, 0), (0, 1), (1, 1)]) GetVertBucket(GetKey(x + dx, y + dy)).Add(junction);
            }
        }

        ConnectVertices(data, 2 * wide - 1, rows);
    }

    private static void ConnectVertices(MeshData data, int columns, int rows)
    {
        for (var r = 0; r < columns; r++)
        {
            for (var q = 0; q < rows - 1; q++)
            {
                var i = r * rows + q;
                if (r % 2 == 0 || q % 2 == 0)
                {
                    data.triangles.AddRange([i + 1, i + rows + 1, i + rows, i + 1, i + rows, i]);
                    continue;
                }

                var junction = data.cornerOffset + data.cornerRefs.Count;
                int[] ring = [i, i + 1, i + rows + 1, i + rows];
                data.cornerRefs.Add(ring);
                for (var k = 0; k < 4; k++) data.triangles.AddRange([ring[k], ring[(k + 1) % 4], junction]);
            }
        }
    }

    /// <summary>What is built once: where the corners lie, and which of them belong to a cell.</summary>
    public sealed class MeshData(int wide, int high)
    {
        public readonly Vector3[] vertices = new Vector3[4 * wide * high + (wide - 1) * (high - 1)];
        public readonly List<int> triangles = [];
        public readonly Dictionary<string, List<int>> vertBuckets = [];

        /// <summary>The four corners around each place where cells meet.</summary>
        public readonly List<int[]> cornerRefs = [];

        /// <summary>The first of those places among the vertices.</summary>
        public readonly int cornerOffset = 4 * wide * high;

        public readonly Dictionary<int, float> normalx = [];
        public readonly Dictionary<int, float> normaly = [];
    }
}
