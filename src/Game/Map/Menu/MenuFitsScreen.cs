/// <summary>The menu's sheet is small where the window is, and in an upright one as large as there is room.</summary>
internal sealed class MenuFitsScreen : FitsScreen
{
    public float Most { get; set; } = 1;

    protected override float ScaleFor(Vector2 share) => MathF.Min(Most, MathF.Min(share.X, share.Y));
}
