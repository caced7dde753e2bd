using Stage;

namespace TinyTweenSystem;

public sealed class TinyTweenCameraOrthoSize(Camera camera, float period, float toFloat, TinyTweenEaseType easeType)
    : TinyTweenCamera(camera, period, TinyTweenType.CameraOrthographicSize, easeType)
{
    private float _startFloat;

    protected override void SetupStartValue() => _startFloat = Camera.OrthographicSize;

    protected override void Update() => Camera.OrthographicSize = Mix(_startFloat, toFloat, EasedProgress);
}
