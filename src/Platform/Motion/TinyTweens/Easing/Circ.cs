namespace TinyTweenSystem.Easing;

public static class Circ
{
    public static float EaseIn(float t, float b, float c, float d, float a, float p) => b - c * (MathF.Sqrt(1 - (t /= d) * t) - 1);

    public static float EaseOut(float t, float b, float c, float d, float a, float p) => b + c * MathF.Sqrt(1 - (t = t / d - 1) * t);

    public static float EaseInOut(float t, float b, float c, float d, float a, float p) =>
        (t /= d / 2) < 1 ? b - c / 2 * (MathF.Sqrt(1 - t * t) - 1) : b + c / 2 * (MathF.Sqrt(1 - (t -= 2) * t) + 1);
}
