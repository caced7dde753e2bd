/// <summary>Makes a part of a screen smaller when the window is too narrow or too low for it.</summary>
internal sealed class FitsScreen : Component
{
    /// <summary>What it needs at its usual size.</summary>
    public Vector2 Size;

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    private void Fit()
    {
        var share = UiRoot.ScreenSize / Size;
        Object.LocalScale = new(MathF.Min(1, MathF.Min(share.X, share.Y)));
    }
}
