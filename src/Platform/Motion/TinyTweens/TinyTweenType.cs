namespace TinyTweenSystem;

/// <summary>What a tween drives.</summary>
public enum TinyTweenType
{
    TransformPosition = 0,
    TransformLocalPosition = 1,
    TransformLocalScale = 2,
    TransformLocalEulerAngles = 3,
    TransformLocalPositionMovement = 4,
    LabelAlpha = 5,
    CameraOrthographicSize = 6,
    MaterialColor = 7,
}
