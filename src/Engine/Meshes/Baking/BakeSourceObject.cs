/// <summary>A thing whose surface can be drawn together with others.</summary>
public sealed class BakeSourceObject
{
    private readonly MeshRenderer? _renderer;
    private Vector4 _posAndScale = new(0, 0, 0, 1);
    private Matrix4x4 _transformMatrix;

    public BakeSourceObject(VJBakeInstanceCategory category, SceneObject? thing)
    {
        CategoryType = category;
        _renderer = thing.OrNull()?.Get<MeshRenderer>();
        if (_renderer.Exists()) (_posAndScale, _transformMatrix) = (new(_renderer.Object.Position, _renderer.Object.LocalScale.X), _renderer.Object.WorldMatrix);
        IsEnabled = Mesh != null;
    }

    public VJBakeInstanceCategory CategoryType { get; }

    /// <summary>None as long as nobody has added it.</summary>
    public BakeCategory? Category { get; set; }

    public MeshRenderer? Renderer => _renderer.OrNull();

    public Mesh? Mesh => Renderer.OrNull()?.Mesh is { Vertices.Count: > 0 } mesh ? mesh : null;

    /// <summary>It is part of the joined surface.</summary>
    public bool IsEnabled { get; private set; }

    public bool IsMarkedForDelete { get; private set; }

    public Vector4 PositionScale => _posAndScale;

    /// <summary>Where its corners go: those of a thing that can move are placed each time anew.</summary>
    public Matrix4x4 Place => Category is { IsCombined: true } ? _transformMatrix : Matrix4x4.CreateScale(_posAndScale.W) * Matrix4x4.CreateTranslation(_posAndScale.X, _posAndScale.Y, _posAndScale.Z);

    public void Show(bool isShown)
    {
        if (_renderer.Exists()) _renderer.IsEnabled = isShown;
    }

    public void SetEnabled(bool isEnabled)
    {
        if (IsEnabled == isEnabled) return;
        IsEnabled = isEnabled;
        Category?.SetDirtyInds();
    }

    /// <summary>It has moved. In a category that is joined for good it is shown by itself until that is done again.</summary>
    public void SetPositionScale(Vector4 posAndScale)
    {
        _posAndScale = posAndScale;
        if (_renderer.Exists()) _transformMatrix = _renderer.Object.WorldMatrix;
        if (Category is not { IsCombined: true })
        {
            Category?.SetDirtyConstants();
            return;
        }

        if (IsEnabled) Show(true);
        SetEnabled(false);
        Category.SetDirtyVertices();
    }

    public void MarkForDelete() => IsMarkedForDelete = true;
}
