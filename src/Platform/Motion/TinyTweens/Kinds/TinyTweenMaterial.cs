using Stage;

namespace TinyTweenSystem;

public abstract class TinyTweenMaterial(Material material, float period, TinyTweenType tweenType, TinyTweenEaseType easeType)
    : TinyTween(null, period, tweenType, easeType)
{
    protected Material Material => material;
}
