using System.Numerics;

namespace Stage;

/// <summary>
/// How much of a scene has to be seen. One that is composed twice shows whichever is larger in this window: so 800 x 720 is upright for one scene, and not for
/// another.
/// </summary>
/// <param name="Width">In the usual composition, which is as high as the usual window.</param>
/// <param name="Upright">In the one for an upright window; nothing where there is none.</param>
public sealed record SceneShape(float Width = SceneShape.UsualWidth, Vector2 Upright = default)
{
    public const float UsualWidth = 1280;

    /// <summary>In a third one, for windows that are much higher than wide; nothing where there is none.</summary>
    public Vector2 High { get; init; }

    /// <summary>Of that width, from the left of the usual composition.</summary>
    public float Middle { get; init; } = UsualWidth / 2;

    public bool IsUpright => UprightScale > UsualScale;

    /// <summary>Then it is upright, too.</summary>
    public bool IsHigh => IsUpright && ScaleOf(High) >= UprightScale;

    public float Scale => IsHigh ? ScaleOf(High) : IsUpright ? UprightScale : UsualScale;

    /// <summary>So far it moves aside where only that width has room.</summary>
    public float Aside
    {
        get
        {
            var (way, free) = ((UsualWidth / 2 - Middle) * Scale, MathF.Max(0, (UiRoot.ScreenSize.X - Width * Scale) / 2));
            return IsUpright ? 0 : MathF.CopySign(MathF.Max(0, MathF.Abs(way) - free), way);
        }
    }

    private float UsualScale => MathF.Min(1, UiRoot.ScreenSize.X / Width);

    private float UprightScale => UsualScale == 1 ? 0 : ScaleOf(Upright);

    private static float ScaleOf(Vector2 part) =>
        part == default ? 0 : MathF.Min(Ui.MostInNarrowWindow, MathF.Min(UiRoot.ScreenSize.X / part.X, UiRoot.ActiveHeight / part.Y));

    /// <summary>Whether a thing stands as in an upright window: its scene says so, and where there is none, the window does.</summary>
    public static bool IsUprightAt(SceneObject thing) => thing.GetAbove<KeepsShape>().OrNull()?.Shape.IsUpright ?? Screen.Width < Screen.Height;

    public static bool IsHighAt(SceneObject thing) => thing.GetAbove<KeepsShape>().OrNull()?.Shape.IsHigh == true;
}
