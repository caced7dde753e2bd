/// <summary>Keeps a picture so large that it covers the window, whatever that one's shape.</summary>
public sealed class CoversScreen : FitsScreen
{
    protected override float ScaleFor(Vector2 share) => MathF.Max(share.X, share.Y);
}
