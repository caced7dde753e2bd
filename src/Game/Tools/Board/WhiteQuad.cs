/// <summary>A coloured box over some place of the board, for whoever wants to see which one is meant.</summary>
public sealed class WhiteQuad : Component
{
    private MeshRenderer _renderer = null!;

    /// <summary>Its middle and its size, in cells.</summary>
    public Rect Rect
    {
        get => new(Object.LocalPosition.X, Object.LocalPosition.Y, Object.LocalScale.X, Object.LocalScale.Y);
        set => (Object.LocalPosition, Object.LocalScale) = (new(value.X, value.Y, Object.LocalPosition.Z), new(value.Width, value.Height, 1));
    }

    public Color Color
    {
        get => _renderer.Color;
        set => _renderer.Color = value;
    }

    public int DrawOrder
    {
        get => _renderer.SortingOrder;
        set => _renderer.SortingOrder = value;
    }

    public static WhiteQuad Create(SceneObject parent, string name = nameof(WhiteQuad))
    {
        var quad = parent.AddChild(name).Add<WhiteQuad>();
        (quad.Rect, quad.DrawOrder) = (new(0, 0, 1, 1), 1);
        return quad;
    }

    protected override void OnCreated() =>
        _renderer = Object.Add<MeshRenderer>(static renderer =>
            renderer.Mesh.AddQuad(new(-.5f, -.5f, 0), new(-.5f, .5f, 0), new(.5f, .5f, 0), new(.5f, -.5f, 0)));
}
