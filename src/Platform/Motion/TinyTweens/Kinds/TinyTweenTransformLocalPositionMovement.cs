using System.Numerics;
using Stage;

namespace TinyTweenSystem;

/// <summary>Flies towards a target that is itself on its way from one place to another.</summary>
public sealed class TinyTweenTransformLocalPositionMovement(
    SceneObject transform, float period, Vector3 toVector1, Vector3 toVector2, TinyTweenEaseType easeType, TinyTweenEaseType movementEaseType)
    : TinyTweenTransform(transform, period, TinyTweenType.TransformLocalPositionMovement, easeType)
{
    private readonly EaseInfo.EaseFunc _movementEaseFunc = EaseInfo.GetEaseInfo(movementEaseType).ease;
    private Vector3 _startVector3;

    protected override void SetupStartValue() => _startVector3 = Transform.LocalPosition;

    protected override void Update() =>
        Transform.LocalPosition = Mix(_startVector3, Mix(toVector1, toVector2, Eased(_movementEaseFunc)), EasedProgress);
}
