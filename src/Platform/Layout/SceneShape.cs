using System.Numerics;

namespace Stage;

/// <summary>
/// How much around a scene's middle has to be seen. One that is composed twice shows whichever is larger in this window: so 800 x 720 is upright for one scene,
/// and not for another.
/// </summary>
/// <param name="Width">In the usual composition, which is as high as the usual window.</param>
/// <param name="Upright">In the one for an upright window; nothing where there is none.</param>
public sealed record SceneShape(float Width, Vector2 Upright = default)
{
    public bool IsUpright => UprightScale > UsualScale;

    public float Scale => MathF.Max(UprightScale, UsualScale);

    private float UsualScale => MathF.Min(1, UiRoot.ScreenSize.X / Width);

    private float UprightScale => Upright == default || UsualScale == 1 ? 0
        : MathF.Min(Ui.MostInNarrowWindow, MathF.Min(UiRoot.ScreenSize.X / Upright.X, UiRoot.ActiveHeight / Upright.Y));

    /// <summary>Whether a thing stands as in an upright window: its scene says so, and where there is none, the window does.</summary>
    public static bool IsUprightAt(SceneObject thing) => thing.GetAbove<KeepsShape>().OrNull()?.Shape.IsUpright ?? Screen.Width < Screen.Height;
}
