using Stage;

namespace TinyTweenSystem;

public abstract class TinyTweenTransform(SceneObject transform, float period, TinyTweenType tweenType, TinyTweenEaseType easeType)
    : TinyTween(transform, period, tweenType, easeType)
{
    protected SceneObject Transform => transform;
}
