using System.Numerics;

namespace Stage;

/// <summary>
/// Above all widgets of a screen. It scales them so that the screen is always 720 units high, whatever the window does; only a window that
/// is too narrow for the dialogs gets more, and they become smaller. The camera that draws them sees the world from -1 to 1.
/// </summary>
public sealed class UiRoot : Component
{
    /// <summary>The layer that the widgets' camera looks at.</summary>
    public const string LayerName = "2D UI";

    /// <summary>Of the screen in units; it never has fewer.</summary>
    public const float UsualHeight = 720;

    private const float LeastWidth = 960;

    /// <summary>The height of the window in units.</summary>
    public static float ActiveHeight => MathF.Max(UsualHeight, LeastWidth / Screen.Aspect);

    /// <summary>Units in a pixel of the window.</summary>
    public static float PixelSize => ActiveHeight / Screen.Height;

    /// <summary>The whole window in units.</summary>
    public static Vector2 ScreenSize => new(ActiveHeight * Screen.Aspect, ActiveHeight);

    /// <summary>The same around the root's place, which is the middle of the window.</summary>
    public static Rect Area => Rect.Around(default, ScreenSize);

    /// <summary>An object for the widgets of a screen, with its camera and a panel.</summary>
    public static UiRoot Create(string name = "UI Root") => Templates.Build(name, root =>
    {
        root.Layer = Layers.Index(LayerName);
        root.Add<UiRoot>();
        root.Add<Panel>();
        root.AddChild("Camera", camera =>
        {
            camera.Add<Camera>(c =>
            {
                c.OrthographicSize = 1;
                c.LayerMask = Layers.Mask(LayerName);
                c.Depth = 10;
            });
            camera.Add<UiCamera>();
        });
    }).Get<UiRoot>()!;

    protected override void OnCreated() => Fit();

    protected override void OnEnabled() => Screen.Resized += Fit;

    protected override void OnDisabled() => Screen.Resized -= Fit;

    private void Fit() => Object.LocalScale = new(2 / ActiveHeight);
}
