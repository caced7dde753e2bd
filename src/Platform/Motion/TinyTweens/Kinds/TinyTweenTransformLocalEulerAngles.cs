using System.Numerics;
using Stage;

namespace TinyTweenSystem;

/// <summary>The angles count as plain numbers: from 350 to 10 degrees it turns back by 340.</summary>
public sealed class TinyTweenTransformLocalEulerAngles(SceneObject transform, float period, Vector3 toVector, TinyTweenEaseType easeType)
    : TinyTweenTransform(transform, period, TinyTweenType.TransformLocalEulerAngles, easeType)
{
    private Vector3 _startVector3;

    protected override void SetupStartValue() => _startVector3 = Transform.LocalAngles;

    protected override void Update() => Transform.LocalAngles = Mix(_startVector3, toVector, EasedProgress);
}
