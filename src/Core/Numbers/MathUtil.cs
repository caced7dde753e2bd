using System.Numerics;

/// <summary>The game's small formulas. Mind the order: <c>Lerp</c> takes the share first, then the two ends.</summary>
public static class MathUtil
{
    public static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;

    /// <summary>Where the value lies between a and b, within 0..1; 0 when they are equal.</summary>
    public static float InverseLerp01(float value, float a, float b) => a == b ? 0 : Clamp((value - a) / (b - a), 0, 1);
    public static Vector2 Lerp(float t, Vector2 a, Vector2 b) => a + (b - a) * t;
    public static Vector3 Lerp(float t, Vector3 a, Vector3 b) => a + (b - a) * t;

    /// <summary>The shorter way round, in degrees; the share lies within 0..1.</summary>
    public static float LerpAngle(float a, float b, float t)
    {
        var way = ((b - a) % 360 + 540) % 360 - 180;
        return a + way * Clamp(t, 0, 1);
    }

    /// <summary>The quadratic curve from a to c, drawn towards b. Not clamped.</summary>
    public static Vector2 GetBezierPoint(Vector2 a, Vector2 b, Vector2 c, float t) => Lerp(t, Lerp(t, a, b), Lerp(t, b, c));
    public static Vector3 GetBezierPoint(Vector3 a, Vector3 b, Vector3 c, float t) => Lerp(t, Lerp(t, a, b), Lerp(t, b, c));
}
