/// <summary>Several things in one surface: those of one material that lie at the same place in the order of drawing.</summary>
public sealed class MeshBake(Material material, MeshRenderer model)
{
    private const int MostVertices = 65000;

    private readonly List<Piece> _sources = [];
    private readonly Mesh _mesh = new();
    private readonly (int Layer, long Group, int Order) _place = (model.SortingLayer, model.SortingGroup, model.SortingOrder);
    private readonly int _layer = model.Object.Layer;
    private int _vertCount;
    private MeshRenderer? _renderer;

    public Mesh Mesh => _mesh;

    public bool IsShown => _renderer.OrNull() is { IsEnabled: true };

    public bool Takes(Material other, MeshRenderer thing, int vertices) =>
        other == material && (thing.SortingLayer, thing.SortingGroup, thing.SortingOrder) == _place && thing.Object.Layer == _layer && _vertCount + vertices <= MostVertices;

    public void Add(BakeSourceObject source, Mesh mesh, int part)
    {
        _sources.Add(new(source, source.Place, _vertCount, [.. mesh.Vertices], [.. mesh.Colors], [.. mesh.Uvs], [.. mesh.Uvs2], [.. mesh.Part(part)]));
        _vertCount += mesh.Vertices.Count;
    }

    /// <summary>On the other thread: it touches nothing but what was copied.</summary>
    public void Join()
    {
        foreach (var piece in _sources)
            for (var i = 0; i < piece.Vertices.Length; i++)
            {
                _mesh.Vertices.Add(Vector3.Transform(piece.Vertices[i], piece.Place));
                _mesh.Colors.Add(i < piece.Colors.Length ? piece.Colors[i] : Color.White);
                _mesh.Uvs.Add(i < piece.Uvs.Length ? piece.Uvs[i] : default);
                _mesh.Uvs2.Add(i < piece.Uvs2.Length ? piece.Uvs2[i] : default);
            }
    }

    /// <summary>Comes onto the stage, still without triangles.</summary>
    public void Stand(string name) => _renderer = new SceneObject(name) { Layer = _layer }.Add<MeshRenderer>(renderer =>
    {
        (renderer.Mesh, renderer.Material) = (_mesh, material);
        (renderer.SortingLayer, renderer.SortingGroup, renderer.SortingOrder) = _place;
    });

    public void Show(bool isShown)
    {
        if (_renderer.Exists()) _renderer.IsEnabled = isShown && _mesh.Triangles.Count > 0;
    }

    /// <summary>Only of those that are enabled.</summary>
    public void BakeInds()
    {
        _mesh.Triangles.Clear();
        foreach (var piece in _sources)
            if (piece.Source.IsEnabled) _mesh.Triangles.AddRange(piece.Triangles.Select(index => piece.First + index));
    }

    /// <summary>They have moved; nothing else has changed.</summary>
    public void PlaceVertices()
    {
        foreach (var piece in _sources)
        {
            var place = piece.Source.Place;
            for (var i = 0; i < piece.Vertices.Length; i++) _mesh.Vertices[piece.First + i] = Vector3.Transform(piece.Vertices[i], place);
        }
    }

    public void Destroy()
    {
        if (_renderer.Exists()) _renderer.Object.Destroy();
    }

    private sealed record Piece(BakeSourceObject Source, Matrix4x4 Place, int First, Vector3[] Vertices, Color[] Colors, Vector2[] Uvs, Vector2[] Uvs2, int[] Triangles);
}
