using System.Numerics;

namespace Stage;

/// <summary>
/// How much of a scene has to be seen. One that is composed twice shows whichever is larger in this window: so 800 x 720 is upright for one scene, and not for
/// another.
/// </summary>
/// <param name="Upright">Around the middle of its composition for an upright window; nothing where there is none.</param>
public sealed record SceneShape(Vector2 Upright = default)
{
    public const float UsualWidth = 1280;

    private const float WorthIt = 1.05f;

    /// <summary>Of the usual composition, where it leaves room at its sides.</summary>
    public float Left { get; init; }

    public float Right { get; init; } = UsualWidth;

    public bool IsUpright => UprightScale > WorthIt * UsualScale;

    public float Scale => IsUpright ? UprightScale : UsualScale;

    /// <summary>So far it moves aside in its usual composition, that all of that is seen.</summary>
    public float Aside
    {
        get
        {
            var (half, middle) = (UiRoot.ScreenSize.X / 2, UsualWidth / 2);
            return IsUpright ? 0 : MathF.Max((middle - Left) * Scale - half, MathF.Min(0, half - (Right - middle) * Scale));
        }
    }

    private float UsualScale => MathF.Min(1, UiRoot.ScreenSize.X / (Right - Left));

    private float UprightScale => Upright == default || UiRoot.ScreenSize.X >= UsualWidth ? 0
        : MathF.Min(Ui.MostInNarrowWindow, MathF.Min(UiRoot.ScreenSize.X / Upright.X, UiRoot.ActiveHeight / Upright.Y));

    /// <summary>Whether a thing stands as in an upright window: its scene says so, and where there is none, the window does.</summary>
    public static bool IsUprightAt(SceneObject thing) => thing.GetAbove<KeepsShape>().OrNull()?.Shape.IsUpright ?? Screen.Width < Screen.Height;
}
