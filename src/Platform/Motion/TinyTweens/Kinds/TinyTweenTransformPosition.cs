using System.Numerics;
using Stage;

namespace TinyTweenSystem;

public sealed class TinyTweenTransformPosition(SceneObject transform, float period, Vector3 toVector, TinyTweenEaseType easeType)
    : TinyTweenTransform(transform, period, TinyTweenType.TransformPosition, easeType)
{
    private Vector3 _startVector3;

    protected override void SetupStartValue() => _startVector3 = Transform.Position;

    protected override void Update() => Transform.Position = Mix(_startVector3, toVector, EasedProgress);
}
