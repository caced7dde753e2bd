/// <summary>
/// Keeps a story in the window: the camera always sees the same square of it, and beyond that as much as the window is wide or high.
/// </summary>
public sealed class MapRegion : Component
{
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

    private void Fit() => MainCamera!.OrthographicSize = _portraitOrthoSize / MathF.Max(1, Screen.Aspect);
}
