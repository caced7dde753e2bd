using System.Numerics;
using Stage;

namespace TinyTweenSystem;

/// <summary>Each call takes the kinds that fit its target value, and answers null to the others.</summary>
public abstract partial class TinyTween
{
    public static TinyTween? To(
        object obj, float period, TinyTweenType tweenType, Vector3 toVector, TinyTweenEaseType easeType = TinyTweenEaseType.EaseDefault, float startDelay = 0)
    {
        if (obj is not SceneObject transform) return null;
        TinyTween? tween = tweenType switch
        {
            TinyTweenType.TransformPosition => new TinyTweenTransformPosition(transform, period, toVector, easeType),
            TinyTweenType.TransformLocalPosition => new TinyTweenTransformLocalPosition(transform, period, toVector, easeType),
            TinyTweenType.TransformLocalScale => new TinyTweenTransformLocalScale(transform, period, toVector, easeType),
            TinyTweenType.TransformLocalEulerAngles => new TinyTweenTransformLocalEulerAngles(transform, period, toVector, easeType),
            _ => null,
        };
        return tween?.RegisterTween(startDelay, obj);
    }

    /// <summary>Through all the values, each in an equal share of the eased way.</summary>
    public static TinyTween? To(
        object obj, float period, TinyTweenType tweenType, Vector3[] toVectorArray, TinyTweenEaseType easeType = TinyTweenEaseType.EaseDefault,
        float startDelay = 0)
    {
        if (obj is not SceneObject transform || toVectorArray.Length == 0) return null;
        TinyTween? tween = tweenType switch
        {
            TinyTweenType.TransformLocalScale => new TinyTweenTransformLocalScaleArray(transform, period, toVectorArray, easeType),
            TinyTweenType.TransformLocalEulerAngles => new TinyTweenTransformLocalEulerAnglesArray(transform, period, toVectorArray, easeType),
            _ => null,
        };
        return tween?.RegisterTween(startDelay, obj);
    }

    public static TinyTween? To(
        object obj, float period, TinyTweenType tweenType, float toFloat, TinyTweenEaseType easeType = TinyTweenEaseType.EaseDefault, float startDelay = 0)
    {
        TinyTween? tween = (tweenType, obj) switch
        {
            (TinyTweenType.CameraOrthographicSize, Camera camera) => new TinyTweenCameraOrthoSize(camera, period, toFloat, easeType),
            (TinyTweenType.LabelAlpha, Label label) => new TinyTweenLabelAlpha(label, period, toFloat, easeType),
            _ => null,
        };
        return tween?.RegisterTween(startDelay, obj);
    }

    public static TinyTween? To(
        object obj, float period, TinyTweenType tweenType, Color toColor, TinyTweenEaseType easeType = TinyTweenEaseType.EaseDefault, float startDelay = 0) =>
        tweenType == TinyTweenType.MaterialColor && obj is Material material
            ? new TinyTweenMaterialColor(material, period, toColor, easeType).RegisterTween(startDelay, obj)
            : null;

    /// <summary>Towards a target that itself moves from the first place to the second, by an ease of its own.</summary>
    public static TinyTween? To(
        object obj, float period, TinyTweenType tweenType, Vector3 toVector1, Vector3 toVector2, TinyTweenEaseType easeType,
        TinyTweenEaseType endMovementEaseType, float startDelay = 0) =>
        tweenType == TinyTweenType.TransformLocalPositionMovement && obj is SceneObject transform
            ? new TinyTweenTransformLocalPositionMovement(transform, period, toVector1, toVector2, easeType, endMovementEaseType).RegisterTween(startDelay, obj)
            : null;
}
