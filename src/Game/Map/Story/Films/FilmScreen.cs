/// <summary>Films fill the window. Where that is much higher or wider than they are, their edges are lost, but never more than a quarter.</summary>
internal sealed class FilmScreen : FitsScreen
{
    private const float Most = 4 / 3f;

    public FilmScreen() => Size = Film.Size;

    protected override float ScaleFor(Vector2 share) => MathF.Min(MathF.Max(share.X, share.Y), Most * MathF.Min(share.X, share.Y));
}
