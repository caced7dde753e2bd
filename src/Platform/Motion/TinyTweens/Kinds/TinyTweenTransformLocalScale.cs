using System.Numerics;
using Stage;

namespace TinyTweenSystem;

public sealed class TinyTweenTransformLocalScale(SceneObject transform, float period, Vector3 toVector, TinyTweenEaseType easeType)
    : TinyTweenTransform(transform, period, TinyTweenType.TransformLocalScale, easeType)
{
    private Vector3 _startVector3;

    protected override void SetupStartValue() => _startVector3 = Transform.LocalScale;

    protected override void Update() => Transform.LocalScale = Mix(_startVector3, toVector, EasedProgress);
}
