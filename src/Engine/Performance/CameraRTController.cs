/// <summary>
/// Draws the game's main view with fewer pixels than the screens before it, which spares a weak graphics card. The tiers of quality say how
/// many.
/// </summary>
public sealed class CameraRTController : Component
{
    public static float ResolutionScale = 1;
    public static float minScale = .1f;
    public static float maxScale = 1;

    /// <summary>Bounds of the view's shorter side in pixels; both or none.</summary>
    public static int minShortSide;
    public static int maxShortSide;

    /// <summary>All pixels as long as it is set.</summary>
    public static bool tempDisableRT;

    private Camera? _camera;

    public static CameraRTController? Instance { get; private set; }

    /// <summary>The scale in use.</summary>
    public static float ClampedResolutionScale { get; private set; } = 1;

    public PicturePage? currentRT { get; private set; }

    public static (int Width, int Height) GetMainGameViewSize() => (Screen.Width, Screen.Height);

    public static (int Width, int Height) GetRenderTargetOrScreenSize() =>
        Instance.OrNull()?.currentRT is { } target ? (target.Width, target.Height) : GetMainGameViewSize();

    protected override void OnCreated()
    {
        if (!Instance.Exists()) Instance = this;
    }

    protected override void OnFrame()
    {
        var (width, height) = GetMainGameViewSize();
        var scale = ClampedResolutionScale = FindScale(Math.Min(width, height));
        if (scale == 1 || tempDisableRT)
        {
            if (currentRT != null) Show(null, null);
            return;
        }

        var size = ((int)MathF.Ceiling(width * scale), (int)MathF.Ceiling(height * scale));
        var target = currentRT is { } current && (current.Width, current.Height) == size
            ? current
            : new("main view", size.Item1, size.Item2, static _ => { }) { IsDrawn = true };
        Show(FindView(), target);
    }

    protected override void OnDestroyed()
    {
        Show(null, null);
        if (Instance == this) Instance = null;
    }

    /// <summary>The topmost that shows no widgets, since those below it have as many pixels.</summary>
    private static Camera? FindView() =>
        Camera.All.LastOrDefault(static camera => camera.Object.Get<UiCamera>() is null && camera.Object.Get<CameraFade>() is null) ?? UIHelper.WorldCamera;

    private static float FindScale(int shortSide)
    {
        var scale = ResolutionScale;
        if (minShortSide > 0 && maxShortSide > 0)
        {
            var pixels = MathF.Ceiling(shortSide * scale);
            if (pixels < minShortSide) scale = (float)minShortSide / shortSide;
            if (pixels > maxShortSide) scale = (float)maxShortSide / shortSide;
        }

        return Math.Clamp(scale, minScale, maxScale);
    }

    /// <summary>The main camera is another one in each place of the game.</summary>
    private void Show(Camera? camera, PicturePage? target)
    {
        if (_camera != camera && _camera.Exists()) _camera.Target = null;
        (_camera, currentRT) = (camera, target);
        if (camera.Exists()) camera.Target = target;
    }
}
