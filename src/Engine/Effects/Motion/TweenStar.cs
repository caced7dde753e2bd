/// <summary>A star whose place and size can be moved by name.</summary>
public sealed class TweenStar : Component
{
    public Vector3 Position
    {
        get => Object.Position;
        set => Object.Position = value;
    }

    public Vector3 Scale
    {
        get => Object.LocalScale;
        set => Object.LocalScale = value;
    }
}
