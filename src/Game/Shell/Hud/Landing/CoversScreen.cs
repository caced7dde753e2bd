/// <summary>Keeps a picture so large that it covers the window, whatever that one's shape.</summary>
internal sealed class CoversScreen : Component
{
    public Vector2 Size;

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    private void Fit()
    {
        var needed = UiRoot.ScreenSize / Size;
        Object.LocalScale = new(MathF.Max(needed.X, needed.Y));
    }
}
