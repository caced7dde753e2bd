using System.Numerics;

namespace Stage;

/// <summary>
/// Above all widgets of a screen. It scales them so that the screen is always as many units high, whatever the window does: the camera
/// that draws them sees the world from -1 to 1.
/// </summary>
public class UiRoot : Component
{
    public const float Height = 720;

    /// <summary>Units in a pixel of the window.</summary>
    public static float PixelSize => throw new NotImplementedException();

    /// <summary>The whole window in units.</summary>
    public static Vector2 ScreenSize => throw new NotImplementedException();

    /// <summary>The window changed its size.</summary>
    public static event Action? Resized;

    protected static void RaiseResized() => Resized?.Invoke();
}
