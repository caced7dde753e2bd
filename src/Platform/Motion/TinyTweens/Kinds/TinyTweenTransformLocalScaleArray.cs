using System.Numerics;
using Stage;

namespace TinyTweenSystem;

public sealed class TinyTweenTransformLocalScaleArray(SceneObject transform, float period, Vector3[] keys, TinyTweenEaseType easeType)
    : TinyTweenTransformArray(transform, period, TinyTweenType.TransformLocalScale, keys, easeType)
{
    protected override Vector3 Value
    {
        get => Transform.LocalScale;
        set => Transform.LocalScale = value;
    }
}
