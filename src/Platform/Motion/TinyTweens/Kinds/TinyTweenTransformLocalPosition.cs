using System.Numerics;
using Stage;

namespace TinyTweenSystem;

public sealed class TinyTweenTransformLocalPosition(SceneObject transform, float period, Vector3 toVector, TinyTweenEaseType easeType)
    : TinyTweenTransform(transform, period, TinyTweenType.TransformLocalPosition, easeType)
{
    private Vector3 _startVector3;

    protected override void SetupStartValue() => _startVector3 = Transform.LocalPosition;

    protected override void Update() => Transform.LocalPosition = Mix(_startVector3, toVector, EasedProgress);
}
