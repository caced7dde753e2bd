/// <summary>
/// Keeps a story in the window: the camera always sees the same square of it, and beyond that as much as the window is wide or high. A window that is only
/// a little higher than wide shows more, since the words lie below the people there.
/// </summary>
public sealed class MapRegion : Component
{
    /// <summary>The shape of an upright window for which scenes are made.</summary>
    private const float Upright = 9f / 16;

    public Camera? MainCamera;
    public Camera? uiCamera;

    private float _portraitOrthoSize;

    protected override void OnFirstRun()
    {
        if (!MainCamera.Exists()) return;
        _portraitOrthoSize = MainCamera.OrthographicSize;
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDestroyed() => Screen.Resized -= Fit;

    private void Fit() => MainCamera!.OrthographicSize = _portraitOrthoSize * (Screen.Aspect > 1 ? Upright : MathF.Max(1, Upright / Screen.Aspect));
}
