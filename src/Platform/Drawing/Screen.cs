using System.Numerics;

namespace Stage;

/// <summary>What the game is seen on. Pixels are those of the display, counted from the lower left.</summary>
public static class Screen
{
    public static int Width { get; private set; } = 1280;

    public static int Height { get; private set; } = 720;

    /// <summary>
    /// The share of the window's pixels with which the picture is drawn, in both directions: fewer spare a weak graphics card. Whatever else
    /// stands here counts the pixels that are drawn.
    /// </summary>
    public static float Detail { get; set; } = 1;

    public static Vector2 Size => new(Width, Height);

    public static float Aspect => (float)Width / Height;

    /// <summary>Pixels of the display for one that people would call a pixel: 2 on a dense display.</summary>
    public static float Density { get; private set; } = 1;

    public static float DotsPerInch => 96 * Density;

    /// <summary>What the display doesn't keep for itself, as it does beside a camera; the host says so after each change of size.</summary>
    public static Rect SafeArea { get; set; } = new(0, 0, Width, Height);

    /// <summary>Setting it asks the host to change the window; nothing happens without one.</summary>
    public static bool IsFullScreen
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            FullScreenChanged.Tell(value);
        }
    }

    /// <summary>Set by whatever wants the game to end; the host closes it after this tick.</summary>
    public static bool IsClosing { get; set; }

    /// <summary>The window has another size now.</summary>
    public static event Action? Resized;

    public static event Action<bool>? FullScreenChanged;

    /// <summary>The host says, between two ticks, how large the picture is.</summary>
    public static void Resize(int width, int height, float density = 1)
    {
        if (width <= 0 || height <= 0 || (width, height, density) == (Width, Height, Density)) return;
        (Width, Height, Density) = (width, height, density);
        SafeArea = new(0, 0, width, height);
        Resized.Tell();
    }
}
