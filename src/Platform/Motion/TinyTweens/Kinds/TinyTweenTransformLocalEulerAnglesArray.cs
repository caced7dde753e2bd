using System.Numerics;
using Stage;

namespace TinyTweenSystem;

public sealed class TinyTweenTransformLocalEulerAnglesArray(SceneObject transform, float period, Vector3[] keys, TinyTweenEaseType easeType)
    : TinyTweenTransformArray(transform, period, TinyTweenType.TransformLocalEulerAngles, keys, easeType)
{
    protected override Vector3 Value
    {
        get => Transform.LocalAngles;
        set => Transform.LocalAngles = value;
    }
}
