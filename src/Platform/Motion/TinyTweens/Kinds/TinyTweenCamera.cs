using Stage;

namespace TinyTweenSystem;

public abstract class TinyTweenCamera(Camera camera, float period, TinyTweenType tweenType, TinyTweenEaseType easeType)
    : TinyTween(camera.Object, period, tweenType, easeType)
{
    protected Camera Camera => camera;
}
