/// <summary>Makes a part of a screen smaller when the window is too narrow or too low for it.</summary>
public class FitsScreen : Component
{
    /// <summary>What it needs at its usual size.</summary>
    public Vector2 Size;

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    /// <param name="share">How much of its size the window has room for, in both directions.</param>
    protected virtual float ScaleFor(Vector2 share) => MathF.Min(1, MathF.Min(share.X, share.Y));

    private void Fit() => Object.LocalScale = new(ScaleFor(UiRoot.ScreenSize / Size));
}
