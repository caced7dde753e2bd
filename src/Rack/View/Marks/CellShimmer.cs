namespace CoreRack;

/// <summary>A thin line around the board's cells along which a light runs, for levels in which the cells themselves are won.</summary>
public sealed class CellShimmer : RackPart
{
    public enum Edge
    {
        Top = 0,
        Right = 1,
        Bottom = 2,
        Left = 3,
    }

    public const float kStripWidth = 0.06f;

    private const int kTextureSection = 128;
    private const float kTextureRow = 1f / kTextureSection;
    private const float kScrollSpeed = 2;
    private const float kBaseHeight = 0.02f;

    private static PicturePage? _gradient;

    private readonly MeshData _shimmerMesh = new();

    public Color ShimmerColor { get; set; } = new(0, 1, 0);

    /// <summary>The line; hidden at first.</summary>
    public SceneObject? ShimmerGO { get; private set; }

    public void InitFromCells()
    {
        if (!rack.Exists()) return;
        CreateObject(
            [.. rack._cellArray.List.OfType<RackCell>()
                .Where(static cell => cell.CellType != RackDefCellType.FallThrough)
                .Select(static cell => cell.Position)]);
    }

    public void CreateObject(List<Vector2> positions)
    {
        _shimmerMesh.Reset();
        CreateEdges(positions);
        var material = new Material(new Picture("ShimmerGradient", CreateTexture())) { Color = ShimmerColor };
        ShimmerGO = Object.AddChild("Shimmer");
        ShimmerGO.LocalPosition = new Vector3(0, 0, -1);
        ShimmerGO.IsActive = false;
        var mesh = ShimmerGO.Add<MeshRenderer>(renderer => renderer.Material = material).Mesh;
        ShimmerGO.Add<ScrollingTexture>(static light => (light.UVAnimationRate, light.UVAnimationThreshold) = (new(kScrollSpeed, 0), Vector2.UnitX));
        mesh.Vertices.AddRange(_shimmerMesh.vs);
        mesh.Uvs.AddRange(_shimmerMesh.uvs);
        mesh.Triangles.AddRange(_shimmerMesh.inds);
    }

    /// <summary>A strip along each outer side. Level strips fill the corners, upright ones end before them.</summary>
    private void CreateEdges(List<Vector2> positions)
    {
        HashSet<Vector2> cells = [.. positions];
        foreach (var p in positions)
        {
            var (up, right, down, left) = (Has(p, 0, 1), Has(p, 1, 0), Has(p, 0, -1), Has(p, -1, 0));
            if (!up) CreateLevel(p, Edge.Top, Has(p, -1, 1), Has(p, 1, 1));
            if (!left) CreateVertical(p, Edge.Left, up, down);
            if (!down) CreateLevel(p, Edge.Bottom, Has(p, -1, -1), Has(p, 1, -1));
            if (!right) CreateVertical(p, Edge.Right, up, down);
        }

        bool Has(Vector2 p, int dx, int dy) => cells.Contains(p + new Vector2(dx, dy));
    }

    private void CreateLevel(Vector2 p, Edge edge, bool goesOnLeft, bool goesOnRight) =>
        CreateEdge(p, edge, goesOnLeft ? -kStripWidth : 0, 1 + (goesOnLeft ? kStripWidth : 0) + (goesOnRight ? kStripWidth : 0));

    private void CreateVertical(Vector2 p, Edge edge, bool up, bool down) =>
        CreateEdge(p, edge, down ? 0 : kStripWidth, 1 - (up ? 0 : kStripWidth) - (down ? 0 : kStripWidth));

    /// <summary>The light runs clockwise.</summary>
    private void CreateEdge(Vector2 p, Edge edge, float start, float length)
    {
        var (x, y) = (p.X - 0.5f, p.Y - 0.5f);
        const float inner = 1 - kStripWidth;
        switch (edge)
        {
            case Edge.Top: AddQuad(x + start, y + inner, length, kStripWidth, new(0, kTextureRow), new(1, kTextureRow), new(0, 0), new(1, 0)); break;
            case Edge.Right: AddQuad(x + inner, y + start, kStripWidth, length, new(0, 0), new(0, kTextureRow), new(1, 0), new(1, kTextureRow)); break;
            case Edge.Bottom: AddQuad(x + start, y, length, kStripWidth, new(1, 0), new(0, 0), new(1, kTextureRow), new(0, kTextureRow)); break;
            case Edge.Left: AddQuad(x, y + start, kStripWidth, length, new(1, kTextureRow), new(1, 0), new(0, kTextureRow), new(0, 0)); break;
        }
    }

    private void AddQuad(float x, float y, float width, float height, Vector2 upperLeft, Vector2 upperRight, Vector2 lowerLeft, Vector2 lowerRight)
    {
        var n = _shimmerMesh.vs.Count;
        _shimmerMesh.vs.AddRange(
            [new(x, y + height, kBaseHeight), new(x + width, y + height, kBaseHeight), new(x, y, kBaseHeight), new(x + width, y, kBaseHeight)]);
        _shimmerMesh.uvs.AddRange([upperLeft, upperRight, lowerLeft, lowerRight]);
        _shimmerMesh.inds.AddRange([n, n + 1, n + 2, n + 2, n + 1, n + 3]);
    }

    /// <summary>Bright at both ends of a row, clear in its middle; the next row is the same, one pixel on.</summary>
    private static PicturePage CreateTexture() => _gradient ??= new PicturePage("ShimmerGradient", kTextureSection, kTextureSection, static () =>
    {
        const int half = kTextureSection / 2;
        var pixels = new byte[kTextureSection * kTextureSection * 4];
        for (var i = 0; i < kTextureSection * kTextureSection; i++)
        {
            var place = (i % kTextureSection + i / kTextureSection) % kTextureSection;
            var value = (byte)((place < half ? half - place : place - half) * 255 / half);
            pixels.AsSpan(i * 4, 4).Fill(value);
        }

        return pixels;
    })
    { Repeats = true };
}
